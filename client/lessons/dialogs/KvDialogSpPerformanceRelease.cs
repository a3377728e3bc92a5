/*
 * Shows the name and the small face icon of a card that the caller leaves through SetUserCard,
 * with an optional callback through SetCloseCallback, before the dialog opens. OnCreated takes
 * both, and OnStarted fills the view and hands the callback to the dialog for the end of its
 * pop-down.
 */
namespace Troupe.Client;

/// <summary>Tells that a card has learnt its special performance.</summary>
public class KvDialogSpPerformanceRelease : Component
{
    private const float c_ICON_SIZE = 0.6f;

    private static readonly KvHandover<KvUserCard> s_userCard = new();
    private static readonly KvHandover<Action?> s_onClose = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Text cardNameText;
    [Set] public SceneObject faceIconParent;

    private KvUserCard userCard;
    private Action? onClose;

    public static void SetUserCard(KvUserCard pUserCard) => s_userCard.Leave(pUserCard);

    public static void SetCloseCallback(Action? cbOnClose) => s_onClose.Leave(cbOnClose);

    protected override void OnCreated()
    {
        userCard = s_userCard.Take();
        onClose = s_onClose.Take();
        // The sprite itself is not kept: the icon is built from the same card in OnStarted.
        KvLoadCounter.LoadOnAwake(this, loads => KvDef.GetCardCostumeFromUserCard(userCard).GetSpriteThumbnail(loads.Add<Sprite?>()));
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopDownEnd(onClose);
        cardNameText.Content = userCard.GetAnnouncedName();
        var icon = KvFaceIcon.LoadFaceIconThumbXS(faceIconParent);
        icon.SetCardData(userCard);
        icon.SetRarityIconActive(false);
        icon.SetScale(c_ICON_SIZE);
    }
}
