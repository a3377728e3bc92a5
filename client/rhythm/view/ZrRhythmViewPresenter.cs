/*
 * Couples the models of a running song to the views that show it. Init takes over the manager's
 * model, makes the lanes and, unless a video plays, subscribes the views, so score, rank, combo
 * and voltage are pushed on change. OnFrame polls the rest once the manager has started:
 * judgements, lanes, lyrics and the intro object. Reset clears the one-time triggers before a
 * replay, and Release takes the lanes and sounds down. Static operations go through the single
 * instance, which exists from OnCreated to OnDestroyed.
 */
using Pexa.StyledText;

namespace Troupe.Client;

/// <summary>
/// Turns the running song into what the player sees and hears. Everyone reaches it by its static operations, which do
/// nothing, or answer neutrally, without one.
/// </summary>
[FrameOrder(-20)]
public partial class ZrRhythmViewPresenter : Component
{
    public enum eVOICE_TYPE { PERFORM_START, KIZUNA_CALL_BY_NAME, FINAL_APPEAL }

    /// <summary>How a groove went.</summary>
    public enum eGROOVE_FB_TYPE { PERFECT_COMBO, FULL_COMBO, GREAT, NO_SCORE }

    /// <summary>The smallest chain on show, and the step at which it pops.</summary>
    private const int StartChainCount = 5, KickChainCount = 10;

    public static ZrRhythmViewPresenter? I { get; private set; }

    /// <summary>Behind dialogs that ask for no other one.</summary>
    public Color DialogBarrierColor = new(0, 0, 0, 0.8f);
    [Set] public Canvas canvas;
    [Set] public ZrRhythmView view;
    [Set] public ZrRhythmNotesView notesView;
    [Set] public ZrRhythmScoreView scoreView;
    [Set] public ZrRhythmVoltageView voltageView;

    /// <summary>Copied for each dialog.</summary>
    [Set] public Image dialogBarrier;

    /// <summary>The part of the screen's width that the lanes take.</summary>
    public float tapRange = 0.9f;

    /// <summary>Set by the screens that teach the game and its timing, right after they made the view.</summary>
    public bool isPracticeLive, isTrimCheckLive;

    /// <summary>Runs when the player gives up.</summary>
    public Action? cbOnExit;

    private readonly ZrRhythmScoreModel scoreModel = new();
    private readonly ZrRhythmNotesModel notesModel = new();
    /// <summary>
    /// A blank model until Init puts the manager's own in its place.
    /// </summary>
    private ZethRhythmModel rhythmModel = new();
    /// <summary>
    /// The index in this list is the lane id that GetRhythmLane takes.
    /// </summary>
    private List<ZrRhythmLane> rhythmLanes = [];
    private KvAudioAcb? acbDataSE;
    /// <summary>
    /// The two intro flags latch, so each switch of the intro object happens once per playing;
    /// Reset opens them again.
    /// </summary>
    private bool isPause, isResultBlockEnd, isOmit3D, is2DLive, introStartTrgd, introEndTrgd;

    protected override void OnCreated()
    {
        I = this;
        view.pSupportCount.Object.Active = false;
        foreach (var button in (ReadOnlySpan<SceneObject>)[view.pPauseButton, view.pPauseButtonMvMode])
            button.Get<KvButtonFast>()?.OnClickUp(CbPause);
    }

    protected override void OnDestroyed() => I = null;

    /// <summary>
    /// MakeLanes copies this length into the notes model, so it has to be set before Init to reach
    /// the lanes.
    /// </summary>
    public void SetTraceLineLength(float length) => notesView.traceLineLength = length;

    /// <summary>The song's opening, shown between two of its seconds.</summary>
    public void SetIntroData(SceneObject? obj, float startTime, float endTime)
    {
        // Stored before the null check, so that passing null also drops an earlier intro and
        // UpdateIntroObject then does nothing.
        view.pIntroObj = obj;
        view.fIntroStartTime = startTime;
        view.fIntroEndTime = endTime;
        if (obj == null) return;
        obj.Active = false;
        obj.SetParent(view.pIntroObjRoot, keepWorld: true);
    }

