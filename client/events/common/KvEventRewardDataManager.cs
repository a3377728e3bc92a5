namespace Troupe.Client;

/// <summary>What the screen of an event's rewards and rankings shows.</summary>
public abstract class KvEventRewardDataManager
{
    public enum eREWARDTYPE { POINT, ITERATINGPOINT, POINTRECEIVED, RANKING }
}
