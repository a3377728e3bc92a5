namespace Troupe.Client;

/// <summary>What the rhythm game has measured.</summary>
public class KvRhythmResultParams
{
    public int sChainBonus, sFeverBonus, sExtraBonus, sTotalScore, sMaxChainCount, sTotalNotesCount;
    public int sLostCount, sMissCount, sGoodCount, sGreatCount, sPerfectCount;
    public int sMusicLevel = 1;
    public ZrDef.eRANK_TYPE eRankType;
    public ZrDef.eDIFFICULTY eDifficulty;

    /// <summary>For each choice of cards, the places in the deck of those that were picked.</summary>
    public List<List<int>> pSelectedCardId = [];

    /// <summary>For each choice, the charge that was reached.</summary>
    public List<int> pQteValueList = [];

    /// <summary>The live was cut short, and earns no marks.</summary>
    public bool bSuspended;
}
