namespace Troupe.Client;

/// <summary>Where a kind of call goes: the verb, and the path below the base address with its placeholders.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KvApiMthUrlPair(KvWeb.ePARAMMETHOD method, string url) : Attribute
{
    public KvWeb.ePARAMMETHOD eRequestMethod = method;
    public string pRequestUrl = url;
}
