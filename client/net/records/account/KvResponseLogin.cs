namespace Troupe.Client;

/// <summary>Answer to LOGIN: the token that later calls carry.</summary>
public class KvResponseLogin
{
    public string accessToken = "";
    public string tokenType = "";
    public string secret = "";
    public string algorithm = "";
    public int expiresIn;
}
