namespace Troupe.Client;

/// <summary>Request of SECRET: the exchange that gives a session key.</summary>
public class KvRequestSecret
{
    public string[] d = []; // 32 random letters and digits, the client's time in seconds, the device's UUID
}

public class KvResponseSecret
{
    public string s = ""; // the key as hexadecimal text
    public string t = ""; // Unix seconds at which it expires, up to the first "."
}