    public void SetBgSprite(Sprite? sprite, Color color)
    {
        if (view.pBG.Get<Image>() is not { } image) return;
        image.Sprite = sprite;
        image.Color = color;
    }

    /// <summary>Gets the screen ready for the manager's prepared song. A video needs no more than its buttons and lyrics.</summary>
    public void Init(bool isMvMode, bool showLyrics)
    {
        foreach (var graphic in GetAllBelow<Graphic>()) graphic.Rebuild();
        // Has to precede Watch, which subscribes to whatever model stands here. The manager must
        // exist by now.
        rhythmModel = ZethRhythmManager.I!.pTheModel;
        isPause = false;
        view.pResumeCountDownAnim.Active = false;
        scoreModel.NowShowingTotalScore.Value = 0;
        MakeLanes();
        notesView.CreateComboBonusPool();
        notesView.CreateNoteLinePool();
        notesView.CreateSlideMarkerPool(1);
        voltageView.InitFeverOnCutinPos();
        LoadSe();
        view.SwitchMVUI(isMvMode, showLyrics);
        scoreView.SwitchMVUI(isMvMode);
        voltageView.SwitchMVUI(isMvMode);
        view.pSelectCard.Initialize();
        // A video leaves score, rank, combo and voltage without subscribers, just as OnFrame skips
        // their polling in movie mode.
        if (!isMvMode) Watch();
    }

    /// <summary>
    /// Hands pools, effects and timings from the notes view to the notes model first; InitLane
    /// comes last and returns the finished lanes.
    /// </summary>
    private void MakeLanes()
    {
        var from = notesView;
        notesModel.LoadVisualNoteBundler();
        notesModel.SetVisualNote(from.visualNotes);
        notesModel.SetVisualLongNote(from.visualLongNotes);
        notesModel.SetPoolCount(from.normalNotesPoolCount, from.otherNotesPoolCount, from.effectPoolCount);
        notesModel.SetEffects(from.noteEffRoot, from.srcNoteEff, from.srcNoteSpawnEff, from.srcNoteFlickEff, from.srcNoteFadeOutEff,
            from.noteHomingEffRoot, from.srcNoteHomingEff);
        notesModel.TraceLineLength = from.traceLineLength;
        notesModel.NoteSpawnTime = from.noteSpawnTime;
        notesModel.NoteStayTime = from.noteStayTime;
        rhythmLanes = notesModel.InitLane(canvas, from.laneRoot, from.srcLane_A, tapRange);
    }

    /// <summary>
    /// Each subscription is tied to the lifetime of the view it feeds, not to Release.
    /// </summary>
    private void Watch()
    {
        scoreModel.NowShowingTotalScore.Subscribe(score => scoreView.SetScore((int)score)).RegisterTo(scoreView.Lifetime);
        rhythmModel.RankType.Subscribe(rank => view.pShowRank.SetRankType(rank, false)).RegisterTo(view.Lifetime);
        rhythmModel.NowChainCount.Subscribe(UpdateComboCount).RegisterTo(notesView.Lifetime);
        rhythmModel.NowChainBonus.Subscribe(bonus =>
        {
            // A bonus of 0 shows nothing, and practice and timing checks never show one.
            if (bonus >= 1 && !IsPracticeOrTrimCheckLive()) notesView.ShowComboBonus(bonus);
        }).RegisterTo(notesView.Lifetime);
        rhythmModel.VoltageGauge.Subscribe(UpdateVoltageGauge).RegisterTo(voltageView.Lifetime);
        rhythmModel.FeverTrgd.Subscribe(begins =>
        {
            if (begins) voltageView.ShowFeverOnCutin();
        }).RegisterTo(voltageView.Lifetime);
    }

