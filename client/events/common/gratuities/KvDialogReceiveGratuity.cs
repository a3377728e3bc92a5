/*
 * Requests the gratuities received, keeps the answer in a static handover and shows it when the
 * dialog opens. The caller first requests, then asks IsExistGratuity, then opens the dialog, which
 * takes the answer over in OnCreated and fills its texts and list from it in OnStarted.
 */
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvLocalizeManager;

namespace Troupe.Client;

/// <summary>Who has sent the player gratuities, and what they came to. Home opens it once for each answer that has senders.</summary>
public class KvDialogReceiveGratuity : Component
{
    private static readonly KvHandover<KvResponseReceiveGratuities?> s_answer = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Text receiveText, totalPointLabel, receiveNumText;
    [Set] public SceneObject itemIconParent;
    [Set] public KvScrollListFast producerList;

    private KvResponseReceiveGratuities answer;

    public static void RequestReceiveGratuity(Action? onSuccess) =>
        KvAPIManager.ReqAPI<KvResponseReceiveGratuities>(KvAPIDef.eAPITYPE.CYCLE_RECEIVE_GRATUITIES, answer =>
        {
            // Left before the callback, so that the callback can already ask IsExistGratuity.
            s_answer.Leave(answer);
            onSuccess?.Invoke();
        });

    /// <summary>
    /// Only peeks, so the answer stays for the dialog. Without an answer the comparison with null
    /// is false.
    /// </summary>
    public static bool IsExistGratuity() => s_answer.Peek()?.senders.Length > 0;

    /// <summary>
    /// Opened without an answer, the dialog works on an empty one.
    /// </summary>
    protected override void OnCreated() => answer = s_answer.Take() ?? new();

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        KvItemThumbnail.Load(itemIconParent, (int)KvDef.ePOINT_TYPE.PRODUCE_POINT, KvDef.eMAJOR_ITEM.POINT);
        totalPointLabel.Content = Format(c_COMMON__ACQUISITION) + Format(c_COMMON__PRODUCE_POINT);
        // Counts the senders, not their gratuities; the points follow on their own line.
        receiveText.Content = Format(c_GRATUITY__SEND_PRESENT_BOX, answer.senders.Length);
        receiveNumText.Content = Format(c_COMMON__COUNT, answer.pointQuantity);
        producerList.Fill<KvDialogReceiveGratuityScrollItem, KvResponseReceiveGratuitiesSender>(
            answer.senders, (row, sender) => row.SetItem(sender));
    }
}
