namespace Troupe.Client;

/// <summary>Why a call failed: what the server said, or what the client makes of a lost connection.</summary>
public sealed class KvAPIError
{
    /// <summary>HTTP status; 0 when no answer came.</summary>
    public int statusCode;

    /// <summary>The server's code, see <see cref="KvAPIManager.eERROR_CODE"/>; 0 when it is not to be shown.</summary>
    public int errorCode;

    /// <summary>What the client is to do, one of the c_ERROR_ACTION texts of <see cref="KvAPIManager"/>.</summary>
    public string action = "";

    /// <summary>What the player reads.</summary>
    public string message = "";
}
