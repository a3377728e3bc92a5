/*
 * Names a card and shows its face icon after its change. The caller leaves the card and an
 * optional callback through the static setters before the dialog opens, and OnCreated takes both.
 */
namespace Troupe.Client;

/// <summary>Tells that a card has changed into its new costume.</summary>
public class KvDialogSpecialLessonChangedIdol : Component
{
    private static readonly KvHandover<KvUserCard> s_userCard = new();
    private static readonly KvHandover<Action?> s_onClose = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast cancelButton;
    [Set] public Text nameText;
    [Set] public SceneObject faceIconParent;

    private KvUserCard userCard;
    private Action? onClose;

    public static void SetChangedIdolData(KvUserCard pUserCard) => s_userCard.Leave(pUserCard);

    public static void SetCloseCallback(Action? cbOnClose) => s_onClose.Leave(cbOnClose);

    protected override void OnCreated()
    {
        userCard = s_userCard.Take();
        onClose = s_onClose.Take();
    }

    protected override void OnStarted()
    {
        cancelButton.OnClickUp(thisDialog.CloseDialog);
        // Given to the dialog and not to the button, so the callback waits for the end of the
        // pop-down and does not run at the click.
        thisDialog.SetOnPopDownEnd(onClose);
        nameText.Content = userCard.GetAnnouncedName();
        KvFaceIcon.LoadFaceIconThumbXS(faceIconParent).SetCardData(userCard);
    }
}
