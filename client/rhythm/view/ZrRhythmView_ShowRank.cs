namespace Troupe.Client;

/// <summary>The rank reached so far; the lowest one shows nothing.</summary>
public class ZrRhythmView_ShowRank : Component
{
    [Set] public Graphic pRankHeader;

    /// <summary>From B to SS.</summary>
    public List<Graphic> pRankImages = [];
    private ZrDef.eRANK_TYPE m_eRank;

    protected override void OnStarted() => SetRankType(m_eRank, true);

    public void SetRankType(ZrDef.eRANK_TYPE eRankType, bool bForceChange)
    {
        if (eRankType == m_eRank && !bForceChange) return;
        m_eRank = eRankType;
        for (int i = 0; i < pRankImages.Count; i++) pRankImages[i].Object.Active = (int)eRankType == i + 1;
        pRankHeader.Object.Active = eRankType != ZrDef.eRANK_TYPE.RANK_C;
    }
}
