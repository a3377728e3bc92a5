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

    /// <summary>16 hexadecimal digits, drawn once for an installation.</summary>
    public static string PlatformUserId() => GetSecret(MachineIdKey, () => RandomNumberGenerator.GetHexString(16, true));

    /// <summary>The identity of this installation. It is made at the first call, and anew when its file is unreadable.</summary>
    public static string UDIDForVendor()
    {
        var file = new SecretFile("device_id", () => GetSecret(UdidSecretKey));
        if (file.Read() is not { Length: > 0 } id)
        {
            id = Guid.NewGuid().ToString();
            file.Write(id);
        }
        return $"{PlatformUserId()}:{id}";
    }

    public static string GenerateUUID() => PlatformUserId() + Guid.NewGuid();

    /// <summary>The client id where earlier versions kept it; null when there is none.</summary>
    public static string? GetIdentifier() => IdentifierFile.Read();

    public static bool SetIdentifier(string clientId)
    {
        IdentifierFile.Write(clientId);
        return true;
    }

    public static bool HasIdentifier() => IdentifierFile.Exists;

    public static bool DeleteIdentifier() => IdentifierFile.Delete();

    /// <summary>A desktop has no advertising id: the second callback gets an empty text, at once.</summary>
    public static void RequestAdvertisingId(Action<string> onSuccess, Action<string> onFailure) => onFailure("");

    private static SecretFile IdentifierFile => new("identifier", () => GetSecret(IdSecretKey));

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
