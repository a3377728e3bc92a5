using System.Security.Cryptography;
using Vorlane.Device;

namespace Troupe.Client;

/// <summary>What the server is told about this machine and this installation.</summary>
public static class KvDeviceInfo
{
    private const string UdidSecretKey = "UDIDSecret", IdSecretKey = "IdentifierSecret", MachineIdKey = "MachineId";

    public static string Device() => DeviceInfo.GetManufacturer();

    public static string DeviceModel() => DeviceInfo.GetDeviceModel();

    public static string DeviceName() => DeviceInfo.GetDeviceModel();

    public static string OSVersion() => DeviceInfo.GetOSVersion();

    public static string Platform() => DeviceInfo.GetPlatformName();

    public static string CountryCode() => DeviceInfo.GetCountry();

    public static string CurrencyCode() => DeviceInfo.GetCurrencyCode();

    public static string AppVersionCode() => DeviceInfo.GetBuild();

    public static string AppVersionName() => DeviceInfo.GetApplicationVersion();

    public static string Version() => DeviceInfo.GetApplicationVersion();

    public static string PlatformUserId() => DeviceInfo.GetAndroidID();

    /// <summary>The identity of this installation. It is made at the first call, and anew when its file is unreadable.</summary>
    public static string UDIDForVendor()
    {
        Init();
        return DeviceInfo.GetUUID();
    }

    public static string GenerateUUID() => PlatformUserId() + Guid.NewGuid();

    /// <summary>The client id where earlier versions kept it; null when there is none.</summary>
    public static string? GetIdentifier()
    {
        if (!HasIdentifier()) return null;
        Init();
        return KvClientIdentifier.GetIdentifier();
    }

    public static bool SetIdentifier(string clientId)
    {
        Init();
        return KvClientIdentifier.SetIdentifier(clientId);
    }

    public static bool HasIdentifier() => KvClientIdentifier.HasIdentifier();

    public static bool DeleteIdentifier() => KvClientIdentifier.DeleteIdentifier();

    /// <summary>A desktop has no advertising id: the second callback gets an empty text, at once.</summary>
    public static void RequestAdvertisingId(Action<string> onSuccess, Action<string> onFailure) => onFailure("");

    /// <summary>A desktop has no id of its own that a game should know, so one is drawn.</summary>
    internal static string GetMachineId() => GetSecret(MachineIdKey, () => RandomNumberGenerator.GetHexString(16, true));

    /// <summary>
    /// Hands out the secrets of the present data folder. Only what opens or closes a file does so: the plain facts go into
    /// every request, and must be there while the account cannot be read or the disk is full.
    /// </summary>
    private static void Init()
    {
        AndroidDeviceInfoAccessor.Encryptor = new NativeDeviceInfoEncryptor(GetSecret(UdidSecretKey));
        AndroidDeviceInfoAccessor.UUIDWithAndroidId = true;
        AndroidDeviceInfoAccessor.UUIDFilePath = "device_id";
        KvClientIdentifier.Secret = GetSecret(IdSecretKey);
    }

    /// <summary>A text that belongs to this installation: drawn at first use, then the same for ever.</summary>
    private static string GetSecret(string key, Func<string>? draw = null)
    {
        string secret = KvLocalDataManager.Get(key, "", KvDef.NamespaceAuth);
        if (secret.Length > 0) return secret;
        secret = draw?.Invoke() ?? Guid.NewGuid().ToString("N");
        KvLocalDataManager.Set(key, secret, KvDef.NamespaceAuth);
        KvLocalDataManager.Save(KvDef.NamespaceAuth);
        return secret;
    }
}
