namespace Troupe.Client;

/// <summary>The player at the entry to a cycle event's party live.</summary>
public class KvCycleLiveEntryUser
{
    public KvResponseMedal[] medals = [];
    public bool canPlayAutoLive;
}
