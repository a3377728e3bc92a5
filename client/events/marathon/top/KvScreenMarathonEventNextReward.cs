namespace Troupe.Client;

/// <summary>An event's next reward with the points that are missing, which can be counted down.</summary>
public class KvScreenMarathonEventNextReward : Component
{
    [Set] public SceneObject nextRewardIcon;
    [Set] public Text nextRewardPointText;

    /// <summary>Stands for a repeating reward, which is not known before it is won.</summary>
    [Set] public Sprite randomItemSprite;

    public Material? randomItemMatrial;
    public float c_POINT_GET_ANIMATION_TIME = 1;

    private int requiringPoint, requiringPointDecreased;
    private float elapsedTime;
    private bool isPlayingAnim;
    private Action? animationEndCallback;
    private KvItemThumbnail? itemThumbnail;

    /// <summary>Shows the widget once it has the picture. A count-down that runs ends without its callback.</summary>
    public void SetRewardData(KvEventNextRewardSet pRewardSet)
    {
        requiringPoint = pRewardSet.requiringPoint;
        isPlayingAnim = false;
        animationEndCallback = null;
        nextRewardPointText.ShowPlain(requiringPoint);
        itemThumbnail ??= KvItemThumbnail.Load(nextRewardIcon);
        if (pRewardSet.rewardType == KvDef.eREWARD_TYPE.ITERATING_REWARD)
        {
            itemThumbnail.SetItemSprite(randomItemSprite, randomItemMatrial);
            Show();
        }
        else itemThumbnail.UpdateItem(pRewardSet.itemId, pRewardSet.itemType, Show);

        void Show()
        {
            if (nextRewardIcon != null) Object.Active = true;
        }
    }

    /// <summary>Without points nothing is counted, and the callback does not run.</summary>
    public void DoPointGetAnimation(int getEventPoint, Action? endCallBack)
    {
        animationEndCallback = endCallBack;
        if (getEventPoint > 0)
        {
            requiringPointDecreased = Math.Max(requiringPoint - getEventPoint, 0);
            elapsedTime = 0;
            isPlayingAnim = true;
        }
    }

    /// <summary>Ends a running count-down inside the call.</summary>
    public void SkipAnimation() => Count(c_POINT_GET_ANIMATION_TIME);

    protected override void OnFrame() => Count(elapsedTime + Time.Delta);

    private void Count(float time)
    {
        if (!isPlayingAnim) return;
        elapsedTime = Math.Min(time, c_POINT_GET_ANIMATION_TIME);
        nextRewardPointText.ShowPlain((int)MathF.Round(float.Lerp(requiringPoint, requiringPointDecreased, elapsedTime / c_POINT_GET_ANIMATION_TIME)));
        isPlayingAnim = elapsedTime < c_POINT_GET_ANIMATION_TIME;
        if (!isPlayingAnim) animationEndCallback?.Invoke();
    }
}
