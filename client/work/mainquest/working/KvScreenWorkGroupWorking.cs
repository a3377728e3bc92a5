/*
 * Steps a worked week through its states, one MainUpdate at a time. SetUp resets the week, lays
 * out the frames, sends the calls and starts the timers; it needs the chibis and pictures
 * requested by Initialize. When the loads are complete and the work is over or skipped, the gains
 * are acquired and the announcements scheduled. Then come a reward, at most one level-up, and END,
 * from which a tap or auto mode leaves the week. The chibis' own flags tell how far the
 * announcements have come.
 */
namespace Troupe.Client;

/// <summary>
/// The week being worked: the chibis in the pictures of their works, their grades, what was won, a level-up, and a tap to go on.
/// Taps hurry each step. Nothing is saved here, so a kill replays the week from the same choices.
/// </summary>
public partial class KvScreenWorkGroupWorking : KvScreenWorkGroupAutoBase
{
    public enum eSTATE
    {
        WORKING, ANNOUNCE_RESULTS, WAIT_ANNOUNCE_RESULTS, ACQUIRE_ITEM, ACQUIRE_IDOL, CHECK_LEVEL_UP, LEVEL_UP_TRUST, LEVEL_UP_KIZUNA, END,
    }

    /// <summary>How the results are announced.</summary>
    public enum eSKIP { ONE_BY_ONE, EACH_FRAME, ALL }

    private const float c_AUTO_LEAVE_SECONDS = 1;

    /// <summary>The first two quarters share a side, opposite the second half. Frames and chibis share their origin.</summary>
    [Set] public List<KvWorkFrame> workFramesQuarter = [], workFramesHalf = [];
    [Set] public KvWorkFrame workFrameFull;
    [Set] public List<KvChibiCharaWorking> chibiCharas = [];
    [Set] public KvLevelUpTrust levelUpTrust;
    [Set] public KvLevelUpKizuna levelUpKizuna;
    [Set] public SceneObject tapMark;
    /// <summary>When the work's time is over, and when the player skips the announcements.</summary>
    public eSKIP skipModeBefore = eSKIP.ALL, skipModeAfter = eSKIP.ALL;
    public float timeHighlightSelectedIdol = 0.5f, timeWork = 3, timeAnnounceResults = 12, timeSkipInterval = 0.25f;

    /// <summary>Pictures and the server's answers; the results wait for them.</summary>
    private readonly KvWorkPartAsyncLoadHelper mbrAsyncLoadHelper = new();
    private List<Sprite?> mbrWorkSpritesFull = [], mbrWorkSpritesHalf = [], mbrWorkSpritesQuarter = [];
    /// <summary>The chibis of each frame that is shown.</summary>
    private List<List<KvChibiCharaWorking>> mbrGroups = [];
    /// <summary>
    /// By idol index, the motivations from before the gains; AnnounceTurn subtracts them to find
    /// who gained most.
    /// </summary>
    private int[] mbrPrevMotivations = [];
    private KvWorkPartIdolModel? mbrLevelUppedIdolModel;
    private KvWorkPartKizunaModel? mbrLevelUppedKizunaModel;
    private eSTATE mbrState = eSTATE.END;
    private bool mbrFinishedWork;
    private float mbrRemainingTimeForNextSkip;

    public eSTATE GetState() => mbrState;

    public override void Initialize()
    {
        base.Initialize();
        // A chibi's position in the list becomes her idol's index, and LayOut relies on this to
        // find the chibi of an idol.
        foreach (var (index, chibi) in chibiCharas.Index()) chibi.Initialize(index);
        foreach (var performance in new KvLevelUpPerformance[] { levelUpTrust, levelUpKizuna })
        {
            performance.Initialize();
            performance.SetOnPopUpEnd(() => chibiCharas.ForEach(chibi => chibi.Hide()));
            performance.SetOnPopDownEnter(() => chibiCharas.ForEach(chibi => chibi.Show()));
        }
        itemDrop.Initialize();
        // Each list keeps the order of the work models, so LayOut can pick a picture by the work's
        // index.
        RequestPictures(work => work.imagePath, sprites => mbrWorkSpritesFull = sprites);
        RequestPictures(work => work.imageMPath, sprites => mbrWorkSpritesHalf = sprites);
        RequestPictures(work => work.imageSPath, sprites => mbrWorkSpritesQuarter = sprites);

        // With the screen's own loads: a resumed run may open on this sub-screen.
        static void RequestPictures(Func<KvMasterQuestWork, string> path, Action<List<Sprite?>> keep) => KvSpriteManager.RequestSprites(
            [.. Host.GetWorkModels().Select(work => path(work.GetMstWork()))],
            Host.GetAsyncLoadHelper().Register(keep), KvScreenWorkGroup.c_SCREEN_NAME);
    }

