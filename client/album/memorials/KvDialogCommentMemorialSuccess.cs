/*
 * Shows the title and the lines that KvDialogCommentMemorialConfirm leaves here after the server's
 * answer, with nothing to do but close it.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>What has been written on a memorial card.</summary>
public class KvDialogCommentMemorialSuccess : Component
{
    private static readonly KvHandover<(string Detail, string[] Comments)> s_input = new(("", []));

    [Set] public KvDialog thisDialog;
    [Set] public Text detailText;
    [Set] public Text[] commentsText = [];
    [Set] public KvButtonFast confirmButton, closeButton;

    private string detail;
    private string[] comments;

    public static void SetInputParam(string pDetail, string[] pComments) => s_input.Leave((pDetail, pComments));

    /// <summary>
    /// Taken once on creation and kept in fields, as OnStarted needs both values later.
    /// </summary>
    protected override void OnCreated() => (detail, comments) = s_input.Take();

    protected override void OnStarted()
    {
        detailText.Content = KvLocalizeManager.Format(c_MEMORIAL__CONFIRM_COMMENTS, detail);
        // Gets the same array that was sent, so ShowLines has to leave out the empty lines here
        // too.
        KvDialogCommentMemorial.ShowLines(commentsText, comments);
        confirmButton.OnClickUp(thisDialog.CloseDialog);
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }
}
