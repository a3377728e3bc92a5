namespace Troupe.Client;

/// <summary>The file of texts.</summary>
public class KvLocalizeMessageData
{
    public List<KvLocalizeMessage> items = [];
}
