namespace Troupe.Client;

/// <summary>The sets of new cards that have been shown on this machine.</summary>
public class KvNewCardEffectDataStore
{
    public int[] viewedSetId = [];
}
