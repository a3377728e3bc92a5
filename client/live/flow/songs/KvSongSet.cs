namespace Troupe.Client;

/// <summary>
/// A song as the screens that offer it see it: its row, the player's records, whether it may be played, and its pictures
/// once they are loaded. The song must stand in the database.
/// </summary>
public class KvSongSet
{
    public int sSongID;
    public KvMasterSong pMaster;

    /// <summary>The song set's own until <see cref="DestroySprite"/>.</summary>
    public Sprite? pJacketSprite, pBackgroundSprite;

    public bool bIsLocked, bIsPickup, bIsMvPlayable;

    /// <summary>The factor on the score; 1 is no bonus.</summary>
    public float fScoreEnhance;

    /// <summary>The difficulties that a campaign favours just now.</summary>
    public List<int> pCampaignTargetDifficultyList = [];

    public Dictionary<ZrDef.eDIFFICULTY, KvSongDifficulty> pDifficulties = [];

    /// <summary>From the database alone: open, never played, without video and bonus.</summary>
    public KvSongSet(int sSongIdArg)
    {
        sSongID = sSongIdArg;
        pMaster = KvMasterManager.GetMasterData<KvMasterSong>()[sSongID];
        foreach (var row in KvMasterManager.GetMasterData<KvMasterSongDifficulty>().Values)
            if (row.songId == sSongID) pDifficulties.TryAdd((ZrDef.eDIFFICULTY)row.difficulty, new(row));
    }

    public KvSongSet(KvResponseSongInfo pSongInfo) : this(pSongInfo.id)
    {
        bIsLocked = !pSongInfo.playable;
        bIsMvPlayable = pSongInfo.mvPlayable;
        bIsPickup = pSongInfo.IsPickUp;
        fScoreEnhance = pSongInfo.scoreEnhance;
        foreach (var entry in pSongInfo.difficulties)
            pDifficulties[(ZrDef.eDIFFICULTY)entry.difficulty] = new(sSongID, entry, (ZrDef.eDIFFICULTY)entry.difficulty);
    }

    public bool HasCampaign => pCampaignTargetDifficultyList.Count > 0;

    public bool IsPossibleToPlay(KvPlayType pPlayType) => !bIsLocked && (bIsMvPlayable || !pPlayType.IsMV());

    public bool IsCampaignTargetPlayType(KvPlayType pPlayType) =>
        pPlayType.IsMV() ? HasCampaign : pCampaignTargetDifficultyList.Contains((int)pPlayType.GetDifficulty());

    /// <summary>Null for the music video and for a chart that the song lacks.</summary>
    public KvSongDifficulty? FindChart(KvPlayType pPlayType) => pDifficulties.GetValueOrDefault(pPlayType.GetDifficulty());

    /// <summary>Who sings it and what it is about, as paragraphs.</summary>
    public string Describe() => string.Join("\n\n", new[]
    {
        pMaster.artist, pMaster.GetFormattedAdditionalDescription(), pMaster.GetFormattedDescription(),
    }.Where(part => part.Length > 0));

    /// <summary>The song can begin without a download.</summary>
    public bool IsAssetExistentInLocal(KvLiveAssetResolver pResolver) =>
        KvDialogSongManagementDomain.ExistLiveAllAssetsInPersistent(sSongID, pResolver);

    /// <summary>Answers inside the call once the picture is here; with null when it cannot be had.</summary>
    public void LoadJacketSprite(Action<Sprite?> cbOnLoaded)
    {
        if (pJacketSprite != null) cbOnLoaded(pJacketSprite);
        else LoadSprite(pMaster.jacketImagePath, sprite => cbOnLoaded(pJacketSprite = sprite));
    }

    /// <inheritdoc cref="LoadJacketSprite"/>
    public void LoadBGSprite(Action<Sprite?> cbOnLoaded)
    {
        if (pBackgroundSprite != null) cbOnLoaded(pBackgroundSprite);
        else LoadSprite(pMaster.backgroundImagePath, sprite => cbOnLoaded(pBackgroundSprite = sprite));
    }

    public static void LoadSprite(string pPath, Action<Sprite?> cbOnLoaded) =>
        KvSpriteManager.RequestSprite(pPath, cbOnLoaded, "KvMusicSelect");

    /// <summary>Frees both pictures; they are loaded anew when they are asked for.</summary>
    public void DestroySprite()
    {
        foreach (var sprite in (ReadOnlySpan<Sprite?>)[pJacketSprite, pBackgroundSprite])
        {
            if (sprite == null) continue;
            EngineObject.DestroyNow(sprite.Texture);
            EngineObject.DestroyNow(sprite);
        }
    }
}
