/*
 * Shows one sender in a row of the list and lets the player ask a guest for friendship. SetItem
 * draws the row and may be called again, both for another sender and after a request has changed
 * the present one's type.
 */
namespace Troupe.Client;

/// <summary>One sender of gratuities; who is no friend yet can be asked to become one.</summary>
public class KvDialogReceiveGratuityScrollItem : Component
{
    private const float c_FACE_ICON_SCALE = 0.65f;

    /// <summary>Senders' types. Any other is a guest whom the player may ask.</summary>
    private const int c_FRIEND = 0, c_ASKED = -1;

    [Set] public SceneObject cardIconParent, friendLabel, guestLabel;
    [Set] public Text producerNameText, producerLevelText, gratuityCountText;
    [Set] public KvButtonFast friendRequestButton;

    private KvResponseReceiveGratuitiesSender sender = new();
    private KvFaceIcon? faceIcon;

    public void SetItem(KvResponseReceiveGratuitiesSender pSender)
    {
        sender = pSender;
        producerNameText.Content = Text.Plain(sender.name);
        producerLevelText.ShowPlain(sender.level);
        gratuityCountText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_GRATUITY__TIMES, sender.count);
        // Type 0 shows the friend label alone, -1 the guest label without the button, and 1 the
        // guest label with it.
        friendLabel.Active = sender.type == c_FRIEND;
        guestLabel.Active = sender.type != c_FRIEND;
        friendRequestButton.Object.Active = sender.type is not (c_FRIEND or c_ASKED);

        // Created once and then reused, or each further SetItem would put another icon under the
        // same parent.
        faceIcon ??= KvFaceIcon.LoadFaceIconThumbXS(cardIconParent);
        faceIcon.SetScale(c_FACE_ICON_SCALE);
        var card = sender.card;
        faceIcon.SetCardData(new KvUserCard(card.cardId, card.costumeId, card.limitBreakingsCount, card.isChanged));
    }

    protected override void OnStarted() => friendRequestButton.OnClickUp(() =>
    {
        // Held apart from the field, since the row may be given another sender before the request
        // is answered.
        var asked = sender;
        KvDialogFriendRequest.SetRequestParam(KvDialogFriendRequest.eREQUEST_TYPE.REQUEST, (uint)asked.userId, asked.name, 0);
        KvDialogFriendRequest.SetOnSuccessRequest(answer =>
        {
            // Noted on the sender who was asked, whomever the row shows by then.
            asked.type = answer.isFriend ? c_FRIEND : c_ASKED;
            // Redrawn only if the row still exists and still shows that sender.
            if (!IsDestroyed && asked == sender) SetItem(asked);
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.FRIEND_REQUEST);
    });
}
