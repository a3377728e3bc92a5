namespace Troupe.Client;

/// <summary>One chart of a song, with the player's record on it.</summary>
public class KvSongDifficulty
{
    /// <summary>Null for a chart that only the server knows.</summary>
    public KvMasterSongDifficulty? pMaster;

    public KvResponseSongDifficulty pData = new();
    public ZrDef.eDIFFICULTY eDifficulty;

    /// <summary>It has never been played to a score.</summary>
    public bool bIsNew = true;

    public KvSongDifficulty(KvMasterSongDifficulty pRow)
    {
        pMaster = pRow;
        eDifficulty = (ZrDef.eDIFFICULTY)pRow.difficulty;
    }

    public KvSongDifficulty(int sSongId, KvResponseSongDifficulty pEntry, ZrDef.eDIFFICULTY eOfEntry)
    {
        pData = pEntry;
        eDifficulty = eOfEntry;
        bIsNew = pEntry.bestScore < 1;
        pMaster = KvMasterManager.GetMasterData<KvMasterSongDifficulty>().Values
            .FirstOrDefault(row => row.songId == sSongId && row.difficulty == (int)eOfEntry);
    }

    /// <summary>
    /// The rank of the best score, or a better one that was earned before; the lowest one, which has no mark, where the borders are not
    /// known.
    /// </summary>
    public ZrDef.eRANK_TYPE GetClearRank()
    {
        int best = pData.bestScore;
        if (pMaster is null || best < 1) return ZrDef.eRANK_TYPE.RANK_C;
        var rank = best >= pMaster.rankSsMinScore ? ZrDef.eRANK_TYPE.RANK_SS
            : best >= pMaster.rankSMinScore ? ZrDef.eRANK_TYPE.RANK_S
            : best >= pMaster.rankAMinScore ? ZrDef.eRANK_TYPE.RANK_A
            : best >= pMaster.rankBMinScore ? ZrDef.eRANK_TYPE.RANK_B : ZrDef.eRANK_TYPE.RANK_C;
        return (ZrDef.eRANK_TYPE)Math.Max((int)rank, pData.bestRank);
    }
}
