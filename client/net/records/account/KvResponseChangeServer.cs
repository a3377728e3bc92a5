namespace Troupe.Client;

/// <summary>Answer to CHECK_CHANGE_SERVER: the game server to use from now on.</summary>
public class KvResponseChangeServer : KvResponseBase
{
    public string host = "";

    /// <summary>The address, always ending with "/".</summary>
    public string GetServer() => host.EndsWith('/') ? host : host + "/";
}
