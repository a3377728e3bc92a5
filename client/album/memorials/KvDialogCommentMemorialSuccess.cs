using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>What has been written on a memorial card.</summary>
public class KvDialogCommentMemorialSuccess : Component
{
    private static string s_detail = "";
    [OfPlayer] private static string[] s_comments = [];

    [Set] public KvDialog thisDialog;
    [Set] public Text detailText;
    [Set] public Text[] commentsText = [];
    [Set] public KvButtonFast confirmButton, closeButton;

    public static void SetInputParam(string pDetail, string[] pComments) => (s_detail, s_comments) = (pDetail, pComments);

    protected override void OnStarted()
    {
        detailText.Content = KvLocalizeManager.Format(c_MEMORIAL__CONFIRM_COMMENTS, s_detail);
        KvDialogCommentMemorial.ShowLines(commentsText, s_comments);
        confirmButton.OnClickUp(thisDialog.CloseDialog);
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }
}
