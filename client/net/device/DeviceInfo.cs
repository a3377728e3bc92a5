namespace Vorlane.Device;

/// <summary>Facts about this machine, in the words that the server knows from phones.</summary>
public static class DeviceInfo
{
    private static readonly IDeviceInfoAccessor deviceInfoAccessor = new AndroidDeviceInfoAccessor();

    /// <summary>The server tells its clients apart by this name and knows no desktop.</summary>
    public static string GetPlatformName() => "android";

    public static string GetApplicationVersion() => KvBuildSettings.I.ApplicationVersion;

    public static string GetAndroidID() => AndroidDeviceInfoAccessor.GetAndroidID();

    public static string GetManufacturer() => deviceInfoAccessor.GetManufacturer();

    public static string GetDeviceModel() => deviceInfoAccessor.GetDeviceModel();

    public static string GetUUID() => deviceInfoAccessor.GetUUID();

    public static string GetCountry() => deviceInfoAccessor.GetCountry();

    public static string GetTimeZone() => deviceInfoAccessor.GetTimeZone();

    public static string GetLanguage() => deviceInfoAccessor.GetLanguage();

    public static string GetCurrencyCode() => deviceInfoAccessor.GetCurrencyCode();

    public static string GetOSVersion() => deviceInfoAccessor.GetOSVersion();

    public static string GetBuild() => deviceInfoAccessor.GetBuild();

    public static string GetPackageName() => deviceInfoAccessor.GetPackageName();
}
