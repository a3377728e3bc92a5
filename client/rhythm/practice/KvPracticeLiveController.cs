/*
 * Leads through the lessons of the practice song by watching its time in OnFrame. For each lesson
 * it opens the guide at fDemoInTime, shows the clear sign once, and offers the retry after
 * fDemoOutTime. Both dialogs pause the song through the presenter, and their buttons resume it.
 * Retry goes back to the start of the same lesson, and going on moves m_sDemoDataListIndex to the
 * next.
 */
using System.Text.RegularExpressions;

namespace Troupe.Client;

/// <summary>Stops the practice song before each lesson to explain it, and after it to offer it once more.</summary>
public partial class KvPracticeLiveController : Component
{
    private const string c_CARD_DEMO = "tutorial_in_demo_card_select";
    /// <summary>
    /// An index from zero, so the third entry of pDemoDataList.
    /// </summary>
    private const int c_LESSON_OF_PERFORMANCE = 2;
    private const float c_RETRY_LEAD = 0.3f, c_NEXT_LEAD = 0.1f;

    [Set] public SceneObject pDemoDialog, pRetryDialog, pDemoObjectSetNode;
    [Set] public KvButtonFast pDemoDialogPrevButton, pDemoDialogNextButton, pDemoDialogSkipButton, pRetryButton, pGoNextButton;
    [Set] public Text pDemoTextGuide, pDemoTextGuideNum, pRetryDialogText;
    public List<KvPracticeLiveDemoData> pDemoDataList = [];

    /// <summary>What the last lesson says at its end.</summary>
    public string pFinalTextString = "";

    /// <summary>Who has performed in the lesson before, and so cannot again.</summary>
    private List<int> m_pPrevSelectedCardIdList = [];
    private int m_sDemoDataListIndex;

    public static KvPracticeLiveController? I { get; private set; }

    private static ZrRhythmViewPresenter Presenter => ZrRhythmViewPresenter.I!;

    private static ZethRhythmModel Model => ZethRhythmManager.I!.pTheModel;

    /// <summary>
    /// Valid only while the index is below the count; after the last lesson it would throw.
    /// </summary>
    private KvPracticeLiveDemoData Lesson => pDemoDataList[m_sDemoDataListIndex];

    /// <summary>The song stands still meanwhile.</summary>
    public static bool IsDialogOpen() => I != null && (I.pDemoDialog.Active || I.pRetryDialog.Active);

