namespace Troupe.Client;

/// <summary>All that is known of a live before it begins; <see cref="Bind"/> makes the game's parameters of it.</summary>
public class KvRhythmParamBinder
{
    public KvScreenZethLiveRhythmAssetPack? pRhythmAssetPack;

    /// <summary>The player's own when left out.</summary>
    public KvLocalDataLiveSetting? pLiveSetting;
    public KvScreenZethLiveParam pInputParam = null!;
    public KvUserDeck? pUserDeck;

    /// <summary>The lowest score of each rank.</summary>
    public KvLiveStartingSongDifficulty pSongDifficulty = new();
    public int sBaseScore;

    /// <summary>The bonded pair that performs together; 0 for none.</summary>
    public int sKizunaId, sKizunaLevel;

    /// <summary>The guest's centre card, which helps when he is a friend.</summary>
    public KvUserCard? pGuestCenterCard;
    public bool bIsFriend;
    public Action? cbOnLiveForceQuit;

    /// <summary>The song's title card: its words and its looks.</summary>
    public ZethLiveParam_Intro? pZethLiveParam_Intro;
    public ZtAssetBundleIntro? pAssetBundleIntro;
    public bool bIsMovieMode, bDoShowLyrics;

    public ZethRhythmParam Bind()
    {
        pLiveSetting ??= KvLocalDataLiveSetting.LoadLiveSetting();
        var input = pInputParam;
        var ranks = pSongDifficulty;
        return KvScreenZethLiveInitRhythmParam.BindRhythmParam(input.eLiveType, pLiveSetting, pRhythmAssetPack, pUserDeck,
            input.pMotivationDict, sKizunaId, sKizunaLevel, (int)input.pCurrentSong.keyId, input.eLiveDifficulty,
            ranks.rankBMinScore, ranks.rankAMinScore, ranks.rankSMinScore, ranks.rankSsMinScore, sBaseScore,
            pGuestCenterCard, bIsFriend, cbOnLiveForceQuit, pZethLiveParam_Intro, pAssetBundleIntro,
            input.sEventId, bIsMovieMode, bDoShowLyrics);
    }
}
