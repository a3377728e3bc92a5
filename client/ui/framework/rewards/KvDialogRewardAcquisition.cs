namespace Troupe.Client;

/// <summary>A reward's picture and name. Whoever opens it hands them over before it starts.</summary>
public class KvDialogRewardAcquisition : Component
{
    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast toPresentBtn, closeBtn;
    [Set] public Image rewardThumbnail;
    [Set] public Text V_REWARD_NAME;

    private Sprite? thumbnailReward;
    private string rewardName = "";

    public static KvDialogRewardAcquisition? I { get; private set; }

    public void SetParameter(Sprite? pRewardSprite, string pRewardName)
    {
        thumbnailReward = pRewardSprite;
        rewardName = pRewardName;
    }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }

    protected override void OnStarted()
    {
        // Without a sprite the image keeps the picture it already has.
        if (thumbnailReward != null) rewardThumbnail.Sprite = thumbnailReward;
        V_REWARD_NAME.Content = rewardName;
        toPresentBtn.OnClickUp(() => { });
        closeBtn.OnClickUp(selfDialog.CloseDialog);
    }
}
