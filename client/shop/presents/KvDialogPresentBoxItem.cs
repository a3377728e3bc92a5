/*
 * Draws one present in a scroll row that is reused for other indexes. At the start and at each
 * index change, Bind asks the open box for data, and the box answers by calling SetPresentItemData
 * and OnReceiveClicked on this same row. A click then hands the row's present to the box's
 * callback.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A row of the present box.</summary>
public class KvDialogPresentBoxItem : Component
{
    private const int c_RECEIVED_WARNNING_DAY = 3, c_MAX_REASON_TEXT_LENGTH = 30;
    private const string c_DATE_TIME_FORMAT = "MM/dd HH:mm";

    [Set] public KvScrollItemFast scrollItemComponent;
    [Set] public SceneObject itemIconParent, receiveLimitedTextParent;
    [Set] public KvTicker reasonTextTicker;
    [Set] public Text presentedReasonText, itemNameText, presentedDateTimeTitleText, presentedDateTimeText, receiveLimitedText;
    [Set] public KvButtonFast receiveButton;

    private KvResponsePresent? presentData;
    private KvItemThumbnail? itemThumbnail;
    private Action<KvResponsePresent>? onReceiveClicked;

    public void OnReceiveClicked(Action<KvResponsePresent> callback) => onReceiveClicked = callback;

    public void SetPresentItemData(KvResponsePresent present, KvDialogPresentBox.eDIALOG_TYPE type)
    {
        presentData = present;
        bool isWaiting = type == KvDialogPresentBox.eDIALOG_TYPE.PRESENT_LIST;
        itemIconParent.ShowThing(ref itemThumbnail, present.itemId, present.itemType);
        itemNameText.Content = KvShopViews.Counted(present.itemId, present.itemType, present.quantity, isMedalTitle: false);
        reasonTextTicker.ShowLine(presentedReasonText, present.message, c_MAX_REASON_TEXT_LENGTH);
        receiveButton.Object.Active = isWaiting;
        presentedDateTimeTitleText.Content =
            KvLocalizeManager.Format(isWaiting ? c_PRESENTBOX__ACQUISITION_DATE_TIME : c_PRESENTBOX__RECEIVED_DATE_TIME);
        presentedDateTimeText.Content =
            KvDef.ConvertUnixTimeToString(isWaiting ? present.createdAt : present.receivedAt, c_DATE_TIME_FORMAT);
        // A limitedAt of zero or less means no deadline, and presents in the history show none
        // either.
        receiveLimitedTextParent.Active = isWaiting && present.limitedAt > 0;
        if (receiveLimitedTextParent.Active) SetReceiveLimitedText(present.limitedAt);
    }

    protected override void OnStarted()
    {
        scrollItemComponent.cb_OnItemIndexChanged += Bind;
        // The event reports changes only, so the index the row starts with is bound by hand.
        Bind(scrollItemComponent.itemIndex);
        receiveButton.OnClickUp(() =>
        {
            if (presentData is not { } present || scrollItemComponent.IsMoved()) return;
            // Cleared before the callback, so a second click does nothing until the row is bound
            // again.
            presentData = null;
            onReceiveClicked?.Invoke(present);
        });
    }

    private void Bind(int index) => KvDialogPresentBox.I?.SetScrollItemData(index, this);

    private void SetReceiveLimitedText(long limitedAt)
    {
        // A deadline that has passed counts as zero seconds left. Only the largest unit is shown,
        // rounded down: 93,600 seconds give 1 day, 5,400 give 1 hour, and 45 give 0 minutes.
        var left = TimeSpan.FromSeconds(Math.Max(0, limitedAt - KvAPIManager.GetServerTime()));
        receiveLimitedText.Content = left.Days > 0 ? KvLocalizeManager.Format(c_PRESENTBOX__RECEIVED_LIMIT_DAY, left.Days)
            : left.Hours > 0 ? KvLocalizeManager.Format(c_PRESENTBOX__RECEIVED_LIMIT_HOUR, left.Hours)
            : KvLocalizeManager.Format(c_PRESENTBOX__RECEIVED_LIMIT_MINUTES, left.Minutes);
        // Compares whole days, so the warning colour already applies at 3 days and 23 hours.
        receiveLimitedText.Color = KvShopViews.ColorOf(left.Days <= c_RECEIVED_WARNNING_DAY);
    }
}
