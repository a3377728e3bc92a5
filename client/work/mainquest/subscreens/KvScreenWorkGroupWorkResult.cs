/*
 * Plays the end of a work run as a state machine that MainUpdate advances by at most one step a
 * frame. SetUp puts it at START; from there the gauges rise, the badges follow, the icons of a
 * performing pair appear, and then bond and trust levels are counted up one by one, with a dialog
 * where a level has something to tell. The items do the moving and report when they are done,
 * while the changes of state are decided here. OfferNextScreen ends the sequence, and its button
 * and its timer both leave through RequestNextScreen.
 */
namespace Troupe.Client;

/// <summary>
/// After the last week: what the motivations mean for the live, then a notice for each level of bond and of trust that was reached,
/// then the way on. A tap finishes what is still moving.
/// </summary>
public class KvScreenWorkGroupWorkResult : KvScreenWorkGroupAutoBase
{
    public enum eSTATE { START, MOTIVATION, PERFORMANCE, KIZUNA_ICON, KIZUNA, TRUST, END }

    private const float c_AUTO_LEAVE_SECONDS = 2, c_AUTO_CLOSE_SECONDS = 3;

    [Set] public SceneObject transformHeaderParent, tapMark;
    [Set] public Text textDeckName;
    [Set] public KvWorkAutoMode autoModeButton;
    [Set] public KvCenteredList idolList;
    [Set] public KvButtonFast buttonToNextScreen;
    /// <summary>The levels of bond that are explained when a player first reaches them.</summary>
    public List<KvLvAndEventTypeSet> kizunaLvAndEventTypes = [];
    /// <summary>Over how long the badges are spread.</summary>
    public float timePerformanceUp = 1;

    private List<KvScreenWorkGroupWorkResultItem> mbrIdolItems = [];
    private eSTATE mbrState = eSTATE.END;
    private int mbrKizunaLevelTarget, mbrKizunaLevelHighest, mbrTrustLevelTarget;
    private bool mbrHasToldVoices;

    /// <summary>Only the most motivated is heard when all move at once; of equals the last.</summary>
    private KvScreenWorkGroupWorkResultItem Loudest =>
        mbrIdolItems[Enumerable.Reverse(Host.GetIdolModels()).MaxBy(idol => idol.GetMotivation().Get(false))!.GetIndex()];

    /// <summary>
    /// The interval ticks every 3 seconds whatever the mode, and the flag is read at each tick, so
    /// turning auto mode on while a dialog is open takes effect at the next tick.
    /// </summary>
    public static Observable<Unit> GetAutoCloseDialogStream() =>
        Observable.Interval(TimeSpan.FromSeconds(c_AUTO_CLOSE_SECONDS)).Where(_ => KvWorkAutoMode.IsAuto);

    public override void Initialize()
    {
        base.Initialize();
        mbrKizunaLevelHighest = KvUserData.GetUserKizunas().FindHighestLevel()?.GetLevel() ?? KvDef.MinKizunaLevel;
        idolList.Create();
        // Item and idol are matched by position: Loudest and PlayKizunaEffect look items up by the
        // idol's GetIndex, so reordering this list would move the effects to the wrong idols.
        mbrIdolItems = idolList.GetListItems().ConvertAll(item => item.Get<KvScreenWorkGroupWorkResultItem>()!);
        foreach (var (index, item) in mbrIdolItems.Index()) item.Initialize(index);
        textDeckName.Content = Text.Plain(Host.GetUserDeck().name);
        buttonToNextScreen.OnClickUp(RequestNextScreen);
        autoModeButton.Object.Active = Host.GetWorkParam().IsMarathon();
        KvUIScreenTitle.Load(transformHeaderParent, KvLocalizeCode.c_WORK__WORK_RESULT, null, KvDef.eSCREEN_TITLE_TYPE.STANDARD)
            .SetBackButtonActive(false);
    }

    public override void SetUp()
    {
        mbrIdolItems.ForEach(item => item.SetUp());
        mbrState = eSTATE.START;
        mbrKizunaLevelTarget = 1;
        mbrTrustLevelTarget = 1;
        mbrHasToldVoices = false;
        buttonToNextScreen.Object.Active = false;
        // The flag is shared by the whole game and may still be on from elsewhere. Without a
        // visible switch the player could not turn it off here, so it is cleared.
        if (!autoModeButton.Object.Active) KvWorkAutoMode.DisableAuto();
    }

    public override bool OnBackKeyPressed() => false;

