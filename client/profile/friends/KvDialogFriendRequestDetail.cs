using static Troupe.Client.KvDialogFriendRequest;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Another producer, who may be asked to be a friend; if she has asked first, the button accepts.</summary>
public class KvDialogFriendRequestDetail : Component
{
    private static readonly KvHandover<(KvResponseFriendDetail Producer, Action? OnClose, Action? OnError)> s_input =
        new((new(), null, null));

    [Set] public KvDialog dialog;
    [Set] public KvProducerCard card;
    [Set] public KvButtonFast closeButton, friendRequestButton;
    [Set] public Text friendRequestText;

    private KvResponseFriendDetail responseFriendDetail;
    private Action? onCloseDialog, onErrorDialog;

    /// <param name="cbOnCloseDialog">Runs when the dialog has closed, or the window that tells of the request.</param>
    /// <param name="cbOnErrorDialog">Runs instead when the request fails.</param>
    public static void SetParam(KvResponseFriendDetail pFriendInfo, Action? cbOnCloseDialog, Action? cbOnErrorDialog) =>
        s_input.Leave((pFriendInfo, cbOnCloseDialog, cbOnErrorDialog));

    protected override void OnCreated() => (responseFriendDetail, onCloseDialog, onErrorDialog) = s_input.Take();

    protected override void OnStarted()
    {
        var type = responseFriendDetail.friendship.isRequested ? eREQUEST_TYPE.APPROVE : eREQUEST_TYPE.REQUEST;
        card.Show(responseFriendDetail);
        friendRequestText.Content = KvLocalizeManager.Format(
            type == eREQUEST_TYPE.APPROVE ? c_PRODUCERNOTE__FRIEND_APPROVE : c_PRODUCERNOTE__FRIEND_REQUEST);
        dialog.SetOnPopDownEnd(onCloseDialog);
        closeButton.OnClickUp(dialog.CloseDialog);
        friendRequestButton.OnClickUp(() =>
        {
            dialog.SetOnPopDownEnd(null);
            dialog.CloseDialog();
            Send(type, responseFriendDetail, answer => ShowResult(type, answer, responseFriendDetail.name, onCloseDialog), onErrorDialog);
        });
    }
}
