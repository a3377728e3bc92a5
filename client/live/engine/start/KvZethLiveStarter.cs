namespace Troupe.Client;

/// <summary>
/// Starts one kind of live: <see cref="StartZethLive"/> opens the screen of the player's show, which asks the server through the
/// starter while it loads. Whoever starts a fresh live deletes the resume file first.
/// </summary>
public abstract class KvZethLiveStarter
{
    public enum eLIVE_OPERATION_TYPE { LIVE_3D, LIVE_2D }

    protected readonly KvScreenZethLiveParam mbrInputParam;
    private readonly eLIVE_OPERATION_TYPE mbrLiveOperationType;
    private readonly KvUserDeck? playersDeck;
    private KvResponseLiveStarting mbrResponseLiveStarting = null!;
    private int[]? mbrUserDeckCharacterIds, mbrKizunaCharacterIds;
    private KvUserCard? mbrGuestCenterCard;
    private bool mbrIsGuestFriend;

    protected KvZethLiveStarter(KvScreenZethLiveParam pInputParam)
    {
        mbrInputParam = pInputParam;
        playersDeck = pInputParam.pUserDeck;
        mbrLiveOperationType = DetermineLiveOperationType();
        pInputParam.sMasterLiveId = (int)pInputParam.pCurrentSong.keyId;
    }

    public static void StartZethLive(KvZethLiveStarter pStarter, KvLoadingManager.eLOADTYPE eLoadType)
    {
        KvScreenZethLiveBase.SetLiveStarter(pStarter);
        if (pStarter.KeepsPlace) KvDef.ClaimLivePlayingData($"{pStarter.GetType().Name} {pStarter.FindSongDifficultyId()}");
        KvUIManager.ReqScreen(pStarter.mbrLiveOperationType == eLIVE_OPERATION_TYPE.LIVE_2D
            ? KvScreenDef.eSCREENPATHTYPE.ZETH_LIVE2D : KvScreenDef.eSCREENPATHTYPE.ZETH_LIVE, eLoadType);
    }

    public KvScreenZethLiveParam GetZethLiveParam() => mbrInputParam;

    /// <summary>In the order of the deck; null until the server has answered.</summary>
    public int[]? GetCharacterIds() => mbrUserDeckCharacterIds;

    /// <summary>The pair whose bond is performed, or nobody; null until the server has answered.</summary>
    public int[]? GetKizunaCharacterIds() => mbrKizunaCharacterIds;

    /// <summary>Who breaks it off can go on with it. Whatever else is started leaves the resume file alone.</summary>
    protected virtual bool KeepsPlace => true;

    /// <summary>Sends the request that starts this kind of live.</summary>
    public abstract void InternalReqAPI(Action<KvResponseLiveStarting> pCallbackOnSuccess);

    /// <summary>Tells the server that the player has given up, and leaves the screen.</summary>
    public abstract void ProcessLiveForceQuit();

    protected virtual void cbOnBeforeBindRhyhtmParam(KvRhythmParamBinder pBinder) { }

    /// <summary>Asks the server; from the callback on the record's deck is the one that the server has named.</summary>
    public void ReqAPI(Action<KvResponseLiveStarting> pCallbackOnSuccess) => InternalReqAPI(response =>
    {
        mbrResponseLiveStarting = response;
        var deck = mbrInputParam.pUserDeck = new KvUserDeck(response.currentDeck);
        mbrUserDeckCharacterIds = [.. deck.GetCards().Take(KvUserDeck.DefaultMaxCardCount).Select(x => x.GetMasterCard().characterId)];
        mbrKizunaCharacterIds = response.characterFriendshipId == 0 ? []
            : KvMasterManager.GetMasterData<KvMasterCharacterFriendships>()[response.characterFriendshipId].GetKizunaCharacterIdsInLive();
        if (response.guest.card.id != 0)
        {
            mbrGuestCenterCard = new(response.guest.card, null);
            mbrIsGuestFriend = response.guest.isFriend;
        }
        pCallbackOnSuccess(response);
    });

