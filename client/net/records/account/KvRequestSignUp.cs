namespace Troupe.Client;

/// <summary>Request of SIGN_UP: this device, from which the server makes a player.</summary>
public class KvRequestSignUp
{
    public string unique_id = "";
    public string platform = "";
    public string device = "";
    public string device_model = "";
    public string os_version = "";
}

/// <summary>
/// The identity that SIGN_UP and TRANSFER hand out. The user id and the identifier are stored on the device.
/// </summary>
public class KvResponseSignUp
{
    public uint userId;
    public string sessionToken = "";
    public string identifier = ""; // base64 of "secret:client id", from which the login's authorization is built
}
