using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Troupe.Client;

/// <summary>
/// The game server's API: addresses, header names, the access token, and the table of all calls. Features name a
/// call only by its kind.
/// </summary>
public static partial class KvAPIDef
{
    public enum eSERVERTYPE { PRODUCTION = 0 }

    public const string c_AUTHORIZATION_HEADER = "Authorization";
    public const string c_PLATFORM_HEADER = "X-Platform";
    public const string c_CLIENT_VERSION_HEADER = "X-ClientVersion";
    public const string c_CLIENT_VERSION_SECRET_HEADER = "X-ClientVersionSecret";
    public const string c_REQUEST_TOKEN_HEADER = "X-RequestToken";
    public const string c_REQUEST_TOKEN_VALID = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
    public const int c_REQUEST_TOKEN_NUM = 16;
    public const string c_HEADER_KEY_UNIQUE_ID = "X-Unique-Id";
    public const string c_HEADER_KEY_CONTENT_TYPE = "Content-Type";
    public const string c_HEADER_KEY_CONTENT_LENGTH = "Content-Length";
    public const string c_CONTENT_TYPE_OCTET_STREAM = "application/octet-stream";
    public const string c_CONTENT_TYPE_JSON = "application/json";
    public const string c_HEADER_KEY_MASTER_VERSION = "x-masterversion";
    public const string c_HEADER_KEY_ASSET_VERSION = "x-assetversion";
    public const string c_EVENT_TYPE_DRAMA_ON_STAGE = "Marathon::DramaOnStage";
    public const float c_API_TIMEOUT = 30f;
    public const float c_DL_TIMEOUT = 120f;

    /// <summary>Access token of the current login; empty before it.</summary>
    public static string s_ACCESS_TOKEN = "";

    /// <summary>Base address of each server type.</summary>
    public static readonly string[] s_SERVER = [KvBuildSettings.I.ServerUrl];

    /// <summary>Verb and path of every kind.</summary>
    public static readonly Dictionary<eAPITYPE, KvApiMthUrlPair> s_REQUEST_METHOD_AND_URL =
        KvMemberAttributes.Read<eAPITYPE, KvApiMthUrlPair>().ToDictionary();

    /// <summary>Kinds whose answers never start a re-sync of master data.</summary>
    public static readonly List<eAPITYPE> s_UNNECESSARY_SYNC_MASTER_API_LIST =
    [
        eAPITYPE.CHECK_MASTER, eAPITYPE.CHECK_ASSETBUNDLE, eAPITYPE.ASSET_BASE_URL_GET, eAPITYPE.RESOURCE,
        eAPITYPE.RESOURCEP, eAPITYPE.SIGN_UP, eAPITYPE.LOGIN, eAPITYPE.PRODUCT_IPHONE, eAPITYPE.PRODUCT_ANDROID,
        eAPITYPE.PAYMENT_IPHONE, eAPITYPE.PAYMENT_ANDROID, eAPITYPE.TUTORIAL_GET, eAPITYPE.IDENTITY_VERIFICATION,
    ];

    /// <summary>Kinds whose answers never start a re-sync of assets.</summary>
    public static readonly List<eAPITYPE> s_UNNECESSARY_SYNC_ASSET_API_LIST = [.. s_UNNECESSARY_SYNC_MASTER_API_LIST];

    public static readonly List<eAPITYPE> s_LOGIN_API_LIST = [eAPITYPE.SIGN_UP, eAPITYPE.LOGIN];

    private static string c_pASSET_BASE_URL = "";

    public static string c_CLIENT_VERSION_SECRET => KvBuildSettings.I.ClientVersionSecret;

    public static KvWeb.ePARAMMETHOD GetParamMethod(eAPITYPE eApiType) => s_REQUEST_METHOD_AND_URL[eApiType].eRequestMethod;

    /// <summary>The full address of a call; the request record fills the placeholders of its path.</summary>
    public static string GetRequestURL(eSERVERTYPE eServerType, eAPITYPE eApiType, object? pRequestClass) =>
        s_SERVER[(int)eServerType] + ConvertBracketsInRequestURL(s_REQUEST_METHOD_AND_URL[eApiType].pRequestUrl, pRequestClass);

    /// <summary>
    /// Replaces each {name} by the record's public field of that name, by "-9999" when it has none or an empty one.
    /// Without a record the path stays as it is.
    /// </summary>
    public static string ConvertBracketsInRequestURL(string pUrl, object? pRequestClass) =>
        pRequestClass is null ? pUrl : Placeholder().Replace(pUrl, m => ReadField(pRequestClass, m.Groups[1].Value));

    /// <summary>Where earlier versions kept the user id; empty before the API manager exists.</summary>
    public static string GetValidUserIdPath() =>
        KvAPIManager.I == null ? "" : $"{Files.DataFolder}/user_id_production.txt";

    public static string GetBaseURL() => c_pASSET_BASE_URL;

    public static void SetBaseURL(string pUrl) => c_pASSET_BASE_URL = pUrl;

    /// <summary>Gives a web view what the game server's pages ask for; pages elsewhere do not get it.</summary>
    public static void AddCustomHeader(KvWebViewObject pWebView)
    {
        pWebView.AddCustomHeader(c_AUTHORIZATION_HEADER, CreateAuthorization());
        pWebView.AddCustomHeader(c_PLATFORM_HEADER, KvDeviceInfo.Platform());
        pWebView.AddCustomHeader(c_CLIENT_VERSION_HEADER, KvDef.GetApplicationVersion());
        pWebView.AddCustomHeader(c_CLIENT_VERSION_SECRET_HEADER, c_CLIENT_VERSION_SECRET);
    }

    /// <summary>False on the screen that shows the progress of downloads itself.</summary>
    public static bool DoShowDownloadingOnRetry() => KvUIManager.GetCurrentScreen() is not { } screen
        || screen == null || screen.Get<KvScreenAssetDownload>() is null;

    /// <summary>Whether an address lies on the game server: no other gets the access token.</summary>
    public static bool IsGameServer(string pUrl) => Uri.TryCreate(pUrl, UriKind.Absolute, out var url)
        && Uri.TryCreate(s_SERVER[(int)KvAPIManager.GetServerType()], UriKind.Absolute, out var server)
        && (url.Scheme, url.Host, url.Port) == (server.Scheme, server.Host, server.Port);

    internal static string CreateAuthorization() => $"MACid=\"{s_ACCESS_TOKEN}\"";

    private static string ReadField(object record, string name)
    {
        object? value = record.GetType().GetField(name, BindingFlags.Public | BindingFlags.Instance)?.GetValue(record);
        return Convert.ToString(value, CultureInfo.InvariantCulture) is { Length: > 0 } text
            ? Uri.EscapeDataString(text) : "-9999";
    }

    [GeneratedRegex(@"\{([^}]*)\}")]
    private static partial Regex Placeholder();
}