    public override void MainUpdate()
    {
        foreach (var item in mbrIdolItems) item.MainUpdate();
        // The items above keep moving under a dialog, but no state advances. This also makes the
        // notices queue: the next level is not examined until the last dialog is gone.
        if (KvUIManager.IsDialogExistOnScreen()) return;
        bool isTapped = KvDef.CheckIsScreenTouched();
        switch (mbrState)
        {
            case eSTATE.START:
                mbrIdolItems.ForEach(item => item.PlayMotivaionUp(item == Loudest));
                mbrState = eSTATE.MOTIVATION;
                break;
            // Tested before the finished gauges, so a tap wins if both hold in one frame. It jumps
            // over PERFORMANCE and KIZUNA_ICON; KIZUNA still waits for the badges and icons
            // started here, because IsAtRest covers them.
            case eSTATE.MOTIVATION when isTapped:
                FinishMotivationAndPerformanceUp();
                PlayKizunaEffect();
                PlayMaxVoice();
                mbrState = eSTATE.KIZUNA;
                break;
            case eSTATE.MOTIVATION when mbrIdolItems.TrueForAll(item => item.GetHasFinishedMotivationUp()):
                // With 4 items and timePerformanceUp at 1, the badges start after 0, 0.25, 0.5 and
                // 0.75 seconds.
                foreach (var (index, item) in mbrIdolItems.Index())
                    After(timePerformanceUp * index / mbrIdolItems.Count, () => item.PlayPerformanceUp(true));
                PlayMaxVoice();
                mbrState = eSTATE.PERFORMANCE;
                break;
            case eSTATE.PERFORMANCE when isTapped || mbrIdolItems.TrueForAll(item => item.GetHasFinishedPerformanceUp()):
                if (isTapped) FinishMotivationAndPerformanceUp();
                mbrState = PlayKizunaEffect() ? eSTATE.KIZUNA_ICON : eSTATE.KIZUNA;
                break;
            case eSTATE.KIZUNA_ICON when isTapped: mbrState = eSTATE.KIZUNA; break;
            case eSTATE.KIZUNA when mbrIdolItems.TrueForAll(item => item.IsAtRest()):
                // The notices would speak of what a new player has not seen yet.
                if (KvTutorialManager.IsInTutorial()) OfferNextScreen();
                else ExamineKizunaLevel();
                break;
            case eSTATE.TRUST: ExamineTrustLevel(); break;
        }
        tapMark.Active = mbrState == eSTATE.KIZUNA_ICON;
    }

    public void RequestNextScreen()
    {
        if (TryTakeChoice()) Host.ChangeScreen(KvScreenWorkGroup.eSCREEN.END);
    }

    private void FinishMotivationAndPerformanceUp()
    {
        // Badges still waiting from PERFORMANCE are dropped first. Otherwise a wait would later
        // start a badge that the loop below has already started.
        StopWaits();
        KvUIAudioPlayer.StopSe(0);
        foreach (var item in mbrIdolItems)
        {
            item.FinishMotivationUp();
            if (!item.GetHasStartedPerformanceUp()) item.PlayPerformanceUp(item == Loudest);
        }
    }

