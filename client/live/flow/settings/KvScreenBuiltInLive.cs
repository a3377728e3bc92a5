namespace Troupe.Client;

/// <summary>
/// A short rhythm game on a song that comes with the game, played with the first deck: without the server, a show or a result. It
/// ends once, by itself, by a tap after its last note, or from its pause dialog.
/// </summary>
public abstract class KvScreenBuiltInLive : Component
{
    private const int c_PRACTICE_MUSIC_ID = 1, c_PRACTICE_DIFFICULTY_ID = 1, c_PRACTICE_BASE_SCORE = 100;
    private const float c_FULL_MOTIVATION = 100, c_TIME_ALLOW_SKIP_OUTRO = 1.5f;

    [Set] public KvScreen thisScreen;
    [Set] public Sprite pBgSprite;

    protected KvUserDeck userDeck = null!;

    private ZethRhythmParam paramRhythm = null!;
    private SceneObject? pack;
    private Action? cbOnEnd;
    private float outroTapWait;
    private bool liveStarted, finished;

    protected static bool IsSilent => KvAudioManager.I!.sourceBGM!.IsStopBGM;

    /// <summary>Sees to it that the sounds of the rhythm game are on this machine; tells their file, or an empty text.</summary>
    public static void FetchSounds(Action<string> cbDone) =>
        KvAssetDownloadManager.ReqAssets<KvAssetMetaData>([$"{KvDef.PathAudio}{KvAcbManager.s_RHYTHM_SE_NAME}.acb"], x => cbDone(x[0]));

    protected override void OnCreated() => userDeck = KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.MainQuest)[0];

    protected override void OnDestroyed()
    {
        DestroyNow(pack);
        KvUIAudioPlayer.SetVolumeSetting(KvUIAudioPlayer.eVOLUME_TYPE.OUTGAME);
    }

    /// <summary>Makes the game and its view, and returns the view.</summary>
    protected SceneObject BuildGame(string pName)
    {
        // The game itself answers the back key, with its pause dialog.
        thisScreen.OnBackKeyPressed(() => { });
        pack = new SceneObject(pName, Object);
        pack.Fill();
        Resources.Load<SceneObject>(KvDef.ZethRhythmSystemTemplatePath)!.Copy(pack);
        var view = Resources.Load<SceneObject>(KvDef.ZrRhythmViewTemplatePath)!.Copy(pack);
        ZrRhythmViewPresenter.SetBGOnOff(true);
        ZrRhythmViewPresenter.I!.SetBgSprite(pBgSprite, Color.White);
        return view;
    }

    /// <param name="pTrack">The path of the song's sheet and bank, without their endings.</param>
    /// <param name="cbOnExit">For a player who gives up.</param>
    protected ZethRhythmParam Bind(KvLocalDataLiveSetting pSetting, string pTitle, string pTrack, string pChart, Action cbOnExit)
    {
        var borders = KvMasterManager.GetMasterData<KvMasterSongDifficulty>()[c_PRACTICE_DIFFICULTY_ID];
        var motivations = userDeck.GetCards().DistinctBy(card => card.cardId).ToDictionary(card => card.cardId, _ => c_FULL_MOTIVATION);
        var param = KvScreenZethLiveInitRhythmParam.BindRhythmParam(KvDef.eLIVE_TYPE.ZORVI_LIVE, pSetting, null, userDeck, motivations,
            0, 0, c_PRACTICE_MUSIC_ID, ZrDef.eDIFFICULTY.DEBUT, borders.rankBMinScore, borders.rankAMinScore, borders.rankSMinScore,
            borders.rankSsMinScore, c_PRACTICE_BASE_SCORE, null, false, () => Finish(cbOnExit), null, null, -1, false, false);
        param.bOmit3D = true;
        param.pSongTitle = pTitle;
        param.pAcbData = Read(pTrack + ".acb");
        param.pAwbData = Read(pTrack + ".awb");
        param.pBntData = Read(pChart);
        return param;

        static byte[]? Read(string path) => Resources.Load<byte[]>(path);
    }

    /// <summary>The song begins as soon as the music before it has stopped. One that cannot be loaded is an error.</summary>
    protected void Play(ZethRhythmParam pParam, Action cbOnLiveEnd)
    {
        paramRhythm = pParam;
        cbOnEnd = cbOnLiveEnd;
        if (ZethRhythmManager.I!.PreLoad(pParam) is var result && (finished = result.Failed())) Log.Error($"{result.ErrorMessage}");
    }

    protected override void OnFrame()
    {
        if (finished) return;
        if (!liveStarted)
        {
            if (!(liveStarted = IsSilent)) return;
            KvUIAudioPlayer.SetVolumeSetting(KvUIAudioPlayer.eVOLUME_TYPE.LIVE);
            ZethRhythmManager.I!.Initialize(paramRhythm);
            return;
        }
        if (ZethRhythmManager.IsGameEnd()) outroTapWait += Time.Delta;
        if (outroTapWait >= c_TIME_ALLOW_SKIP_OUTRO && Input.PointerReleased() || ZrRhythmViewPresenter.GetIsEndResultBlock())
            Finish(cbOnEnd);
    }

    private void Finish(Action? cbNext)
    {
        if (finished) return;
        finished = true;
        KvAudioManager.StopBgm(0);
        cbNext?.Invoke();
    }
}
