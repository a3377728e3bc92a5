/*
 * Offers the ways into producing: the main story, the current event and the last one, with an
 * event's phase and any AP campaign. OnStarted sets up everything from what
 * KvScreenProduceSelectGroup has loaded, so it needs the group with its events and interrupted run
 * known. Later frames refresh only the campaign balloon. The main button goes through the group's
 * GiveUpEvent, which calls back at once or after the player's consent; event buttons go straight
 * to their screens.
 */
using System.Globalization;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The first page: the main story, the event that runs and the one before, and the word of an AP campaign.</summary>
public class KvScreenProduceSelect : Component
{
    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvButtonFast mainStoryButton, eventStoryButton, subEventStoryButton;
    [Set] public SceneObject mainProgressImage, eventProgressImage, collectingTextImage, resultTextImage, bannerTextBgObject;
    [Set] public Image buttonImage, bannerImage;
    [Set] public Text mainAPTermText, mainAPLabelText, termLabelText, termText;
    [Set] public KvScreenTutorialProduceSelect tutorialManager;

    /// <summary>A run of the main quest was interrupted.</summary>
    private bool isProduceMain;

    private static KvScreenProduceSelectGroup Group => KvScreenProduceSelectGroup.I!;

    protected override void OnStarted()
    {
        // Assigned rather than added, so it replaces whatever handler was there.
        switchListItem.OnSwitchInStart = SetAPCampaignBalloon;
        mainStoryButton.OnClickUp(CbMainStory);
        // IsWorkInProgress is true for an event's run too, so that case is taken out. The value is
        // read once and decides the mark, the balloon and the target of GoToMain.
        isProduceMain = Group.IsWorkInProgress() && !Group.IsEventWorkInProgress();
        mainProgressImage.Active = isProduceMain;
        SetAPCampaignBalloon();
        // The time is taken once: an event that changes phase while the page is open keeps its
        // labels until the page starts again.
        if (Group.currentEventData is { } current) ShowCurrentEvent(current, KvDef.GetCurrentClientTime());
        else eventStoryButton.interactable = false;
        if (Group.lastEventData is { } last) ShowLastEvent(last, KvDef.GetCurrentClientTime());
        KvScreenProduceSelectGroup.PlayBgm(this);
        tutorialManager.TutorialCheck();
    }

    protected override void OnFrame()
    {
        var campaigns = KvAPICacheData.GetQuestCoefficientsCache();
        // The tutorial does not load the campaigns, so they are not polled during it.
        if (KvTutorialManager.IsInTutorial() || !campaigns.NeedToUpdate()) return;
        campaigns.ResetData();
        SetAPCampaignBalloon();
    }

    /// <summary>Into the interrupted run, or on to the chapters.</summary>
    public void GoToMain()
    {
        // An interrupted main run is resumed without passing the chapter page.
        if (isProduceMain) KvUIManager.ReqScreen(eSCREENPATHTYPE.WORK);
        else Group.SwitchScreen(KvScreenProduceSelectGroup.eSCREEN_INDEX.STORY_SELECT);
    }

    public static void GoToEvent(eEVENT_TYPE eventType, int eventId)
    {
        if (eventType == eEVENT_TYPE.CYCLE) return;
        // The board game is not looked up in the event container, so its id is not made the
        // current one. For the others the id is set before the screen is requested.
        if (eventType != eEVENT_TYPE.BIRTHDAY_SUGOROKU) KvEventContainer.I.CurrentEventId = eventId;
        KvUIManager.ReqScreen(eventType switch
        {
            eEVENT_TYPE.MARATHON => eSCREENPATHTYPE.MARATHON_TOP,
            eEVENT_TYPE.MARATHON_DRAMA_ON_STAGE => eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP,
            _ => eSCREENPATHTYPE.BIRTHDAY_SUGOROKU_TOP,
        }, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
    }

    public void SetAPCampaignBalloon()
    {
        var campaigns = KvAPICacheData.GetQuestCoefficientsCache();
        // An interrupted main run hides the balloon, because the button then resumes that run
        // instead of starting a new one.
        bool isOn = !KvTutorialManager.IsInTutorial() && !isProduceMain && campaigns.IsCoefficientCurrentlyAvailable();
        // The parent is switched, so label and term vanish together; their old texts stay until
        // the balloon is shown again.
        mainAPTermText.Object.Parent!.Active = isOn;
        if (!isOn) return;
        mainAPTermText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__EXPIRATION_DATE_FORMAT, campaigns.GetCurrentEndAtString());
        mainAPLabelText.Content = $"{KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__STAMINA_COST)} {campaigns.GetCurrentFractionString()}";
    }

