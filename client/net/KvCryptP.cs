namespace Troupe.Client;

/// <summary>The stored password of downloaded files.</summary>
public sealed class KvCryptP
{
    public string password = "";
}
