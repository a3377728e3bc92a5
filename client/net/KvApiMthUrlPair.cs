namespace Troupe.Client;

/// <summary>One row of the API table: the verb, and the path below the base address with its placeholders.</summary>
public sealed class KvApiMthUrlPair(KvWeb.ePARAMMETHOD method, string url)
{
    public KvWeb.ePARAMMETHOD eRequestMethod = method;
    public string pRequestUrl = url;
}
