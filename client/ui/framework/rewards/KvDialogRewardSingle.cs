/*
 * Takes one staged parameter object in OnCreated and holds the loading open until the thumbnail
 * reports back. OnStarted then writes the texts and ties touchObj to the dialog's movement: shown
 * when the pop-up ends, hidden when the pop-down begins. Closing by closeSource depends on that
 * state, while closeButton works without it.
 */
namespace Troupe.Client;

/// <summary>Tells of one reward. It waits for the picture.</summary>
public class KvDialogRewardSingle : Component
{
    private const string c_CUSTOM_ITEM = "Memorial::CustomItem";

    private static readonly KvHandover<KvDialogRewardSingleParameter> s_parameter = new(new());

    [Set] public KvDialog selfDialog;
    [Set] public SceneObject itemParent;
    [Set] public Text V_REWARD_NAME, detailText;
    [Set] public KvButtonFast closeButton;

    /// <summary>Shown while a tap may close the dialog.</summary>
    [Set] public SceneObject? touchObj;

    private KvDialogRewardSingleParameter inputParameter;
    private IDisposable? closing;

    public static void SetInputParam(int sItemId, string pItemType, int sQuanity, Action? cbClose) =>
        SetInputParam(new() { itemId = sItemId, itemType = pItemType, quantity = sQuanity, onClose = cbClose });

    public static void SetInputParam(KvDialogRewardSingleParameter parameter) => s_parameter.Leave(parameter);

    protected override void OnCreated()
    {
        inputParameter = s_parameter.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
            KvItemThumbnail.Load(itemParent, inputParameter.itemId, inputParameter.itemType, () =>
            {
                // The thumbnail can finish after the dialog was destroyed; ending the loading then
                // could cut short somebody else's.
                if (!IsDestroyed) KvLoadingManager.EndLoading();
            }));
    }

    protected override void OnStarted()
    {
        V_REWARD_NAME.Content = FormatItemCount(inputParameter.itemId, inputParameter.itemType, inputParameter.quantity);
        // A type that contains the custom item text gets the mission label, any other the present
        // box label. The comparison is by exact characters, so case matters, and a missing message
        // leaves the text empty.
        detailText.Content = KvLocalizeManager.GetMessage(inputParameter.itemType.Contains(c_CUSTOM_ITEM, StringComparison.Ordinal)
            ? KvLocalizeCode.c_MISSION__RECEIVED_REWARD_LABEL : KvLocalizeCode.c_COMMON__RECEIVED_REWARD_TO_PRESENT_BOX)?.message ?? "";
        selfDialog.SetOnPopUpEnd(() =>
        {
            KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.SE_ANI_LOGB_03);
            ShowTouch(true);
        });
        selfDialog.SetOnPopDownEnter(() => ShowTouch(false));
        selfDialog.SetOnPopDownEnd(inputParameter.onClose);
        closeButton.OnClickUp(selfDialog.CloseDialog);
        closing = inputParameter.closeSource?.Subscribe(_ =>
        {
            // Events count just while touchObj is active, so those during the pop-down are ignored
            // and a repeated event does not close twice. Without a touchObj no event passes.
            if (touchObj is { Active: true }) selfDialog.CloseDialog();
        });
    }

    protected override void OnDestroyed() => closing?.Dispose();

    private void ShowTouch(bool isShown)
    {
        if (touchObj != null) touchObj.Active = isShown;
    }

    /// <summary>An item's name and number in one line.</summary>
    internal static string FormatItemCount(int sItemId, string pItemType, int sNum)
    {
        // With the fallback format, a name "Ticket" and a number 3 give "Ticket 3". A localized
        // format may swap the two, as {0} is the name and {1} the number.
        string format = KvLocalizeManager.GetMessage(KvLocalizeCode.c_COMMON__ITEM_COUNT)?.message ?? "{0} {1}";
        return string.Format(KvDef.Culture, format, KvDef.GetItemName(sItemId, pItemType, false, true), sNum);
    }
}
