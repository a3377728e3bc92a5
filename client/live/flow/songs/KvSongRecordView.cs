namespace Troupe.Client;

/// <summary>A chart's level, and the player's best score and rank on it.</summary>
public class KvSongRecordView : Component
{
    private const string c_NONE = " -";

    [Set] public Text textMusicDifficulty, textHiScore, textNoRank;
    [Set] public List<Image> musicDifficultyStars = [];
    [Set] public Image imageRank;
    [Set] public SceneObject objHiScore, objRank;

    /// <summary>By rank.</summary>
    [Set] public Sprite[] clearRankSprites = [];

    /// <param name="pChart">Null shows dashes, as for a music video.</param>
    public void Show(KvSongDifficulty? pChart)
    {
        int level = pChart?.pMaster?.level ?? 0, best = pChart?.pData.bestScore ?? 0;
        textMusicDifficulty.Content = level > 0 ? level.ToString(KvDef.Culture) : c_NONE;
        for (int i = 0; i < musicDifficultyStars.Count; i++) musicDifficultyStars[i].Enabled = i < level;
        textHiScore.Content = best > 0 ? best.ToString(KvDef.Culture) : c_NONE;
        var rank = pChart?.GetClearRank() ?? ZrDef.eRANK_TYPE.RANK_C;
        imageRank.Sprite = clearRankSprites[(int)rank];
        imageRank.Object.Active = rank != ZrDef.eRANK_TYPE.RANK_C;
        textNoRank.Object.Active = !imageRank.Object.Active;
    }
}
