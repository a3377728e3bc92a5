namespace Troupe.Client;

/// <summary>Request of TEST, sent by the test dialog only.</summary>
public class KvRequestTest
{
    public int count;
    public float value;
    public string test = "";
}

public class KvResponseTest : KvResponseBase
{
    public float result;
    public string feedback = "";
}
