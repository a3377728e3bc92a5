using System.Runtime.InteropServices;
using Troupe.Client;

namespace Vorlane.Device;

/// <summary>Facts about this machine, in the words that the server knows from phones.</summary>
public static class DeviceInfo
{
    /// <summary>The server tells its clients apart by this name and knows no desktop.</summary>
    public static string GetPlatformName() => "android";

    public static string GetManufacturer() => "desktop";

    public static string GetDeviceModel() => $"{RuntimeInformation.OSArchitecture} x{Environment.ProcessorCount}";

    public static string GetOSVersion() => RuntimeInformation.OSDescription;

    public static string GetCountry() => KvBuildSettings.I.Country;

    public static string GetCurrencyCode() => KvBuildSettings.I.Currency;

    public static string GetBuild() => KvBuildSettings.I.ApplicationBuild;

    public static string GetApplicationVersion() => KvBuildSettings.I.ApplicationVersion;
}
