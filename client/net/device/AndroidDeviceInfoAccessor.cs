using System.Runtime.InteropServices;

namespace Vorlane.Device;

/// <summary>
/// The facts that the server knows from phones, taken from this machine and the settings. <see cref="KvDeviceInfo"/> says how
/// the installation's identity is kept before it asks for it.
/// </summary>
public sealed class AndroidDeviceInfoAccessor : IDeviceInfoAccessor
{
    public static string UUIDFilePath { get; set; } = "__deviceinfo_uuid";
    public static IAndroidFileIO FileIO { get; set; } = new PersistentFileIO();
    public static IAndroidEncryptor? Encryptor { get; set; }
    public static bool UUIDWithAndroidId { get; set; }

    /// <summary>16 hexadecimal digits that stand for the machine.</summary>
    public static string GetAndroidID() => KvDeviceInfo.GetMachineId();

    public string GetManufacturer() => "desktop";

    public string GetDeviceModel() => $"{RuntimeInformation.OSArchitecture} x{Environment.ProcessorCount}";

    public string GetOSVersion() => RuntimeInformation.OSDescription;

    public string GetCountry() => KvBuildSettings.I.Country;

    public string GetCurrencyCode() => KvBuildSettings.I.Currency;

    public string GetTimeZone() => TimeZoneInfo.Local.Id;

    /// <summary>The game speaks no other.</summary>
    public string GetLanguage() => "ja_JP";

    public string GetBuild() => KvBuildSettings.I.ApplicationBuild;

    public string GetPackageName() => AppDomain.CurrentDomain.FriendlyName;

    /// <summary>It is made at the first call, and anew when its file is unreadable.</summary>
    public string GetUUID()
    {
        var encryptor = Encryptor ?? throw new InvalidOperationException("there is no secret for the identity yet");
        string? id = FileIO.Exists(UUIDFilePath) ? encryptor.Decrypt(FileIO.Read(UUIDFilePath)) : null;
        if (!Guid.TryParse(id, out _))
        {
            id = Guid.NewGuid().ToString();
            FileIO.Write(UUIDFilePath, encryptor.Encrypt(id));
        }
        return UUIDWithAndroidId ? $"{GetAndroidID()}:{id}" : id;
    }
}
