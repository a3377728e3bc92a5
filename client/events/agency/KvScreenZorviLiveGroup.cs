/*
 * Holds the pages of the agency live in one switch list and runs the title, the header and the
 * back key around them. A caller leaves the first page with SetInputParam; OnCreated selects it
 * and publishes I, through which the pages reach this screen. The hooks set in OnStarted accompany
 * a switch: the page going out is remembered and the barrier goes up, the page coming in sets the
 * title, and the barrier falls when it has arrived.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The agency live: its pages lead from the song over guest and deck to the live. It has the title and the way back.</summary>
public class KvScreenZorviLiveGroup : Component, IKvDeckPanelHost
{
    /// <summary>
    /// The values serve both as positions in switchList and as indexes into c_TITLES, so the order
    /// must agree in all three. DECK_SELECT_FOR_MV, for example, is 4 and takes the fifth title.
    /// </summary>
    public enum eSCREEN_INDEX { TOP, FRIEND_SELECT, DECK_SELECT, IDOL_LIST, DECK_SELECT_FOR_MV }

    /// <summary>
    /// 1500 shifted by 20 bits is 1,572,864,000 bytes, or 1500 MiB.
    /// </summary>
    private const long c_LOW_MEMORY_BYTES = 1500L << 20;

    private static readonly string[] c_TITLES =
    [
        c_ZORVILIVE__TITLE_TOP, c_ZORVILIVE__TITLE_FRIEND_SELECT, c_ZORVILIVE__TITLE_DECK_SELECT, c_IDOLLIST__TITLE_LIST,
        c_ZORVILIVE__TITLE_DECK_SELECT,
    ];

    private static readonly KvHandover<int> s_startIndex = new();

    [Set] public KvScreen screen;
    [Set] public KvSwitchList switchList;
    [Set] public SceneObject headerParent;
    [Set] public Image imageBG;

    /// <summary>
    /// Written when a page starts to go out. It brings the player back from the idol list to the
    /// right decks, and it tells the deck page to keep its unsaved edits on that return.
    /// </summary>
    private eSCREEN_INDEX prevScreenIndex;

    public static KvScreenZorviLiveGroup? I { get; private set; }

    /// <summary>The page of decks that comes in was left only to choose an idol.</summary>
    internal bool IsBackFromIdolList => prevScreenIndex == eSCREEN_INDEX.IDOL_LIST;

    /// <summary>The page on which it opens.</summary>
    public static void SetInputParam(int sStartIndex) => s_startIndex.Leave(sStartIndex);

    public static void Request() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.ZORVI_LIVE_TOP);

    /// <summary>The song puts more idols on a 3D stage than this machine may have memory for.</summary>
    public static bool ShouldShowNonSupportedDialog(int songID) =>
        KvDef.FindMasterLiveBySongId(songID)?.onstageCharacterCount > KvUserDeck.DefaultMaxCardCount
        && GC.GetGCMemoryInfo().TotalAvailableMemoryBytes < c_LOW_MEMORY_BYTES
        && KvLocalDataLiveSetting.LoadLiveSetting().liveOperationType != KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D;

    public static void ShowNonSupportedDialog()
    {
        KvDialogMessageWindow.SetCodes(c_COMMON__CONFIRM, c_LIVE__ALERT_LOW_SPEC_DEVICE);
        KvDialogCommonWindowBase.AddButton(true, c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    public eSCREEN_INDEX GetCurrentScreenIndex() => (eSCREEN_INDEX)switchList.GetIndex();

    public void SwitchScreen(eSCREEN_INDEX index) => switchList.SwitchScreen((int)index);

    public void SwitchScreenToIdolList() => SwitchScreen(eSCREEN_INDEX.IDOL_LIST);

    /// <summary>To whichever page of decks the player came from.</summary>
    public void SwitchScreenFromIdolListToDeckSelect() => SwitchScreen(prevScreenIndex);

    public void SetBackgroundImage(Sprite? sprite)
    {
        imageBG.Sprite = sprite;
        imageBG.Enabled = sprite != null;
    }

    public void HideHeader() => headerParent.Active = false;

    public void SetOnBackKeyPressed(Action? callback) => screen.OnBackKeyPressed(callback);

    protected override void OnCreated()
    {
        I = this;
        switchList.SetIndex(s_startIndex.Peek());
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        var title = KvUIScreenTitle.Load(headerParent, c_TITLES[switchList.GetIndex()], CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(headerParent, KvDef.eHEADER_TYPE.ZORVI_LIVE, null);
        KvGlobalMenu.Load(headerParent, null, null);
        SetOnBackKeyPressed(CbBack);
        KvCommonBgManager.I?.SetCommonBgActive(false);
        switchList.OnSwitchInStart = () => title.SetTitle(c_TITLES[switchList.GetIndex()]);
        switchList.OnSwitchInEnd = () => KvUIManager.EnableTopBarrier(false);
        switchList.OnSwitchOutStart = () =>
        {
            // This relies on the index still naming the page that goes out, whereas
            // OnSwitchInStart reads the one that comes in.
            prevScreenIndex = GetCurrentScreenIndex();
            KvUIManager.EnableTopBarrier(true);
        };
    }

    /// <summary>One page back, and home from the first.</summary>
    public void CbBack()
    {
        // A press during a switch is dropped, so that no second switch begins before the first has
        // ended.
        if (switchList.IsSwitching()) return;
        switch (GetCurrentScreenIndex())
        {
            case eSCREEN_INDEX.TOP: KvScreenZorviLiveTop.CbBack(); break;
            case eSCREEN_INDEX.DECK_SELECT: SwitchScreen(eSCREEN_INDEX.FRIEND_SELECT); break;
            case eSCREEN_INDEX.IDOL_LIST:
                // The idol list may use the press to leave its view mode. The page changes only if
                // it did not, or if there is no list.
                if (KvScreenIdolList.I?.TryExitViewMode() != true) SwitchScreenFromIdolListToDeckSelect();
                break;
            // FRIEND_SELECT and DECK_SELECT_FOR_MV end up here, as both are entered from the top.
            default: SwitchScreen(eSCREEN_INDEX.TOP); break;
        }
    }
}
