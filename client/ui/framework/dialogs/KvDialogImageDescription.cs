/*
 * Shows explanation pages with a picture and a text, one at a time. Pages come in two ways: a
 * staged event type makes creation look up its rows and load their sprites, while a caller with
 * ready pages hands them to the open dialog through I. ownsPages remembers which way it was, and
 * so whether destruction also destroys the sprites. The start wires the buttons and shows page 0;
 * from then on ShowPage alone moves between pages and unlocks closing on the last one.
 */
namespace Troupe.Client;

/// <summary>
/// Rules and explanations, page by page. It loads the pages of the staged event itself, or gets them from whoever opened
/// it, before it starts. Who has to read everything can close it only on the last page.
/// </summary>
public class KvDialogImageDescription : Component
{
    private const string c_screenName = "ImgDes";

    private static readonly KvHandover<(string EventType, int EventId, bool ForceToReadAll)> s_input = new(("", 0, true));
    private static readonly KvHandover<Action?> s_onEnd = new();

    [Set] public KvDialog dialogComponent;
    [Set] public KvButtonFast prevButton, nextButton, closeButton, pageButton;
    [Set] public Image descriptionImage;
    [Set] public Text descriptionText, currentPageNumText, maxPageNumText;
    [Set] public SceneObject pageTextParent;

    private int mbrCurrentPageNum;
    private List<KvDescriptionSet> mbrDescriptionSetList = [];
    private KvButtonBase? mbrDialogBgButton;
    private bool forceToReadAll, ownsPages;
    private Action? onEnd;

    /// <summary>
    /// Set at creation and cleared at destruction, so static callers can reach the dialog between
    /// the two.
    /// </summary>
    public static KvDialogImageDescription? I { get; private set; }

    public static void SetEventType(string pEventType, int sEventId, bool bForceToReadAll, Action? pOnEnd)
    {
        s_input.Leave((pEventType, sEventId, bForceToReadAll));
        s_onEnd.Leave(pOnEnd);
    }

    /// <summary>Opens the rules of an event type.</summary>
    public static void Open(string pEventType, int sEventId, bool bForceToReadAll = true, Action? pOnEnd = null)
    {
        SetEventType(pEventType, sEventId, bForceToReadAll, pOnEnd);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.IMAGE_DESCRIPTION);
    }

    /// <summary>Opens these pages, whose pictures stay the caller's.</summary>
    public static void Open(List<KvDescriptionSet> pPages, bool bForceToReadAll = true)
    {
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.IMAGE_DESCRIPTION);
        // The pages go to the instance that the request has just created; with no instance they
        // are dropped.
        I?.SetImageDescriptionData(pPages, bForceToReadAll);
    }

    public static bool IsExsitDescription(string pEventType, int sEventId) => KvDescriptionSet.FindRows(pEventType, sEventId).Count > 0;

    /// <summary>Call it right after asking for the dialog. The pictures stay the caller's.</summary>
    public void SetImageDescriptionData(List<KvDescriptionSet> pDescriptionSetList, bool bForceToReadAll)
    {
        // The list is kept, not copied, and ownsPages stays false. It has to arrive before the
        // start, which reads the page count and the forced reading only once.
        mbrDescriptionSetList = pDescriptionSetList;
        forceToReadAll = bForceToReadAll;
    }

    /// <summary>For the dialog that is open and has not started, or else for the next one.</summary>
    public static void SetOnPopDownEnd(Action? onEnd)
    {
        if (I != null) I.onEnd = onEnd;
        else s_onEnd.Leave(onEnd);
    }

    protected override void OnCreated()
    {
        I = this;
        (string eventType, int eventId, forceToReadAll) = s_input.Take();
        onEnd = s_onEnd.Take();
        // With no event type there is nothing to look up, and the pages are expected from
        // SetImageDescriptionData.
        if (eventType.Length == 0) return;
        ownsPages = true;
        var rows = KvDescriptionSet.FindRows(eventType, eventId);
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvDescriptionSet.RequestSprites(rows, pages =>
        {
            // A dialog closed during the loading must not take the pages.
            if (IsDestroyed) return;
            mbrDescriptionSetList = pages;
            KvLoadingManager.EndLoading();
        }, c_screenName));
    }

    protected override void OnStarted()
    {
        if (onEnd is not null) dialogComponent.SetOnPopDownEnd(onEnd);
        nextButton.OnClickUp(() => ShowPage(mbrCurrentPageNum + 1));
        prevButton.OnClickUp(() => ShowPage(mbrCurrentPageNum - 1));
        closeButton.OnClickUp(dialogComponent.CloseDialog);
        pageButton.OnClickUp(() =>
        {
            // The next button is hidden on the last page, so its state tells whether a tap turns
            // the page or closes.
            if (nextButton.Object.Active) ShowPage(mbrCurrentPageNum + 1);
            else dialogComponent.CloseDialog();
        });
        mbrDialogBgButton = dialogComponent.GetDialogBarrier()?.Get<KvButtonBase>();
        // A tap beside the dialog closes nothing until ShowPage has reached the last page, even
        // when reading is not forced.
        mbrDialogBgButton?.SetEnabled(false);

        bool hasPages = mbrDescriptionSetList.Count > 1;
        // Replaces the back key's action with turning back a page; on the first page the clamp in
        // ShowPage makes it do nothing.
        if (hasPages) dialogComponent.OnBackKeyPressed(() => ShowPage(mbrCurrentPageNum - 1));
        maxPageNumText.ShowPlain(mbrDescriptionSetList.Count);
        pageTextParent.Active = hasPages;
        // Has to come before ShowPage(0), which may show the button again but never hides it. With
        // no pages ShowPage returns early, and this line alone leaves a way out.
        closeButton.Object.Active = !hasPages || !forceToReadAll;
        prevButton.Object.Active = nextButton.Object.Active = false;
        ShowPage(0);
        foreach (var button in (ReadOnlySpan<KvButtonFast>)[prevButton, nextButton, closeButton]) button.SetEnabled(true);
    }

    /// <summary>
    /// Takes a page counted from 0 and clamps it, so callers may pass one too few or too many. With
    /// 3 pages, 3 becomes 2: the number reads 3, the next button goes and closing is unlocked.
    /// </summary>
    private void ShowPage(int page)
    {
        int last = mbrDescriptionSetList.Count - 1;
        if (last < 0) return;
        mbrCurrentPageNum = Math.Clamp(page, 0, last);
        var shown = mbrDescriptionSetList[mbrCurrentPageNum];
        descriptionImage.Sprite = shown.descriptionSprite;
        descriptionImage.Enabled = shown.descriptionSprite != null;
        descriptionText.Content = shown.descriptionText;
        currentPageNumText.ShowPlain(mbrCurrentPageNum + 1);
        prevButton.Object.Active = mbrCurrentPageNum > 0;
        nextButton.Object.Active = mbrCurrentPageNum < last;
        // What is unlocked below stays unlocked when the player turns back.
        if (mbrCurrentPageNum < last) return;
        closeButton.Object.Active = true;
        mbrDialogBgButton?.SetEnabled(true);
    }

    protected override void OnDestroyed()
    {
        // A newer dialog may already have taken I, and must keep it.
        if (I == this) I = null;
        if (ownsPages) mbrDescriptionSetList.ForEach(page => page.DestroySprite());
    }
}
