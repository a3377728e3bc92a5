namespace Troupe.Client;

/// <summary>The players of an event by their rank.</summary>
public partial class KvScreenEventRankingList : Component
{
    public enum eRANKINGTYPE { MYRANK, TOPRANK, REWARDRANK, FRIENDRANK }
}
