/*
 * Runs the choice of the week's idol from the slide-in to the change of screen. SetUp fills the
 * items, starts the waits for calendar and feelings, and opens the choice to both tap and auto
 * mode; either goes through the item's SelectIdol, which calls SelectIdol here. That marks the
 * idol, assigns the others, and then goes on at once or through the cut-in, which MainUpdate
 * drives to its end. mbrState lets one choice through per entry.
 */
namespace Troupe.Client;

/// <summary>The week's first choice: whom the producer looks after. One in a special mood first tells what she wishes for.</summary>
public class KvScreenWorkGroupSelectIdol : KvScreenWorkGroupSelectBase
{
    public enum eSTATE { WAIT_SELECT_IDOL, ANIM_CUTIN, END }

    private const float c_AUTO_SECONDS = 2;

    [Set] public KvCenteredList idolList;
    [Set] public KvRequestingIdolCutIn cutIn;
    [Set] public KvCalendarIcon calendar;
    [Set] public KvButtonFast buttonTips;
    [Set] public KvScreenTutorialSelectIdol tutorialManager;
    public float waitTimeForCalendar = 0.5f, waitTimeForFeeling = 0.8f, waitTimeForInterval = 0.05f;

    private List<KvScreenWorkGroupSelectIdolItem> mbrIdolItems = [];
    /// <summary>
    /// Weeks last put on the calendar. It starts at 0, so the first entry sets the calendar up,
    /// while an entry with the same count leaves it alone.
    /// </summary>
    private int shownWeeks;
    private eSTATE mbrState = eSTATE.END;

    public override void Initialize()
    {
        base.Initialize();
        idolList.Create();
        mbrIdolItems = idolList.GetListItems().ConvertAll(item => item.Get<KvScreenWorkGroupSelectIdolItem>()!);
        foreach (var (index, item) in mbrIdolItems.Index()) item.Initialize(index, this);
        if (KvTutorialManager.IsInTutorial())
            tutorialManager.SetCenterIdolButton(mbrIdolItems[KvUserDeck.CenterPositionIndex].GetSelectButton());
        cutIn.Initialize();
        buttonTips.OnClickUp(OpenTips);
    }

    public override void SetUp()
    {
        base.SetUp();
        mbrState = eSTATE.WAIT_SELECT_IDOL;
        var pair = Host.GetKizunaModels().FindKizunaPerformance();
        foreach (var (index, item) in mbrIdolItems.Index())
        {
            item.SetUp(pair?.Contains(item.GetIdolModel()) == true);
            // With the default 0.05 the items start after 0, 0.05, 0.1 seconds and so on, one
            // behind the other.
            item.PlaySlideIn(index * waitTimeForInterval);
        }
        TurnCalendar(Host.GetQuestModel().GetRemainigWeeks());
        After(waitTimeForFeeling, PlayFeeling);
        RegisterAutoModeEvent(c_AUTO_SECONDS, () =>
        {
            KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
            // Goes through the item as a tap does, so TryTakeChoice guards both. The index fits
            // models and items alike, since Initialize gave item n the model n.
            mbrIdolItems[Host.GetLogic().CalcSelectIdolIndex(Host.GetIdolModels())].SelectIdol();
        });
    }

    /// <summary>Once for each week that has another before it.</summary>
    private void TurnCalendar(int weeks)
    {
        if (weeks == shownWeeks) return;
        shownWeeks = weeks;
        calendar.SetUp(weeks);
        if (Host.GetQuestModel().CalcWeekNumber() == 1) calendar.Show(weeks);
        else After(waitTimeForCalendar, calendar.Play);
    }

    public override void MainUpdate()
    {
        if (mbrState != eSTATE.ANIM_CUTIN) return;
        cutIn.MainUpdate();
        if (!cutIn.GetIsFinished()) return;
        cutIn.Object.Active = false;
        RequestNextScreen();
    }

    /// <summary>The others go to their works at once.</summary>
    public void SelectIdol(KvScreenWorkGroupSelectIdolItem pItem)
    {
        if (mbrState != eSTATE.WAIT_SELECT_IDOL) return;
        var idol = pItem.GetIdolModel();
        // A run that was left during the cut-in still has that choice in memory.
        foreach (var other in Host.GetIdolModels()) other.SetIsSelected(other == idol);
        // The flags above have to be set first, as they tell whom to leave out.
        Host.GetLogic().AssignIdolsToWorksWithoutSelected();
        Host.GetLogic().UpdateAssignInfo();
        if (idol.GetFeeling() != KvDef.eIDOL_FEELING.SPECIAL || idol.GetDesiredWorkModel() is null)
        {
            RequestNextScreen();
            return;
        }
        pItem.ShowFeelingColor();
        cutIn.Object.Active = true;
        cutIn.SetUp(idol);
        cutIn.Play();
        mbrState = eSTATE.ANIM_CUTIN;
    }

    public void RequestNextScreen()
    {
        // Set first, so that MainUpdate and SelectIdol do nothing more until the next SetUp.
        mbrState = eSTATE.END;
        Host.ChangeScreen(KvScreenWorkGroup.eSCREEN.SELECT_WORK);
    }

    private void PlayFeeling()
    {
        mbrIdolItems.ForEach(item => item.PlayFeeling());
        // One sound stands for all the idols: with one GOOD and one SPECIAL, Max gives SPECIAL and
        // the second cue plays. This needs the enum to rise from NORMAL over GOOD to SPECIAL.
        var best = Host.GetIdolModels().Max(idol => idol.GetFeeling());
        if (best == KvDef.eIDOL_FEELING.NORMAL) return;
        KvUIAudioPlayer.PlayAnimationSe(
            best == KvDef.eIDOL_FEELING.GOOD ? AnimationSeCueType.SE_ANI_HAPPY_01 : AnimationSeCueType.SE_ANI_HAPPY_02);
    }

    private static void OpenTips()
    {
        var param = Host.GetWorkParam();
        KvWorkAutoMode.DisableAuto();
        KvDialogImageDescription.Open(KvDescriptionSet.ConvertDiscriptionTypeToString(param.questType.GetDescriptionType()),
            param.IsEvent() ? param.eventId : 0);
    }
}
