namespace Troupe.Client;

/// <content>Who plays, on what.</content>
public static partial class KvDef
{
    private static KvAuthId? StoredAuthId => KvMigrationDAOFactory.CreateAuthIdDAO().Read();

    /// <summary>Null without a stored, valid account.</summary>
    public static string? GetClientIDFromPersistent() => StoredAuthId?.GetCliendId();

    /// <summary>0 without a stored, valid account.</summary>
    public static uint GetUserIDFromPersistent() => StoredAuthId?.GetUserId() ?? 0;

    /// <summary>The player whose data are in memory; 0 before there are any.</summary>
    public static uint GetUserID() => KvUserData.GetUserId();

    public static void SaveUserId(uint sUserId, string pClientId) =>
        KvMigrationDAOFactory.CreateAuthIdDAO().Update(KvAuthId.Create(pClientId, sUserId, true));

    /// <summary>Makes the stored player the one in memory.</summary>
    public static void SetUpUserId()
    {
        uint id = GetUserIDFromPersistent();
        if (KvUserData.I is { } data) data.userId = id;
        else KvUserData.Init(id);
    }

    public static bool IsRegistered() => KvMigrationDAOFactory.CreateAuthIdDAO().Exists();

    public static string? GetUUID() => KvMigrationDAOFactory.CreateUuidDAO().Read()?.GetValue();

    /// <summary>Brings identities from where earlier versions kept them.</summary>
    public static void MigrateIfNecessary()
    {
        KvMigrationDAOFactory.CreateAuthIdDAO().MigrateIfNecessary();
        KvMigrationDAOFactory.CreateUuidDAO().MigrateIfNecessary();
    }

    public static void RecordAdvertisingId()
    {
        KvLocalDataManager.Set(KeyAdvertising, true);
        KvLocalDataManager.Save();
    }

    public static bool IsRegisteredAdvertising()
    {
        KvLocalDataManager.Load(true);
        return KvLocalDataManager.HasKey(KeyAdvertising);
    }

    public static string GetApplicationVersion() => KvDeviceInfo.Version();

    public static ePLATFORM GetSelfPlatform() => OperatingSystem.IsAndroid() ? ePLATFORM.ANDROID
        : OperatingSystem.IsIOS() ? ePLATFORM.IOS
        : OperatingSystem.IsMacOS() ? ePLATFORM.MAC
        : ePLATFORM.WINDOWS;

    /// <summary>The platform for which this game's data are made.</summary>
    public static string GetSelfPlatformString() => "android";

    /// <summary>Whether the game server can be expected to answer; one on this machine needs no network.</summary>
    public static bool HasNetworkConnection() => new Uri(KvAPIDef.s_SERVER[(int)KvAPIManager.GetServerType()]).IsLoopback
        || System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable();

    public static void DisableAutoSleep() => SetAutoSleepEnabled(false);

    public static void RestoreAutoSleepSetting() => SetAutoSleepEnabled(true);

    /// <summary>Off, the screen never dims or sleeps.</summary>
    public static void SetAutoSleepEnabled(bool bEnabled) => Desktop.KeepAwake = !bEnabled;

    /// <summary>Opens a web address in the system's browser; anything else is refused with a warning.</summary>
    public static void OpenUrl(string pUrl)
    {
        if (!Desktop.OpenInBrowser(pUrl)) Log.Warning($"'{pUrl}' is no web address");
    }

    /// <summary>
    /// Opens a page for anybody: one of the game server, unless the address is a whole one. A browser would warn of a server whose
    /// certificate only the game knows, so the game shows such pages itself.
    /// </summary>
    public static void OpenServerPage(string pPath)
    {
        string url = pPath.Contains("://") ? pPath : KvAPIDef.s_SERVER[(int)KvAPIManager.GetServerType()] + pPath;
        if (KvBuildSettings.I.CertificateFile.Length > 0 && KvAPIDef.IsGameServer(url))
        {
            KvDialogWebViewInformation.SetOpenToAll(url, KvLocalizeCode.c_MENU__HELP);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.WEB_VIEW_INFORMATION);
        }
        else OpenUrl(url);
    }

    public static string GetHelpBaseUrl() =>
        string.Format(HelpWebViewUrlFormat, KvAPIDef.s_SERVER[(int)KvAPIManager.GetServerType()]);

    /// <summary>The help page whose id stands in the master const table under the key.</summary>
    public static string GetHelpUrlFromConsts(string pConstKey) =>
        $"{GetHelpBaseUrl()}/{KvMasterManager.GetMasterDataConst()[pConstKey].value}";
}