    public override void SetUp()
    {
        mbrState = eSTATE.WORKING;
        mbrFinishedWork = false;
        mbrLevelUppedIdolModel = null;
        mbrLevelUppedKizunaModel = null;
        // Must be taken before AcquireGains, or each gain would come out as zero.
        mbrPrevMotivations = Array.ConvertAll(Host.GetIdolModels(), idol => idol.GetMotivation().Get(false));
        tapMark.Active = false;
        LayOut();
        levelUpTrust.SetUp();
        levelUpKizuna.SetUp();
        itemDrop.SetUp();
        idolScout.SetUp();
        // Asked as the work begins, so the answer can arrive while the chibis are working instead
        // of holding up the results afterwards.
        if (Host.GetQuestModel().IsReservedWeek()) RequestWorkUpdate();
        if (IsStageDue) RequestChallengeStage();

        // Has to follow LayOut, whose SetUp of each chibi stops her motion.
        chibiCharas.ForEach(chibi => chibi.HighlightSelectedIdol());
        // With the default times the chibis start working after 0.5 seconds and the work is over
        // after 3.5. An earlier tap leads to Announce, whose StopWaits keeps a late StartWork from
        // replacing a result motion.
        After(timeHighlightSelectedIdol, () => chibiCharas.ForEach(chibi => chibi.StartWork()));
        After(timeHighlightSelectedIdol + timeWork, () => mbrFinishedWork = true);
    }

    private void LayOut()
    {
        foreach (var frame in workFramesQuarter.Concat(workFramesHalf).Append(workFrameFull)) frame.Object.Active = false;
        var works = Host.GetLogic().SortWorkIndex();
        // Frames and sorted works are paired by position. With three works the first two get the
        // quarters that share a side, and the third gets the second half.
        var frames = works.Count switch
        {
            1 => [workFrameFull],
            2 => workFramesHalf,
            3 => [workFramesQuarter[0], workFramesQuarter[1], workFramesHalf[1]],
            _ => workFramesQuarter,
        };
        // In the order of the works, so that each group meets its frame below; the announcements
        // take their turns in the same order.
        mbrGroups = works.ConvertAll(work => Host.GetLogic().GetAssignInfo()[work].ConvertAll(idol => chibiCharas[idol.GetIndex()]));
        chibiCharas.ForEach(chibi => chibi.SetUp());
        foreach (var (frame, work, group) in frames.Zip(works, mbrGroups))
        {
            // The frame decides the size of the picture, the work's index which one. A missing
            // entry gives null, which the frame accepts.
            var pictures = frame == workFrameFull ? mbrWorkSpritesFull
                : workFramesHalf.Contains(frame) ? mbrWorkSpritesHalf : mbrWorkSpritesQuarter;
            frame.Object.Active = true;
            frame.SetUp(Host.GetWorkModel(work), pictures.ElementAtOrDefault(work), group);
        }
    }

    public override bool OnBackKeyPressed() => false;

    public override void MainUpdate()
    {
        mbrRemainingTimeForNextSkip -= Time.Delta;
        foreach (var chibi in chibiCharas) chibi.MainUpdate();
        // An open dialog holds the states, while the chibis and the skip interval above go on.
        if (KvUIManager.IsDialogExistOnScreen()) return;
        switch (mbrState)
        {
            // The loads are checked before Skips, so a tap during loading is not used up.
            case eSTATE.WORKING when mbrAsyncLoadHelper.CheckIsCompleted() && (Skips() || mbrFinishedWork):
                // Goes before Announce, which compares the motivations after the gains with those
                // before.
                AcquireGains();
                Announce(skipModeBefore);
                mbrState = eSTATE.ANNOUNCE_RESULTS;
                break;
            // Stands before the skip case, so no tap is spent once all have begun. With eSKIP.ALL
            // that is so by the next frame.
            case eSTATE.ANNOUNCE_RESULTS when chibiCharas.TrueForAll(chibi => chibi.GetHasStartedAnnounced()):
                mbrState = eSTATE.WAIT_ANNOUNCE_RESULTS;
                break;
            case eSTATE.ANNOUNCE_RESULTS when Skips(): Announce(skipModeAfter); break;
            // A tap goes on to the reward even if some stamps are still playing.
            case eSTATE.WAIT_ANNOUNCE_RESULTS when Skips() || chibiCharas.TrueForAll(chibi => chibi.GetHasFinishedAnnounced()):
                mbrState = PlayReward();
                break;
            case eSTATE.ACQUIRE_ITEM: UpdateReward(itemDrop); break;
            case eSTATE.ACQUIRE_IDOL: UpdateReward(idolScout); break;
            case eSTATE.CHECK_LEVEL_UP: CheckLevelUp(); break;
            case eSTATE.LEVEL_UP_TRUST: UpdateLevelUp(levelUpTrust); break;
            case eSTATE.LEVEL_UP_KIZUNA: UpdateLevelUp(levelUpKizuna); break;
            case eSTATE.END when KvDef.CheckIsScreenTouched(): LeaveWeek(); break;
        }
    }

