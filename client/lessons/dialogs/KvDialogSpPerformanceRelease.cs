namespace Troupe.Client;

/// <summary>Tells that a card has learnt its special performance.</summary>
public class KvDialogSpPerformanceRelease : Component
{
    private const float c_ICON_SIZE = 0.6f;

    [OfPlayer] private static KvUserCard? s_UserCard;
    private static Action? s_OnClose;

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Text cardNameText;
    [Set] public SceneObject faceIconParent;

    public static void SetUserCard(KvUserCard pUserCard) => s_UserCard = pUserCard;

    public static void SetCloseCallback(Action? cbOnClose) => s_OnClose = cbOnClose;

    protected override void OnCreated() =>
        KvLoadCounter.LoadOnAwake(this, loads => KvDef.GetCardCostumeFromUserCard(s_UserCard!).GetSpriteThumbnail(loads.Add<Sprite?>()));

    protected override void OnDestroyed() => s_OnClose = null;

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopDownEnd(s_OnClose);
        cardNameText.Content = s_UserCard!.GetAnnouncedName();
        var icon = KvFaceIcon.LoadFaceIconThumbXS(faceIconParent);
        icon.SetCardData(s_UserCard);
        icon.SetRarityIconActive(false);
        icon.SetScale(c_ICON_SIZE);
    }
}