    /// <summary>False, with level 0, when the live has no bond or the record does not know it.</summary>
    public bool GetKizunaPerformData(out int sKizunaId, out int sKizunaLevel)
    {
        int id = sKizunaId = mbrResponseLiveStarting.characterFriendshipId;
        var bond = id == 0 ? null : mbrInputParam.pUserKizunaList?.Find(x => x.GetKizunaId() == id);
        sKizunaLevel = bond?.GetLevel() ?? 0;
        return bond is not null;
    }

    /// <summary>With the title card of a 3D show.</summary>
    public ZethRhythmParam BindRhythmParam(KvScreenZethLiveRhythmAssetPack? pAssetPack, ZethLiveInitParam pShow) =>
        BindRhythmParam(pAssetPack, pShow.info_INTRO, pShow.effect_INTRO is { } card
            ? new() { templateIntro = card.pTheEffect, startTime = card.fStartTime, duration = card.fDuration } : null);

    public ZethRhythmParam BindRhythmParam(KvScreenZethLiveRhythmAssetPack? pAssetPack, ZethLiveParam_Intro? pIntro,
        ZtAssetBundleIntro? pIntroEffect)
    {
        GetKizunaPerformData(out int bond, out int level);
        var binder = new KvRhythmParamBinder
        {
            pRhythmAssetPack = pAssetPack, pInputParam = mbrInputParam, pUserDeck = new(mbrResponseLiveStarting.currentDeck),
            pSongDifficulty = mbrResponseLiveStarting.songDifficulty, sBaseScore = mbrResponseLiveStarting.baseScore,
            sKizunaId = bond, sKizunaLevel = level, pGuestCenterCard = mbrGuestCenterCard, bIsFriend = mbrIsGuestFriend,
            cbOnLiveForceQuit = CbOnLiveForceQuit, pZethLiveParam_Intro = pIntro, pAssetBundleIntro = pIntroEffect,
        };
        cbOnBeforeBindRhyhtmParam(binder);
        return binder.Bind();
    }

    /// <summary>The live for its result, which lets the player's own deck grow and not the one that the server has named.</summary>
    public KvFinishedLive Finish(KvRhythmResultParams pPlayed) => new(new()
    {
        liveType = mbrInputParam.eLiveType, selectedSongSet = new((int)mbrInputParam.pCurrentSong.keyId), deck = playersDeck!,
    }, pPlayed, mbrInputParam.sQuestId, mbrInputParam.sEventId, mbrInputParam.cbAfterResult!);

    /// <summary>The player has given up.</summary>
    public void CbOnLiveForceQuit()
    {
        KvScreenZethLiveBase.I?.DestroyZethRhythmPack();
        if (KeepsPlace) KvDef.DeleteLivePlayingData();
        KvLiveResolution.SetResolution(KvLiveResolution.Resolution.DEFAULT);
        KvLocalDataLiveSetting.TryResetTemporaryLiveSettingFlag();
        (mbrInputParam.cbOnLiveQuit ?? ProcessLiveForceQuit)();
    }

    /// <summary>0 when the song has no such chart.</summary>
    protected int FindSongDifficultyId() => (int)(KvMasterManager.GetMasterData<KvMasterSongDifficulty>().Values.FirstOrDefault(row =>
        row.songId == mbrInputParam.pCurrentSong.keyId && row.difficulty == (int)mbrInputParam.eLiveDifficulty)?.keyId ?? 0);

    /// <summary>Goes to a screen when something is done, with the loading display up meanwhile.</summary>
    protected static void LeaveAfter(Action<Action> pWork, KvScreenDef.eSCREENPATHTYPE eScreen)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.SCREEN);
        pWork(() =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.SCREEN);
            KvUIManager.ReqScreen(eScreen);
        });
    }

    private static eLIVE_OPERATION_TYPE DetermineLiveOperationType() =>
        KvScreenZethLive.Is3dOmmitted(KvLocalDataLiveSetting.LoadLiveSetting().LiveOperationType)
            ? eLIVE_OPERATION_TYPE.LIVE_2D : eLIVE_OPERATION_TYPE.LIVE_3D;
}
