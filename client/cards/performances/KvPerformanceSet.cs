namespace Troupe.Client;

/// <summary>A card with one of its performances.</summary>
public class KvPerformanceSet(KvUserCard userCard, KvMasterPerformance performance)
{
    public readonly KvUserCard userCard = userCard;
    public readonly KvMasterPerformance performance = performance;
}
