/*
 * Carries one API call from its request record to a typed answer. Update sends it through
 * InternalReqAPI, which encrypts the body where needed and hands it to KvWeb; OnPerformed later
 * takes the reply, stores status and headers and decodes the body into a fresh response object. A
 * reply of any status ends in RECEIVED, a call that did not get through in TIMED_OUT. The owner
 * then reads the verdict and either ends the entry through a callback or calls Retry, after which
 * Update sends again.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Velto.CurlClient;

namespace Troupe.Client;

/// <summary>One call of the game API in the queue: sent, answered, and sent again as often as it takes.</summary>
public sealed partial class KvAPICacheSingle : KvAPICache
{
    public enum eSTATE { IDLE = 0, CONNECTING = 1, RECEIVED = 2, END = 3, TIMED_OUT = 4, WAIT_RETRY = 5 }

    private readonly KvAPIDef.eAPITYPE eApiType;
    /// <summary>
    /// Create wraps the typed callback in a cast, which holds because typeOfResponse stems from the
    /// same type argument.
    /// </summary>
    private readonly Action<object>? cbOnSuccess;
    private readonly Func<KvAPIError, bool>? cbOnError;
    private readonly object? pRequestClass;
    private readonly Type typeOfResponse;
    /// <summary>
    /// The caller's dictionary is kept, not copied, and each sending writes into it, so calls
    /// should not share one.
    /// </summary>
    private readonly Dictionary<string, string> pHeaderDic;

    private eSTATE mbrState;
    /// <summary>
    /// The key in force at sending; ReadBody passes it on because a newer one may have replaced it
    /// before the answer comes.
    /// </summary>
    private KvAPIEncryptor? mbrEncryptor;
    private string mbrUrl = "", mbrJsonString = "";
    /// <summary>
    /// Made on sending and filled in place by Decode, so it is already non-null while the answer is
    /// outstanding.
    /// </summary>
    private object? mbrResponseResult;
    private int sStatusCode;
    private bool mbrHasParsingError;
    private Dictionary<string, string>? mbrHttpHeaders;

    private KvAPICacheSingle(KvAPIDef.eAPITYPE eApiType, Type typeOfResponse, Action<object>? cbOnSuccess,
        object? pRequestClass, Func<KvAPIError, bool>? cbOnError, Dictionary<string, string>? pHeaderDic)
    {
        this.eApiType = eApiType;
        this.typeOfResponse = typeOfResponse;
        this.cbOnSuccess = cbOnSuccess;
        this.pRequestClass = pRequestClass;
        this.cbOnError = cbOnError;
        this.pHeaderDic = pHeaderDic ?? [];
    }

    /// <inheritdoc cref="KvAPIManager.ReqAPI"/>
    public static KvAPICacheSingle Create<T>(KvAPIDef.eAPITYPE eApiType, Action<T>? cbOnSuccess = null,
        object? pRequestClass = null, Func<KvAPIError, bool>? cbOnError = null,
        Dictionary<string, string>? pHeaderDic = null) where T : new() =>
        new(eApiType, typeof(T), cbOnSuccess is null ? null : o => cbOnSuccess((T)o), pRequestClass, cbOnError, pHeaderDic);

    /// <summary>The answer, null before there is one.</summary>
    public T? GetResponse<T>() => (T?)mbrResponseResult;

    public KvAPIDef.eAPITYPE GetApiType() => eApiType;

    /// <summary>Headers of the last answer, names in lower case.</summary>
    public IReadOnlyDictionary<string, string>? GetResponseHeaders() => mbrHttpHeaders;

    /// <summary>
    /// Acts in two states only. The end of a wait merely sets IDLE, so sending takes a further
    /// Update.
    /// </summary>
    public override void Update()
    {
        if (mbrState == eSTATE.WAIT_RETRY) WaitForRetry();
        else if (mbrState == eSTATE.IDLE) InternalReqAPI();
    }

    /// <summary>
    /// Does not stop a transfer under way; OnPerformed drops its answer because the state is no
    /// longer CONNECTING.
    /// </summary>
    public override void Cancel() => mbrState = eSTATE.END;

    public override void FireSuccessCallback()
    {
        mbrState = eSTATE.END;
        cbOnSuccess?.Invoke(mbrResponseResult!);
    }

    public override bool FireFailureCallback()
    {
        mbrState = eSTATE.END;
        return cbOnError is not null && cbOnError(GetError());
    }

    public override void RemoveCachedRequestToken() => KvAPIManager.RemoveCacheRequestedToken(mbrUrl);

    public override bool IsNecessarySyncMasterData() => MaySync
        && !KvAPIDef.s_UNNECESSARY_SYNC_MASTER_API_LIST.Contains(eApiType) && HasHeader(KvAPIDef.c_HEADER_KEY_MASTER_VERSION);

    public override bool IsNecessarySyncAssetData() => MaySync
        && !KvAPIDef.s_UNNECESSARY_SYNC_ASSET_API_LIST.Contains(eApiType) && HasHeader(KvAPIDef.c_HEADER_KEY_ASSET_VERSION);

    public override bool IsTargetOfEncryption() => KvAPIEncryptor.IsTargetOfEncryption(eApiType);

    public override bool IsApiTypeLogin() => KvAPIDef.s_LOGIN_API_LIST.Contains(eApiType);

    public override bool IsFinished() => mbrState == eSTATE.END;

    public override bool IsReceived() => mbrState == eSTATE.RECEIVED;

    public override bool IsTimedOut() => mbrState == eSTATE.TIMED_OUT;

    public override long GetServerTime() => (long?)ReadHeader(c_HEADER_KEY_SERVER_TIME) ?? KvAPIManager.GetServerTime();

    public override uint GetAssetVersion() => (uint?)ReadHeader(KvAPIDef.c_HEADER_KEY_ASSET_VERSION) ?? 0;

    public override uint GetMasterVersion() => (uint?)ReadHeader(KvAPIDef.c_HEADER_KEY_MASTER_VERSION) ?? 0;

    /// <summary>A re-sync makes encrypted calls itself, so it waits for the first call after the key exchange.</summary>
    private bool MaySync => eApiType != KvAPIDef.eAPITYPE.SECRET && IsTargetOfEncryption();

    /// <summary>
    /// Names must be given in lower case, as OnPerformed stores them.
    /// </summary>
    private bool HasHeader(string name) => mbrHttpHeaders?.ContainsKey(name) == true;

    /// <summary>
    /// Null for a missing header and for text that is no unsigned number: "1700" gives 1700, "-5"
    /// gives null.
    /// </summary>
    private ulong? ReadHeader(string name) =>
        ulong.TryParse(mbrHttpHeaders?.GetValueOrDefault(name), CultureInfo.InvariantCulture, out ulong value) ? value : null;

    private void InternalReqAPI()
    {
        // Set first: TryEncrypt replaces it on failure, and OnPerformed accepts an answer in this
        // state only.
        mbrState = eSTATE.CONNECTING;
        // Nothing of an earlier attempt may pass for the answer to this one.
        mbrResponseResult = Activator.CreateInstance(typeOfResponse);
        mbrJsonString = "";
        sStatusCode = 0;
        mbrHttpHeaders = null;
        mbrHasParsingError = false;
        mbrError = null;
        mbrEncryptor = KvAPIEncryptor.I;
        string body = pRequestClass is null ? "" : KvJson.Encode(pRequestClass);
        if (IsTargetOfEncryption())
        {
            if (pRequestClass is not null && !TryEncrypt(ref body)) return;
            pHeaderDic[KvAPIDef.c_HEADER_KEY_CONTENT_TYPE] = KvAPIDef.c_CONTENT_TYPE_OCTET_STREAM;
        }
        // Counts bytes after encryption. Under AES, 20 bytes of JSON are padded to 32, gain a
        // vector of 16 and become 64 characters of base64, so the length is 64.
        pHeaderDic[KvAPIDef.c_HEADER_KEY_CONTENT_LENGTH] = Encoding.UTF8.GetByteCount(body).ToString(CultureInfo.InvariantCulture);
        string url = KvAPIDef.GetRequestURL(KvAPIManager.GetServerType(), eApiType, pRequestClass);
        KvWeb.OpenURL(url, response => OnPerformed(url, response), true, KvAPIDef.GetParamMethod(eApiType), pHeaderDic,
            body, KvAPIDef.c_API_TIMEOUT);
    }

    /// <summary>Without a usable key of the server in the settings, the call fails like one that did not get through.</summary>
    private bool TryEncrypt(ref string body)
    {
        try { body = KvAPIEncryptor.EncryptAPIRequest(eApiType, body); }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            Log.Warning($"{eApiType} cannot be encrypted: {e.Message}");
            mbrState = eSTATE.TIMED_OUT;
        }
        // The state was CONNECTING on entry, so TIMED_OUT can only come from the catch above.
        return !IsTimedOut();
    }

    private void OnPerformed(string url, CurlResponse response)
    {
        // The queue may have been emptied meanwhile.
        if (mbrState != eSTATE.CONNECTING) return;
        // Noted before the result is checked, so that RemoveCachedRequestToken also has the
        // address of a call that did not get through.
        mbrUrl = url;
        if (response.Result != CURLE.CURLE_OK)
        {
            mbrState = eSTATE.TIMED_OUT;
            return;
        }
        mbrState = eSTATE.RECEIVED;
        sStatusCode = response.StatusCode;
        // Filled before ReadBody, which chooses the decoding by content type. Names that differ
        // only in case fall together, and the last value wins.
        mbrHttpHeaders = [];
        foreach (var (name, value) in response.ResponseHeader) mbrHttpHeaders[name.ToLowerInvariant()] = value;
        try
        {
            // Assigned before decoding: if Decode throws, GetError can still read the body.
            mbrJsonString = ReadBody(response);
            KvJson.Decode(mbrJsonString, mbrResponseResult!);
        }
        catch (Exception e) when (e is FormatException or ArgumentException or CryptographicException)
        {
            // The state stays RECEIVED; a 200 now counts as HANDLE_ERROR, while a 401 is still
            // judged as a 401.
            mbrHasParsingError = true;
            Log.Plain($"{eApiType}: {sStatusCode}, {e.Message}");
        }
    }

    /// <summary>The JSON of the answer. Throws when it is neither encrypted for this client nor plain JSON.</summary>
    private string ReadBody(CurlResponse response)
    {
        string type = mbrHttpHeaders!.GetValueOrDefault("content-type", "");
        string body = response.ConvertResponseBodyToString();
        // Comes before the type checks, so an empty body needs no content type.
        if (body.Length == 0) return "";
        if (type.Contains(KvAPIDef.c_CONTENT_TYPE_OCTET_STREAM))
            return KvAPIEncryptor.DecryptAPIResponse(eApiType, body, mbrEncryptor);
        return type.Contains(KvAPIDef.c_CONTENT_TYPE_JSON) ? body : throw new FormatException($"content type '{type}'");
    }
}
