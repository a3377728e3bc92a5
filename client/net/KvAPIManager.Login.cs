/*
 * Builds the sign-up and login calls and puts them at the front of the queue. TryPrepareLogin
 * chooses between them by whether an account is registered. A sign-up is followed by a login only
 * after TryStore has saved the account, and the caller's callback is handed on to run once that
 * login has brought a token. Unusable answers go to RejectAnswer, which halts the queue behind a
 * window.
 */
namespace Troupe.Client;

/// <content>Sign-up and login, which go before everything queued.</content>
public sealed partial class KvAPIManager
{
    private bool IsTryingLogin => mbrCaches.Count > 0 && mbrCaches[0].IsApiTypeLogin();

    private bool TryPrepareLogin(Action? callback)
    {
        if (IsTryingLogin) return false;
        var cache = KvDef.IsRegistered() ? CreateLoginCache(callback) : CreateSignUpCache(callback);
        mbrCaches.Insert(0, cache);
        // Must follow the insert: a key exchange also goes in at index 0, and so ends up ahead of
        // the login.
        TryInsertSecretAPICache(cache);
        return true;
    }

    private static KvAPICacheSingle CreateLoginCache(Action? callback)
    {
        KvDef.SetUpUserId();
        var headers = KvAPIEncryptor.CreateHeaderDictWithUniqueId();
        // The grant is made together with the entry, so the client ID must be stored by then; that
        // is why a sign-up creates its login only in its success handler.
        headers[KvAPIDef.c_AUTHORIZATION_HEADER] = KvOAuth.AuthorizationGrant(KvDef.GetClientIDFromPersistent()!);
        return KvAPICacheSingle.Create<KvResponseLogin>(KvAPIDef.eAPITYPE.LOGIN, response =>
        {
            if (response.accessToken.Length == 0)
            {
                RejectAnswer();
                return;
            }
            KvAPIDef.s_ACCESS_TOKEN = response.accessToken;
            KvPushEventSender.SendLoginEvent();
            callback?.Invoke();
        }, new KvRequestGeneric { user_id = KvDef.GetUserID() }, null, headers);
    }

    private KvAPICacheSingle CreateSignUpCache(Action? callback) => KvAPICacheSingle.Create<KvResponseSignUp>(
        KvAPIDef.eAPITYPE.SIGN_UP, response =>
        {
            // Right behind the sign-up, which is still the head.
            if (TryStore(response)) mbrCaches.Insert(1, CreateLoginCache(callback));
        }, CreateSignUpRequest(), null, KvAPIEncryptor.CreateHeaderDictWithUniqueId());

    /// <summary>Without a stored account nothing may go on: the player can have the sign-up tried again.</summary>
    private bool TryStore(KvResponseSignUp response)
    {
        string? problem = null;
        try
        {
            KvDef.SaveUserId(response.userId, response.identifier);
            if (KvDef.IsRegistered()) return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            KvLocalDataManager.Unload(KvDef.NamespaceAuth);
            if (Files.IsDiskFull(e)) problem = KvLocalizeManager.GetMessage(KvLocalizeCode.c_COMMON__ERROR_DIALOG_DISK_FULL)?.message;
        }
        // Also reached without an exception, when the account still does not count as registered
        // after saving. A null problem makes the window show the default message.
        RejectAnswer(problem);
        return false;
    }

    private static KvRequestSignUp CreateSignUpRequest() => new()
    {
        unique_id = KvDef.GetUUID() ?? "",
        device = KvDeviceInfo.Device(),
        device_model = KvDeviceInfo.DeviceModel(),
        platform = KvDeviceInfo.Platform(),
        os_version = KvDeviceInfo.OSVersion(),
    };
}