    public void SetTermText(long lStartAt, long lEndAt) => termText.Content = $"{DayOf(lStartAt)}〜{DayOf(lEndAt)}";

    /// <summary>
    /// The invariant culture keeps the slash, which other cultures may replace by their own
    /// separator. A term from 5 to 12 March reads 03/05〜03/12.
    /// </summary>
    private static string DayOf(long time) => KvDef.ConvertUnixTimeToLocalTime(time).ToString("MM/dd", CultureInfo.InvariantCulture);

    private void ShowCurrentEvent(KvScreenProduceSelectEventData shown, long now)
    {
        eventStoryButton.OnClickUp(() => GoToEvent(shown.eventType, shown.eventId));
        buttonImage.Sprite = shown.bannerSprite;
        buttonImage.Object.Active = termText.Object.Parent!.Active = true;
        // Without a registry record the event's own times count. With playableEndAt 100 and
        // closeAt 200, a time of 150 shows the editable term, which still begins at openAt.
        if (shown.Record is not { } record)
        {
            if (now < shown.playableEndAt) ShowTerm(KvLocalizeCode.c_PRODUCE__EVENT_TERM, shown.openAt, shown.playableEndAt);
            else if (now < shown.closeAt) ShowTerm(KvLocalizeCode.c_PRODUCE__EDITABLE_TERM, shown.openAt, shown.closeAt);
            return;
        }
        eventProgressImage.Active = now < record.endAt && Group.IsEventWorkInProgress();
        // Each phase excludes its end. With ends at 100, 200 and 300, the time 100 already shows
        // the collecting term 100 to 200, and 200 the result term 200 to 300. From 300 on no label
        // is written.
        if (now < record.endAt) ShowTerm(KvLocalizeCode.c_PRODUCE__EVENT_TERM, record.startAt, record.endAt);
        else if (now < record.collectingEndAt) ShowTerm(KvLocalizeCode.c_PRODUCE__COLLECTING_TERM, record.endAt, record.collectingEndAt);
        else if (now < record.openCloseEndAt)
            ShowTerm(KvLocalizeCode.c_PRODUCE__RESULT_TERM, record.collectingEndAt, record.openCloseEndAt);

        void ShowTerm(string code, long start, long end)
        {
            termLabelText.Content = KvLocalizeManager.Format(code);
            SetTermText(start, end);
        }
    }

    private void ShowLastEvent(KvScreenProduceSelectEventData shown, long now)
    {
        subEventStoryButton.OnClickUp(() => GoToEvent(shown.eventType, shown.eventId));
        subEventStoryButton.Object.Active = true;
        bannerImage.Sprite = shown.bannerSprite;
        var record = shown.Record;
        bannerTextBgObject.Active = record is not null;
        // With a null record the first comparison is false, so the second, which reads the record
        // directly, is not reached.
        collectingTextImage.Active = record?.endAt <= now && now < record.collectingEndAt;
        resultTextImage.Active = record?.collectingEndAt <= now && now < record.openCloseEndAt;
    }

    /// <summary>An event's run has to be given up first.</summary>
    private void CbMainStory() => Group.GiveUpEvent(() =>
    {
        // The mark was set only at the start, so it is cleared by hand once the event's run is
        // gone.
        eventProgressImage.Active = false;
        // After an event's run isProduceMain is false, so this leads to the chapters; with a main
        // run it resumes that run.
        GoToMain();
    });
}
