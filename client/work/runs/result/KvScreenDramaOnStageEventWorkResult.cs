/*
 * Shows the result of a finished run and then offers the way on. A caller leaves the parameter
 * with SetInputParameter before requesting the screen; OnCreated takes it, and OnStarted builds
 * the idol items and starts RunAsync. That plays the motivation animations, then the bond notices,
 * then the trust notices, one dialog at a time, and ends in OfferNext. Only taps skip the
 * animations, while the notices also close on auto-mode ticks.
 */
using Kv.Work;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe.Client;

/// <summary>
/// Closes a run of any kind: what the motivations mean for the stage, then a notice for each level of bond and of trust that the player's
/// tables do not have yet, then the way on. It makes no call.
/// </summary>
public class KvScreenDramaOnStageEventWorkResult : Component
{
    public class Parameter
    {
        public required IWorkContext Context { get; set; }

        /// <summary>Called once. The flag lives as long as the screen.</summary>
        public required Action<IWorkContext, AutoModeFlag> OnNext { get; set; }

        public bool AutoEnabled { get; set; }

        /// <summary>The beat at which auto mode closes the notices.</summary>
        public int AutoInputIntervalMilliSec { get; set; } = WorkScreen.DefaultAutoInputIntervalMilliSec;
    }

    private static readonly KvHandover<Parameter> s_input = new();

    [Set] private KvScreen screen;
    [Set] private Text unitNameText;
    [Set] private KvButtonFast inputButton, autoModeButton;
    [Set] private KvCenteredList centeredList;
    [Set] private SceneObject headerRoot, tapMark;
    [Set] private int performanceEffectCoefficientIntervalMilliSec, idolsStateResultWaitMilliSec = 500;
    [Set] private float autoInputDelayTime = 2;

    /// <summary>The levels of bond that are explained when a player first reaches them.</summary>
    [Set] private List<KvLvAndEventTypeSet> idolFriendshipEventTypes = [];

    private List<KvScreenDramaOnStageEventWorkResultItem> items = [];
    private Parameter inputParameter;
    private AutoModeFlag? autoModeFlag;
    /// <summary>
    /// Set by RunAsync after a tap and read by PlayIdolsStateResultAsync, so that a sequence still
    /// under way drops its remaining waits.
    /// </summary>
    private bool motivationAnimationSkipped;

    /// <summary>
    /// The player's taps alone, created on first use and then kept.
    /// </summary>
    public Observable<Unit> SkipSource => field ??= inputButton.OnClickUpAsObservable();

    /// <summary>
    /// Usable only once OnStarted has made the flag. Each read merges a new tick source with the
    /// taps.
    /// </summary>
    public Observable<Unit> ClickSource => SkipSource.Merge(autoModeFlag!.TicksEvery(inputParameter.AutoInputIntervalMilliSec));

    private IWorkContext Context => inputParameter.Context;

