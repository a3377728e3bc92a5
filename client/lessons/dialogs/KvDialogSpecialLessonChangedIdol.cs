namespace Troupe.Client;

/// <summary>Tells that a card has changed into its new costume.</summary>
public class KvDialogSpecialLessonChangedIdol : Component
{
    [OfPlayer] private static KvUserCard? s_UserCard;
    private static Action? s_OnClose;

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast cancelButton;
    [Set] public Text nameText;
    [Set] public SceneObject faceIconParent;

    public static void SetChangedIdolData(KvUserCard pUserCard) => s_UserCard = pUserCard;

    public static void SetCloseCallback(Action? cbOnClose) => s_OnClose = cbOnClose;

    protected override void OnDestroyed() => s_OnClose = null;

    protected override void OnStarted()
    {
        cancelButton.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopDownEnd(s_OnClose);
        nameText.Content = s_UserCard!.GetAnnouncedName();
        KvFaceIcon.LoadFaceIconThumbXS(faceIconParent).SetCardData(s_UserCard);
    }
}