    /// <summary>A tap that does not follow too closely on the last step; it is used up.</summary>
    private bool Skips()
    {
        // The interval is checked first. At the default 0.25 seconds, a tap 0.1 seconds after the
        // last step is ignored.
        if (mbrRemainingTimeForNextSkip > 0 || !KvDef.CheckIsScreenTouched()) return false;
        mbrRemainingTimeForNextSkip = timeSkipInterval;
        return true;
    }

    private void AcquireGains()
    {
        foreach (var idol in Host.GetIdolModels())
        {
            idol.AcquireMotivation();
            // If several idols reach a new level, the last in order is the one shown.
            if (idol.AcquireTrustExp()) mbrLevelUppedIdolModel = idol;
        }
        // Only the first bond with something to gain acquires it. Without one, gaining is null, no
        // level-up is noted, and the logic is told null.
        var gaining = Array.Find(Host.GetKizunaModels().GetKizunas(), bond => bond.GetAcquireKizunaExpNext() > 0);
        if (gaining?.AcquireKizunaExp() == true) mbrLevelUppedKizunaModel = gaining;
        Host.GetLogic().UpdateKizunaPerformance(gaining);
    }

    /// <summary>Schedules all who have not begun, in turns. Of each turn only the one who gains most is heard.</summary>
    private void Announce(eSKIP eMode)
    {
        // Drops the turns still waiting, since those who have not begun are scheduled anew below.
        StopWaits();
        IEnumerable<IEnumerable<KvChibiCharaWorking>> turns = eMode switch
        {
            eSKIP.ONE_BY_ONE => mbrGroups.SelectMany(group => group).Chunk(1),
            eSKIP.EACH_FRAME => mbrGroups,
            _ => [chibiCharas],
        };
        // Turns with nobody left fall out before they are numbered, so after a skip the next one
        // due begins at once instead of keeping her old delay.
        var due = turns.Select(turn => turn.Where(chibi => !chibi.GetHasStartedAnnounced()).ToList()).Where(turn => turn.Count > 0);
        foreach (var (index, turn) in due.Index())
        {
            // The delay is divided by the number of chibis, not of turns. With 12 seconds and five
            // chibis, turns start at 0, 2.4, 4.8, 7.2 and 9.6 seconds; three frames would start at
            // 0, 2.4 and 4.8.
            if (index == 0) AnnounceTurn(turn);
            else After(timeAnnounceResults * index / chibiCharas.Count, () => AnnounceTurn(turn));
        }
    }

    private void AnnounceTurn(List<KvChibiCharaWorking> turn)
    {
        // MaxBy keeps the first of equals, so on the reversed turn a tie goes to whoever stands
        // last: of gains 5, 8 and 8 the third is heard.
        var loudest = Enumerable.Reverse(turn).Select(chibi => chibi.GetIdolModel())
            .MaxBy(idol => idol.GetMotivation().Get(false) - mbrPrevMotivations[idol.GetIndex()]);
        foreach (var chibi in turn) chibi.AnnounceResultIfNotYet(chibi.GetIdolModel() == loudest);
        // Each turn restarts the interval, also one begun by a timer, so a tap just after it does
        // not skip further.
        mbrRemainingTimeForNextSkip = timeSkipInterval;
    }

    private void CheckLevelUp()
    {
        // Trust is looked at first, and either performance ends in OfferNextWeek, so a week shows
        // one level-up at most.
        if (mbrLevelUppedIdolModel is not null)
        {
            levelUpTrust.Play(mbrLevelUppedIdolModel);
            mbrState = eSTATE.LEVEL_UP_TRUST;
        }
        else if (mbrLevelUppedKizunaModel is not null)
        {
            levelUpKizuna.Play(mbrLevelUppedKizunaModel);
            mbrState = eSTATE.LEVEL_UP_KIZUNA;
        }
        else OfferNextWeek();
    }

    private void UpdateLevelUp(KvLevelUpPerformance performance)
    {
        performance.MainUpdate();
        if (!performance.GetIsFinished()) return;
        performance.Object.Active = false;
        OfferNextWeek();
    }

    private void OfferNextWeek()
    {
        mbrState = eSTATE.END;
        tapMark.Active = true;
        // In auto mode the week is left after a second without a tap.
        RegisterAutoModeEvent(c_AUTO_LEAVE_SECONDS, LeaveWeek);
    }

    private void LeaveWeek()
    {
        // A tap and the auto mode event can both arrive here; only the one that takes the choice
        // goes on, so the week is not finished twice.
        if (!TryTakeChoice()) return;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_004);
        // The stage's answer is there by now: SetUp requested it, and WORKING was not left before
        // it came.
        if (IsStageDue) Host.StartChallengeStage(Host.GetQuestModel().GetResponseChallengeStageMarathon()!.user, true);
        else Host.FinishWeek();
    }
}