    /// <returns>There is a pair that will perform.</returns>
    private bool PlayKizunaEffect()
    {
        if (Host.GetKizunaModels().FindKizunaPerformance() is not { } pair) return false;
        mbrIdolItems[pair.GetIdolModel1().GetIndex()].PlayKizunaIcon();
        mbrIdolItems[pair.GetIdolModel2().GetIndex()].PlayKizunaIcon();
        KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.SE_ANI_KIZUNA_ICON);
        return true;
    }

    private static void PlayMaxVoice()
    {
        if (!Host.GetIdolModels().All(idol => idol.GetMotivation().IsMax())) return;
        // The id is drawn once and captured, so the voice that is loaded and the one that is
        // played belong to the same idol.
        int id = (int)Host.GetLogic().DrawRandomIdol().GetMstChara().keyId;
        KvUIAudioPlayer.RequestSystemVoice(id,
            () => KvUIAudioPlayer.PlaySystemVoice(id, KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM03003_MOTIVATION_MAX, false),
            KvScreenWorkGroup.c_SCREEN_NAME);
    }

    // ---- the notices: one level in each frame without a dialog --------------------------------------------

    private void ExamineKizunaLevel()
    {
        var bonds = Host.GetKizunaModels().GetKizunas();
        int level = mbrKizunaLevelTarget;
        // A level nobody rose to is passed over without a dialog. Once no bond lies above it,
        // trust is next; with no bonds at all that happens at level 1.
        if (!bonds.Any(bond => bond.GetIsLevelUpped() && bond.GetUserKizuna().GetLevel() == level))
        {
            mbrKizunaLevelTarget++;
            if (bonds.All(bond => bond.GetUserKizuna().GetLevel() <= level)) mbrState = eSTATE.TRUST;
        }
        else if (level > mbrKizunaLevelHighest && kizunaLvAndEventTypes.Find(set => set.level == level) is { } explained)
        {
            // The target stays where it is, so this level is examined again after the explanation.
            // With the highest at 3 and a bond risen to 4, the explanation opens and the highest
            // becomes 4; the next frame without a dialog takes the branch below and gives the
            // notice for 4.
            mbrKizunaLevelHighest++;
            KvWorkAutoMode.DisableAuto();
            KvDialogImageDescription.Open(explained.eventType, 0);
        }
        else
        {
            KvDialogWorkGroupKizunaLevelUp.SetKizunaLevel(mbrKizunaLevelTarget++);
            KvDialogWorkGroupKizunaLevelUp.SetCloseSource(GetAutoCloseDialogStream());
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.WORK_KIZUNA_LEVEL_UP);
        }
    }

    private void ExamineTrustLevel()
    {
        var idols = Host.GetIdolModels();
        // Each call uses up one level, whether or not it opens anything. If one idol rose to 4
        // with a Drama event and nobody is higher, calls 1 to 3 pass, call 4 opens the notice, and
        // call 5 finds 5 above the highest and offers the way on.
        int level = mbrTrustLevelTarget++;
        int highest = idols.Max(idol => idol.GetUserCharacter().GetTrustLevel());
        var risen = Array.Find(idols, idol => idol.GetIsTrustLevelUpped() && idol.GetUserCharacter().GetTrustLevel() == level);
        switch (risen?.GetUserCharacter().FindTrustEvent(level)?.Type)
        {
            case KvMasterCharacterTrustEvent.EventType.Drama:
                KvDialogWorkGroupTrustLevelUp.SetTrustLevel(level);
                KvDialogWorkGroupTrustLevelUp.SetCloseSource(GetAutoCloseDialogStream());
                KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.WORK_TRUST_LEVEL_UP);
                break;
            // The first notice tells of the voices of all levels; a memory further up still gets its own.
            case KvMasterCharacterTrustEvent.EventType.Voice when !mbrHasToldVoices:
                mbrHasToldVoices = true;
                AnnounceVoices(level);
                break;
            // Null also stands for a level nobody rose to or one without an event, so the
            // comparison is needed to tell a gap from the end.
            case null when level > highest: OfferNextScreen(); break;
        }
    }

    /// <summary>One notice for the voices of all levels from this one on.</summary>
    private static void AnnounceVoices(int sFromLevel)
    {
        var book = KvMasterManager.GetMasterData<KvMasterVoiceBookItem>().Values;
        // An idol who went from 2 to 4 gives levels 3 and 4 when sFromLevel is 3, but only 4 when
        // it is 4. Events without a row in the voice book are left out, and voices of equal level
        // keep the order of the idols.
        List<KvMasterVoiceBookItem> voices =
        [
            .. from idol in Host.GetIdolModels()
               where idol.GetIsTrustLevelUpped()
               let before = idol.GetUserCard().GetUserCharacter()!.GetTrustLevel()
               from level in Enumerable.Range(1, idol.GetUserCharacter().GetTrustLevel())
               where level >= sFromLevel && level > before
               let voice = idol.GetUserCharacter().FindTrustEvent(level) is { } opened
                   ? book.FirstOrDefault(x => x.eventId == opened.keyId) : null
               where voice is not null
               orderby level
               select voice,
        ];
        if (voices.Count == 0) return;
        KvDialogVoiceReleaseNotification.SetInputParameter(new(voices, GetAutoCloseDialogStream(), KvCallbackStack.EmptyCallback));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.VOICE_RELEASE_NOTIFICATION);
    }

    private void OfferNextScreen()
    {
        // END matches no case in MainUpdate, so this runs once for each SetUp and the timer is
        // registered once.
        mbrState = eSTATE.END;
        buttonToNextScreen.Object.Active = true;
        buttonToNextScreen.SetEnabled(true);
        RegisterAutoModeEvent(c_AUTO_LEAVE_SECONDS, () =>
        {
            KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_004);
            RequestNextScreen();
        });
    }
}