    /// <summary>Before the song, or a part of it, is played anew. The given cards cannot be picked.</summary>
    public void Reset(List<int>? prevSelectedCardIdList)
    {
        isResultBlockEnd = introStartTrgd = introEndTrgd = false;
        foreach (var lane in rhythmLanes) lane.HidePools();
        notesModel.FullComboDelayTrgd = notesModel.FullComboShowTrgd = false;
        notesView.Reset();
        view.Reset(prevSelectedCardIdList);
    }

    /// <summary>The song is over: gives up what it made for it.</summary>
    public new void Release()
    {
        StopAllSlides();
        // The first lane cleans up after itself and hides its touch target, but its object is not
        // destroyed here; the later lanes go with their whole objects.
        for (int i = 0; i < rhythmLanes.Count; i++)
        {
            if (i > 0) Destroy(rhythmLanes[i].Object);
            else
            {
                rhythmLanes[i].Destroy();
                rhythmLanes[i].ShowNotesTouchTarget(false);
            }
        }
        // From here on GetRhythmLane answers null for every id.
        rhythmLanes.Clear();
        notesView.Release();
        if (KvAudioManager.I != null && acbDataSE is not null) KvAudioManager.UnloadAudioData(acbDataSE);
        // Forgetting the sounds keeps a second Release from unloading them again.
        acbDataSE = null;
    }

    // ---- each frame ----------------------------------------------------------------------------------------

    protected override void OnFrame()
    {
        if (!ZethRhythmManager.GetStartedFlag()) return;
        var manager = ZethRhythmManager.I!;
        if (Input.KeyPressed(Key.Escape)) CbPause();
        // Touch targets are updated for a video too, unlike the lanes' main update below.
        foreach (var lane in rhythmLanes) lane.UpdateTouchTarget(isTrimCheckLive);
        if (!manager.bMovieMode)
        {
            scoreModel.UpdateShowingTotalScore(rhythmModel, scoreView.totalScoreCountUpRate);
            ShowLastJudgement();
            foreach (var lane in rhythmLanes) lane.MainUpdate(acbDataSE);
            UpdateTimelineBlock();
            UpdateResumeCountDown();
        }
        if (manager.bShowLyrics) UpdateLyrics();
        UpdateIntroObject();
    }

    /// <summary>
    /// Picks the lane with the highest index that has a judgement, not the latest in time: with
    /// lanes 0 and 2 judged, 2 shows its word and 0 is hidden. Without any judgement it returns
    /// early and leaves the words as they are.
    /// </summary>
    private void ShowLastJudgement()
    {
        int shown = -1;
        for (int i = 0; i < rhythmModel.pParams4Multi.Count && i < rhythmLanes.Count; i++)
            if (rhythmModel.GetNowJudge(i) != ZrDef.eNOTE_JUDGE_TYPE.NONE) shown = i;
        if (shown < 0) return;
        for (int i = 0; i < rhythmLanes.Count; i++)
        {
            if (i == shown) rhythmLanes[i].ShowJudge(rhythmModel.GetNowJudge(i));
            else rhythmLanes[i].HideJudge();
        }
    }

    private void UpdateComboCount(int count)
    {
        // While combos may not be shown the display stays untouched, except when the model is
        // being restored.
        if (!rhythmModel.CanShowCombo && !rhythmModel.bDeserializing) return;
        if (count < StartChainCount)
        {
            notesView.HideCombo();
            return;
        }
        // Read before the next line switches the root on, or a counter that has just appeared
        // could not be told from one already there.
        bool wasShown = notesView.showComboRoot.Active;
        ZrDef.GoSetActive(notesView.showComboRoot, !IsPracticeOrTrimCheckLive());
        notesView.comboValueText.SetCharNonAlloc(count);
        // Reaching 5 pops the counter, and so does appearing at a higher count, such as 12.
        // Multiples of 10 play the other variant as well, so 20 on a hidden counter starts both.
        if (count == StartChainCount || !wasShown) notesView.PlayComboAnim("popAnim", 1);
        if (count % KickChainCount == 0) notesView.PlayComboAnim("popAnim", 0);
    }

