/*
 * Carries the advertising id with platform, account, country and currency as text, each empty
 * until set.
 */
namespace Troupe.Client;

/// <summary>Request of REGITER_ADVERTISING_ID.</summary>
public class KvRequestRegisterAdvertisingId
{
    public string advertisingId = "";
    public string platform = "";
    public string platformUserId = "";
    public string countryCode = "";
    public string currencyCode = "";
}