    protected override void OnCreated()
    {
        I = this;
        pDemoDialogPrevButton.OnClickUp(OnDemoPrevPushedCB);
        pDemoDialogNextButton.OnClickUp(OnDemoNextPushedCB);
        pDemoDialogSkipButton.OnClickUp(OnDemoSkipPushedCB);
        pRetryButton.OnClickUp(OnRetryPushedCB);
        pGoNextButton.OnClickUp(OnGoNextPushedCB);
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnFrame()
    {
        // Going on from the last lesson leaves the index at the count, and from then on nothing
        // here interrupts the song.
        if (m_sDemoDataListIndex >= pDemoDataList.Count || !ZethRhythmManager.GetStartedFlag()) return;
        if (IsDialogOpen())
        {
            // The back key acts as retry in the one dialog and as the previous page in the other.
            // On the first page it does nothing, since the button for going back is hidden there.
            if (!Input.KeyPressed(Key.Escape)) return;
            if (pRetryDialog.Active) OnRetryPushedCB();
            else if (pDemoDialogPrevButton.Object.Active) OnDemoPrevPushedCB();
            return;
        }
        float now = Model.NowSeconds;
        // One branch runs in a frame, and the order matters: if several times have passed at once,
        // the guide comes first, then the clear sign, and the offer to retry last.
        if (!Lesson.bGuideDialogClosed && Lesson.fDemoInTime < now) OpenGuide();
        else if (!Lesson.bLessonClearShown && Lesson.GetLessonClearShowTime() < now)
        {
            Lesson.bLessonClearShown = true;
            ZrRhythmViewPresenter.ShowLessonClear();
        }
        else if (Lesson.fDemoOutTime < now)
        {
            if (m_sDemoDataListIndex == pDemoDataList.Count - 1) pRetryDialogText.Content = Lines(pFinalTextString);
            pRetryDialog.Active = true;
            Presenter.Pause_VandrelPractice();
        }
    }

    public void OnDemoPrevPushedCB() => ShowPage(Math.Max(0, Lesson.sGuideStringIndex - 1));

    public void OnDemoNextPushedCB()
    {
        // On the last page there is no next one, so the button closes the guide.
        if (Lesson.sGuideStringIndex + 1 < Lesson.pDemoGuideList.Count) ShowPage(Lesson.sGuideStringIndex + 1);
        else OnDemoSkipPushedCB();
    }

    public void OnDemoSkipPushedCB()
    {
        Lesson.pDemoObject.Active = pDemoDialog.Active = false;
        // Takes the demonstration out of the dialog's node, so that the next lesson finds it free.
        Lesson.pDemoObject.SetParent(Object);
        Lesson.bGuideDialogClosed = true;
        Presenter.Resume_VandrelPractice(-1);
    }

    public void OnRetryPushedCB()
    {
        Lesson.Reset();
        // Starts a little before the guide's time, as that is compared with a strict "less than":
        // a guide at 20 resumes the song at 19.7.
        GoOnAt(Lesson.fDemoInTime - c_RETRY_LEAD);
    }

    public void OnGoNextPushedCB()
    {
        // Taken over only on going on, so a retry starts with the list as it was before the
        // lesson. An empty list of picks leaves the old one in place.
        if (m_sDemoDataListIndex == c_LESSON_OF_PERFORMANCE
            && Presenter.GetSelectCard().GetPrevSelectedCardIdList() is { Count: > 0 } picks)
            m_pPrevSelectedCardIdList = [.. picks];
        Model.ResetScore();
        // The increment comes after the read: the time is that of the lesson just finished, 40.1
        // for an end at 40, and only then does the next lesson become current.
        GoOnAt(pDemoDataList[m_sDemoDataListIndex++].fDemoOutTime + c_NEXT_LEAD);
    }

    private void GoOnAt(float fTime)
    {
        pRetryDialog.Active = false;
        // Has to follow the update of the list in OnGoNextPushedCB, since it hands the list to the
        // presenter.
        Presenter.Reset(m_pPrevSelectedCardIdList);
        Presenter.Resume_VandrelPractice(fTime);
    }

    private void OpenGuide()
    {
        var demo = Lesson.pDemoObject;
        if (demo.Name == c_CARD_DEMO) ShowCards(demo);
        demo.SetParent(pDemoObjectSetNode);
        pDemoDialog.Active = demo.Active = true;
        ShowPage(Lesson.sGuideStringIndex);
        Presenter.Pause_VandrelPractice();
    }

    private void ShowPage(int sPage)
    {
        // Stores the page while reading it; the buttons for previous and next count from this
        // stored index. The page must exist in the list.
        var page = Lesson.pDemoGuideList[Lesson.sGuideStringIndex = sPage];
        Model.ResetScore();
        // A page without an animation name leaves the demonstration as the page before had it.
        if (page.pDemoAnimName.Length > 0 && Lesson.pDemoObject.Get<ClipPlayer>() is { } player)
        {
            player.Rewind();
            player.Play(page.pDemoAnimName);
        }
        pDemoDialogPrevButton.Object.Active = sPage > 0;
        pDemoTextGuideNum.Content = $"{sPage + 1}/{Lesson.pDemoGuideList.Count}";
        pDemoTextGuide.Content = Lines(page.pDemoGuideText);
    }

    /// <summary>The demonstration shows the player's own deck.</summary>
    private static void ShowCards(SceneObject pDemo)
    {
        // Without a deck nothing is replaced, and the demonstration keeps its own pictures.
        foreach (var (slot, card) in (Model.pCardParamList ?? []).Index())
        {
            // The nodes count from one with two digits: slot 0 is pf_card_tuto_01. A node that is
            // missing is passed over.
            var root = pDemo.Find($"root/pf_card_tuto_{slot + 1:00}/root");
            root?.Find("card_dummy")?.Get<Image>()?.Sprite = card.pCardSpriteLarge;
            root?.Find("pt_frame")?.Get<Image>()?.Sprite = Presenter.GetElementFrameList().ElementAtOrDefault(card.sFrameImageIndex);
            root?.Find("pt_rarity")?.Get<Image>()?.Sprite = Presenter.GetRarityIconList().ElementAtOrDefault(card.sRarityImageIndex);
        }
    }

    private static string Lines(string pText) => LineBreak().Replace(pText, "\n");

    /// <summary>
    /// Takes "&lt;br&gt;", "&lt;br/&gt;" and "&lt;BR /&gt;" alike, with any number of spaces before
    /// the slash.
    /// </summary>
    [GeneratedRegex("<br[ ]*[/]*>", RegexOptions.IgnoreCase)]
    private static partial Regex LineBreak();
}
