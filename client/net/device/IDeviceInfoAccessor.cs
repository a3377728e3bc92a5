namespace Vorlane.Device;

/// <summary>Where the facts about a machine come from.</summary>
public interface IDeviceInfoAccessor
{
    string GetManufacturer();
    string GetDeviceModel();
    string GetUUID();
    string GetCountry();
    string GetTimeZone();
    string GetLanguage();
    string GetCurrencyCode();
    string GetOSVersion();
    string GetBuild();
    string GetPackageName();
}
