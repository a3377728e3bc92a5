namespace Troupe.Client;

/// <summary>What happens at a level; templates list them.</summary>
public class KvLvAndEventTypeSet
{
    public int level;
    public string eventType = "";
}