    public static void SetInputParameter(Parameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated() => inputParameter = s_input.Take();

    protected override void OnStarted()
    {
        KvUIAudioPlayer.PlayBgmAfterLoading(
            KvUIAudioPlayer.eBGM_TYPE.PRODUCE, Name, KvAcbManager.eBGM_CUE_ID.BGM0024_JOBEND, true, 0, 0.3f);
        screen.NeedsEveryCall = true;
        screen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
        var deck = KvUserData.FindUserDeckByID(Context.ProduceUnit.UnitId)!;
        unitNameText.Content = Text.Plain(deck.name);
        centeredList.itemNum = Context.ProduceUnit.Idols.Count;
        centeredList.Create();
        // The list must have been created by now. An item's index is also its slot in the deck,
        // which picks its card below.
        items = centeredList.GetListItems().ConvertAll(item => item.Get<KvScreenDramaOnStageEventWorkResultItem>()!);
        foreach (var (slot, item) in items.Index()) item.Initialize(deck.GetCard(slot), Context);
        // Made before RunAsync starts, because the notices and OfferNext rely on it.
        autoModeFlag = new(inputParameter.AutoEnabled);
        autoModeFlag.Bind(autoModeButton);
        KvUIScreenTitle.Load(headerRoot, KvLocalizeCode.c_WORK__WORK_RESULT, null, KvDef.eSCREEN_TITLE_TYPE.STANDARD)
            .SetBackButtonActive(false);
        KvCommonBgManager.I!.SetCommonBgActive(true);
        KvAwait.Start(RunAsync(Lifetime).AsTask());
    }

    protected override void OnDestroyed() => autoModeFlag?.Dispose();

    private async ValueTask RunAsync(CancellationToken ct)
    {
        try
        {
            if (await PlayIdolsStateResultAsync(ct).OrSkipAsync(SkipSource, ct))
            {
                // The flag is set before the items jump to their end state, so the sequence
                // doesn't go on pacing effects that have been skipped.
                motivationAnimationSkipped = true;
                items.ForEach(item => item.SkipMotivationAndPerformanceEffectCoefficient());
                KvUIAudioPlayer.StopSe(0);
            }
            // A pause before the notices, 500 ms unless the scene sets another value; a tap cuts
            // it short.
            await SkipSource.WaitAsync(idolsStateResultWaitMilliSec, ct);
            await AnnounceBondsAsync(ct);
            await AnnounceTrustAsync(ct);
        }
        finally
        {
            // Runs even if a step above throws, so the player is not stuck here. A screen that is
            // going away offers nothing.
            if (!ct.IsCancellationRequested) OfferNext();
        }
    }

    private async ValueTask PlayIdolsStateResultAsync(CancellationToken ct)
    {
        await Frames.Until(KvUIManager.I!.InternalIsIdle, ct);
        await items.Select(item => item.PlayMotivationUpAnimationAsync(ct)).AllAsync();
        List<ValueTask> effects = [];
        // Starts the effects staggered and awaits them together afterwards. At an interval of 200
        // ms, three idols begin at about 0, 200 and 400 ms, and one more interval passes after the
        // last. After a skip the rest start without waiting.
        foreach (var item in items)
        {
            effects.Add(item.ShowPerformanceEffectCoefficientAsync(ct));
            if (!motivationAnimationSkipped) await Frames.Seconds(performanceEffectCoefficientIntervalMilliSec / 1000.0, ct);
        }
        if (!motivationAnimationSkipped) await effects.AllAsync();

        var idols = Context.ProduceUnit.Idols;
        if (idols.All(idol => Context.MotivationOf(idol) == Motivation.Max))
            idols[Loop.Random.Next(idols.Count)].Say(KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM03003_MOTIVATION_MAX);
        if (Context.SubContextRegistry.Find<IdolFriendshipContext>()!.TryGetIdolFriendshipPerformanceAvailable(out var pair))
            await items.Where(item => pair.Contains(item.Idol)).Select(item => item.ShowFriendshipIconAsync(ct)).AllAsync();
    }

    private async ValueTask AnnounceBondsAsync(CancellationToken ct)
    {
        // The highest level among all the player's stored bonds, or 0 without any; levels above it
        // are explained first.
        int highest = KvUserData.GetUserKizunas().FindHighestLevel()?.GetLevel() ?? 0;
        // Keeps bonds that the run has raised above the stored level, or above the minimum if none
        // is stored. Each counts only at the level it has reached: a bond stored at 2 and now at 4
        // appears in the notice for 4, and 3 gets none. Sorting before grouping brings the notices
        // out in ascending order.
        var levels =
            from bond in Context.SubContextRegistry.Find<IdolFriendshipContext>()!.ConvertToKizunaList()
            let stored = KvUserData.FindUserKizunaByIDs((int)bond.GetMstChara1()!.keyId, (int)bond.GetMstChara2()!.keyId)
            where bond.GetLevel() > (stored?.GetLevel() ?? KvDef.MinKizunaLevel)
            orderby bond.GetLevel()
            group WorkIdolFriendshipListDialog.SetOf(bond) by bond.GetLevel();
        foreach (var level in levels)
        {
            if (level.Key > highest) await ExplainAsync(level.Key, ct);
            KvDialogKizunaPerformanceReleaseNotification.SetInputParameter(
                new() { Level = level.Key, KizunaSets = [.. level], CloseSource = ClickSource });
            await NotifyAsync(KIZUNA_PERFORMANCE_RELEASE_NOTIFICATION, ct);
        }
    }

    private async ValueTask ExplainAsync(int bondLevel, CancellationToken ct)
    {
        // Switched off before the lookup, so auto mode ends even for a level without an
        // explanation, and it stays off for the notices that follow.
        autoModeFlag!.IsEnabled = false;
        if (idolFriendshipEventTypes.Find(set => set.level == bondLevel) is not { } explained) return;
        KvDialogImageDescription.SetEventType(explained.eventType, 0, true, null);
        await NotifyAsync(IMAGE_DESCRIPTION, ct);
    }

    /// <summary>A notice for each level that opens memories, and one for all voices. What the tables lack is left out.</summary>
    private async ValueTask AnnounceTrustAsync(CancellationToken ct)
    {
        var events = KvMasterManager.GetMasterData<KvMasterCharacterTrustEvent>().Values;
        var book = KvMasterManager.GetMasterData<KvMasterVoiceBookItem>().Values;
        // A character without stored trust counts as level 1. The join matches only the level
        // reached, so an idol going from 3 to 5 brings the events of 5 and not those of 4; a level
        // without events drops out.
        var levels =
            from trust in Context.ProduceUnit.Idols.Select(Context.SubContextRegistry.Find<IdolTrustContext>()!.Find)
            where trust.Level > (KvUserData.GetUserCharacter(trust.Idol.CharacterId)?.GetTrustLevel() ?? 1)
            join opened in events on (trust.Idol.CharacterId, trust.Level) equals (opened.characterId, opened.level)
            orderby trust.Level
            group opened by trust.Level;
        List<KvMasterVoiceBookItem> voices = [];
        foreach (var level in levels)
        {
            // The first event decides for the whole group, so a level is taken to hold one type.
            // Voices are gathered for a single notice after the loop, at most one book entry per
            // event; memories are announced at once.
            if (level.First().Type == KvMasterCharacterTrustEvent.EventType.Voice)
                voices.AddRange(level.SelectMany(opened => book.Where(voice => voice.eventId == opened.keyId).Take(1)));
            else if (level.First().Type == KvMasterCharacterTrustEvent.EventType.Drama)
            {
                KvDef.UpdateIdolMemoryNewBatch();
                KvDialogIdolMemoryReleaseNotification.SetInputParameter(
                    new(level.Key, level.Select(x => x.characterId), ClickSource, null));
                await NotifyAsync(IDOL_MEMORY_RELEASE_NOTIFICATION, ct);
            }
        }
        if (voices.Count == 0) return;
        KvDialogVoiceReleaseNotification.SetInputParameter(new(voices, ClickSource, null));
        await NotifyAsync(VOICE_RELEASE_NOTIFICATION, ct);
    }

    /// <summary>Ends when the dialog is gone.</summary>
    private static async ValueTask NotifyAsync(KvDialogDef.eDIALOGPATHTYPE dialog, CancellationToken ct)
    {
        // The caller must have set the dialog's input parameter before this request.
        KvUIManager.ReqDialog(dialog);
        await Frames.Until(() => !KvUIManager.IsDialogExistOnScreen(), ct);
    }

    private void OfferNext()
    {
        tapMark.Active = true;
        // Switch drops the previous timer at each change of auto mode: turning it off cancels the
        // countdown, and turning it on again starts the full delay anew.
        var unattended = autoModeFlag!.OnStateChangedAsObservable()
            .Select(isOn => isOn ? Observable.Timer(TimeSpan.FromSeconds(autoInputDelayTime)) : Observable.Never<Unit>()).Switch();
        // Take(1) lets either a tap or the timer move on, but not both; the subscription ends with
        // the screen.
        SkipSource.Merge(unattended).Take(1).Subscribe(_ => OnNext()).RegisterTo(Lifetime);
    }

    private void OnNext()
    {
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_004);
        inputButton.Enabled = tapMark.Active = false;
        inputParameter.OnNext(Context, autoModeFlag!);
    }
}
