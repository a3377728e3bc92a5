namespace Troupe.Client;

/// <summary>The quest of a run of work.</summary>
public class KvWorkPartQuestInfo
{
    public int GetQuestId() => 1;
}
