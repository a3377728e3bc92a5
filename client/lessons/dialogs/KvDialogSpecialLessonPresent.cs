/*
 * Lists the rewards of a cell in one of two layouts. The caller leaves the rewards, the type and
 * an optional close callback together through SetDisplayParam before the dialog opens. OnCreated
 * takes them, and OnStarted chooses title, caption and list geometry by the type and fills one row
 * per reward.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The rewards of a cell of the book: just received, or looked at beforehand.</summary>
public class KvDialogSpecialLessonPresent : Component
{
    public enum eDIALOG_TYPE { RECEIVE_REWARD, CHECK_REWARD }

    /// <summary>
    /// The list is 56 shorter for received rewards, 284 against 340; only that layout also shows
    /// the caption.
    /// </summary>
    private static readonly Vector2 c_RECEIVE_REWARD_SCROLL_BG_POS = new(0, -57), c_RECEIVE_REWARD_SCROLL_BG_SIZE = new(800, 284);
    private static readonly Vector2 c_CHECK_REWARD_SCROLL_BG_POS = new(0, -22), c_CHECK_REWARD_SCROLL_BG_SIZE = new(800, 340);

    private static readonly KvHandover<(List<KvMasterSpLessonCellRewards> Rewards, eDIALOG_TYPE Type, Action? OnClose)> s_input =
        new(([], eDIALOG_TYPE.CHECK_REWARD, null));

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Text titleText;
    [Set] public SceneObject receiveCaption, listBackground;
    [Set] public KvScrollList rewardList;

    private List<KvMasterSpLessonCellRewards> rewards;
    private eDIALOG_TYPE type;
    private Action? onClose;

    public static KvDialogSpecialLessonPresent? I { get; private set; }

    public static void SetDisplayParam(List<KvMasterSpLessonCellRewards> pRewards, eDIALOG_TYPE eType, Action? pCbOnClose) =>
        s_input.Leave((pRewards, eType, pCbOnClose));

    protected override void OnCreated()
    {
        I = this;
        (rewards, type, onClose) = s_input.Take();
    }

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopDownEnd(onClose);
        // One comparison sets both the caption's visibility and the flag that picks the title,
        // position and size below, so they cannot disagree.
        bool isReceived = receiveCaption.Active = type == eDIALOG_TYPE.RECEIVE_REWARD;
        titleText.Content =
            KvLocalizeManager.Format(isReceived ? c_SPLESSON__DIALOG_RECIEVE_REWARD_TITLE : c_SPLESSON__DIALOG_CHECK_REWARD_TITLE);
        listBackground.AnchoredPosition = isReceived ? c_RECEIVE_REWARD_SCROLL_BG_POS : c_CHECK_REWARD_SCROLL_BG_POS;
        listBackground.Size = isReceived ? c_RECEIVE_REWARD_SCROLL_BG_SIZE : c_CHECK_REWARD_SCROLL_BG_SIZE;
        rewardList.Fill<KvDialogSpecialLessonPresentItem, KvMasterSpLessonCellRewards>(rewards, (row, reward) => row.Show(reward));
    }
}
