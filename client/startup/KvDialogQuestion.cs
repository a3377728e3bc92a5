namespace Troupe.Client;

/// <summary>The way to the contact page, with the player id that is asked for there.</summary>
public class KvDialogQuestion : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public Text V_USER_ID;

    /// <summary>The id with its copy button; nothing to show before the sign-up.</summary>
    [Set] public SceneObject userId;
    [Set] public KvButtonFast copyUserIdBtn, questionBtn, closeBtn;

    protected override void OnStarted()
    {
        userId.Active = KvDef.IsRegistered();
        V_USER_ID.Content = $"{KvDef.GetUserIDFromPersistent()}";
        copyUserIdBtn.OnClickUp(() =>
        {
            KvClipboard.SetClipboard(V_USER_ID.Content);
            KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_PRODUCERNOTE__DIALOG_ID_COPY_TITLE,
                KvLocalizeCode.c_PRODUCERNOTE__DIALOG_ID_COPY_BODY);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        });
        questionBtn.OnClickUp(() =>
        {
            KvDef.OpenServerPage(KvLocalizeManager.Format(KvLocalizeCode.c_SUPPORT__QUESTION_LINK_ANDROID));
            thisDialog.CloseDialog();
        });
        closeBtn.OnClickUp(thisDialog.CloseDialog);
    }
}
