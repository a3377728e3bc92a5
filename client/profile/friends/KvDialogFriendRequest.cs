/*
 * Runs one change of a friendship from question to result. The caller leaves the request and
 * optional callbacks in static handovers before the dialog is made, and OnCreated takes them. OK
 * calls Send, and success leads on to ShowResult in a message window. Send and ShowResult keep no
 * state of the dialog, so the detail dialog uses them without this one.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks before a friendship is changed, changes it, and tells so. After a failure it stays for another try.</summary>
public class KvDialogFriendRequest : Component
{
    /// <summary>
    /// The values index c_TEXTS, so a new one needs its row at the same place there.
    /// </summary>
    public enum eREQUEST_TYPE { REQUEST, CANCEL, APPROVE, REJECT, DELETE }

    /// <summary>
    /// One row for each request type, in the order of the enum: the question first, then what is
    /// told afterwards.
    /// </summary>
    private static readonly (string Confirm, string Result)[] c_TEXTS =
    [
        (c_FRIENDREQUEST__DIALOG_BODY_REQUEST_CONFIRM, c_FRIENDREQUEST__DIALOG_BODY_REQUEST_RESULT),
        (c_FRIENDREQUEST__DIALOG_BODY_CANCEL_CONFIRM, c_FRIENDREQUEST__DIALOG_BODY_CANCEL_RESULT),
        (c_FRIENDREQUEST__DIALOG_BODY_APPROVE_CONFIRM, c_FRIENDREQUEST__DIALOG_BODY_APPROVE_RESULT),
        (c_FRIENDREQUEST__DIALOG_BODY_REJECT_CONFIRM, c_FRIENDREQUEST__DIALOG_BODY_REJECT_RESULT),
        (c_FRIENDREQUEST__DIALOG_BODY_DELETE_CONFIRM, c_FRIENDREQUEST__DIALOG_BODY_DELETE_RESULT),
    ];

    private static readonly KvHandover<(eREQUEST_TYPE Type, KvResponseFriendDetail Other)> s_request = new((default, new()));
    private static readonly KvHandover<Action?> s_onCloseResult = new();
    private static readonly KvHandover<Action<KvResponseFriendDetail>?> s_onSuccess = new();

    [Set] public KvDialog dialog;
    [Set] public Text bodyText;
    [Set] public KvButtonFast okButton, closeButton;

    private eREQUEST_TYPE type;
    private KvResponseFriendDetail other;
    private Action? onCloseResult;
    private Action<KvResponseFriendDetail>? onSuccess;
    private bool isRequesting;

    public static void SetRequestParam(eREQUEST_TYPE eRequestType, KvResponseFriendDetail pFriendDetail) =>
        s_request.Leave((eRequestType, pFriendDetail));

    /// <summary>
    /// For callers without the full detail. The ids and the name are all that Send and the texts
    /// read from it.
    /// </summary>
    public static void SetRequestParam(eREQUEST_TYPE eRequestType, uint sRequestUserId, string pRequestUserName, ulong lFriendshipId) =>
        SetRequestParam(eRequestType, new() { id = sRequestUserId, name = pRequestUserName, friendship = new() { id = lFriendshipId } });

    public static void SetOnCloseResultDialog(Action? cbOnClose) => s_onCloseResult.Leave(cbOnClose);

    /// <summary>It gets the other producer as things stand afterwards.</summary>
    public static void SetOnSuccessRequest(Action<KvResponseFriendDetail>? cbOnSuccess) => s_onSuccess.Leave(cbOnSuccess);

    /// <summary>The call for a change, behind the busy sign. A failure is shown as any other is, after its callback.</summary>
    internal static void Send(eREQUEST_TYPE eType, KvResponseFriendDetail pOther, Action<KvResponseFriendDetail> cbOnSuccess,
        Action? cbOnError)
    {
        // A request names the producer, the others name the friendship. Cancel, reject and delete
        // are the same call and differ only in their texts, so they fall together in the last
        // case. The cast to object gives the different bodies a common type.
        var (kind, request) = eType switch
        {
            eREQUEST_TYPE.REQUEST => (eAPITYPE.FRIEND_REQUEST, (object)new KvRequestFriendRequest { friendId = pOther.id }),
            eREQUEST_TYPE.APPROVE => (eAPITYPE.FRIEND_ACCEPT, new KvRequestFriendAccept { friendship_id = pOther.friendship.id }),
            _ => (eAPITYPE.FRIEND_DELETE, new KvRequestFriendDelete { friendship_id = pOther.friendship.id }),
        };
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseFriendDetail>(kind, answer =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            cbOnSuccess(answer);
        }, request, _ =>
        {
            cbOnError?.Invoke();
            return false;
        });
    }

    /// <summary>Tells what has come of it: who is asked may have asked as well, and is a friend then.</summary>
    internal static void ShowResult(eREQUEST_TYPE eType, KvResponseFriendDetail pAnswer, string pName, Action? cbOnClose)
    {
        // If she had already asked, a REQUEST comes back with isFriend set, and the text for
        // APPROVE is shown instead of the one for a request sent.
        if (pAnswer.isFriend) eType = eREQUEST_TYPE.APPROVE;
        KvDialogMessageWindow.SetTexts(KvLocalizeManager.Format(c_FRIENDREQUEST__DIALOG_TITLE),
            KvLocalizeManager.Format(c_TEXTS[(int)eType].Result, Text.Plain(pName)));
        // The caller's callback belongs to this window, so it runs when the result is closed, not
        // when the question is.
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS, closeCallback: cbOnClose);
    }

    protected override void OnCreated()
    {
        (type, other) = s_request.Take();
        onCloseResult = s_onCloseResult.Take();
        onSuccess = s_onSuccess.Take();
    }

    protected override void OnStarted()
    {
        bodyText.Content = KvLocalizeManager.Format(c_TEXTS[(int)type].Confirm, Text.Plain(other.name));
        closeButton.OnClickUp(dialog.CloseDialog);
        okButton.OnClickUp(() =>
        {
            // Further presses are ignored while a call is under way, so one question sends one
            // change at a time. Only a failure clears the flag; after a success the dialog closes.
            if (isRequesting) return;
            isRequesting = true;
            Send(type, other, answer =>
            {
                // The question is told to close first, then the caller gets the answer and can
                // update its own display, and the result window is requested last.
                dialog.CloseDialog();
                onSuccess?.Invoke(answer);
                ShowResult(type, answer, other.name, onCloseResult);
            }, () => isRequesting = false);
        });
    }
}