    private void UpdateVoltageGauge(int voltage)
    {
        var manager = ZethRhythmManager.I!;
        voltageView.SwitchVoltageGauge(voltage >= manager.sVoltageFever);
        // The cast keeps the fraction: 50 of 200 gives 0.25.
        voltageView.SetVoltage((float)voltage / manager.sVoltageMax);
    }

    /// <summary>
    /// Both ends of a line's time count, and the later entry wins an overlap: with lines at 10 to
    /// 12 and 12 to 15, second 12 shows the latter. Between lines the text is emptied.
    /// </summary>
    private void UpdateLyrics()
    {
        float now = rhythmModel.NowSeconds;
        string line = "";
        foreach (var item in rhythmModel.pLyricsData?.theLyrics ?? NoLines)
            if (item.showFrom <= now && now <= item.showTo) line = item.lyricLine;
        view.pLyricsTextSet.SetString(line);
    }

    /// <summary>
    /// Shared and only read, so a song without lyrics needs no new list each frame.
    /// </summary>
    private static readonly List<ZlLyricsItem> NoLines = [];

    /// <summary>
    /// If the time is already past the end at the first look, both triggers fire in the same frame
    /// and the object ends up hidden.
    /// </summary>
    private void UpdateIntroObject()
    {
        if (view.pIntroObj == null) return;
        float now = rhythmModel.NowSeconds;
        if (!introStartTrgd && now > view.fIntroStartTime)
        {
            introStartTrgd = true;
            view.pIntroObj.Active = true;
        }
        if (introEndTrgd || now <= view.fIntroEndTime) return;
        introEndTrgd = true;
        view.pIntroObj.Active = false;
    }

    // ---- from everywhere -----------------------------------------------------------------------------------

    public Canvas GetCanvas() => canvas;

    public SceneObject GetPauseButtonObj() => view.pPauseButton;

    public ZrSelectCard GetSelectCard() => view.pSelectCard;

    public List<Sprite> GetElementFrameList() => view.pElementFrameList;

    public List<Sprite> GetRarityIconList() => view.pRarityIconList;

    public bool IsPracticeOrTrimCheckLive() => isPracticeLive || isTrimCheckLive;

    /// <summary>The closing scene is over, and with it the live.</summary>
    public static bool GetIsEndResultBlock() => I != null && I.isResultBlockEnd;

    public static bool GetIsPause() => I != null && I.isPause;

    /// <summary>Without a 3D stage the game shows a background of its own, and ends with the music.</summary>
    public static void SetBGOnOff(bool bFlag)
    {
        if (I == null) return;
        I.view.pBG.Active = bFlag;
        I.isOmit3D = bFlag;
    }

    /// <summary>
    /// Only true touches the background; false does not bring it back. A later SetBGOnOff(true)
    /// shows it again.
    /// </summary>
    public static void SetLive2D(bool bFlag)
    {
        if (I == null) return;
        I.is2DLive = bFlag;
        if (bFlag) I.view.pBG.Active = false;
    }

    public static void ShowLessonClear()
    {
        if (I == null) return;
        // Switching it off first gives a fresh activation even if it is still on from the last
        // time.
        I.view.pLessonClear.Active = false;
        I.view.pLessonClear.Active = true;
        PlaySE("ui_live_combo_full");
    }

    /// <summary>
    /// A negative id, one past the last lane, or a missing presenter gives null.
    /// </summary>
    public static ZrRhythmLane? GetRhythmLane(int sLaneId) =>
        I != null && sLaneId >= 0 && sLaneId < I.rhythmLanes.Count ? I.rhythmLanes[sLaneId] : null;
}
