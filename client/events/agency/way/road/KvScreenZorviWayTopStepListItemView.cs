/*
 * Shows a step's state by a clip, its worth by sprites and its waiting reward by a thumbnail. The
 * object belongs to a scroll item whose index can change, so Init hands the caller a handler for
 * each change, and that handler has to set all that depends on the step, or the look of the former
 * step remains. The setters hold no state of the mission themselves.
 */
namespace Troupe.Client;

/// <summary>One step of one lane, with the stretch of road that leads to it. It grows more precious with each rise of her card.</summary>
public sealed class KvScreenZorviWayTopStepListItemView : Component
{
    private const string c_RELEASE_ANIM_NAME = "Zizera_top_road_release", c_LOOP_RELEASE_ANIM_NAME = "Zizera_top_road_release_after",
        c_UNRELEASE_ANIM_NAME = "Zizera_top_road_unreleased", c_RELEASED_STEP_ANIM_NAME = "Zizera_top_road_release_past",
        c_INITIAL_STEP_UNRELEASE_ANIM_NAME = "Zizera_top_road_initial_off", c_INITIAL_STEP_RELEASED = "Zizera_top_road_initial_on",
        c_INITIAL_STEP_CHALLENGEING = "Zizera_top_road_initial_challenging";

    [Set] public KvScrollItemFast thisItem;
    [Set] public KvClipAnimation stepAnimation;
    [Set] public Image lockImage, roadImage, starImage;
    [Set] public Image[] stepImages = [], auraImages = [], flashingStarImage = [];
    [Set] public Sprite[] stepSprites = [], roadSprites = [], auraSprites = [], starSprites = [], flashingStarSprites = [];

    /// <summary>What waits on a step that nobody has reached: the first of its rewards, in a golden light if it raises her card.</summary>
    [Set] public SceneObject rewardPlace, riseLight;

    /// <summary>
    /// Made when a reward is first shown, then refilled for later ones.
    /// </summary>
    private KvItemThumbnail? reward;

    public void Init(Action<int, KvScreenZorviWayTopStepListItemView> onItemIndexChanged)
    {
        thisItem.cb_OnItemIndexChanged += index => onItemIndexChanged(index, this);
        // The event tells only of changes, so the index the item already has is reported by hand.
        // Call Init once, as each call adds another subscription.
        onItemIndexChanged(thisItem.itemIndex, this);
    }

    /// <summary>
    /// A later step uses the loop in which PlayReleaseAnimation ends, so a step just released and
    /// one laid afresh look the same.
    /// </summary>
    public void PlayChallengeingAnimation(bool bIsFirst) => Play(bIsFirst ? c_INITIAL_STEP_CHALLENGEING : c_LOOP_RELEASE_ANIM_NAME);

    public void PlayReleasedAnimation(bool bIsFirst) => Play(bIsFirst ? c_INITIAL_STEP_RELEASED : c_RELEASED_STEP_ANIM_NAME);

    public void PlayUnReleaseAnimation(bool bIsFirst) => Play(bIsFirst ? c_INITIAL_STEP_UNRELEASE_ANIM_NAME : c_UNRELEASE_ANIM_NAME);

    public void PlayReleaseAnimation(Action cbNextAction)
    {
        stepAnimation.Reset();
        stepAnimation.Play(() =>
        {
            // The loop starts before the next action, so a clip chosen by that action is not
            // overwritten.
            Play(c_LOOP_RELEASE_ANIM_NAME);
            cbNextAction();
        }, c_RELEASE_ANIM_NAME);
    }

    public void SetStepImage(int sRarityUpCount) => Show(stepSprites, sRarityUpCount, stepImages);

    public void SetRoadImage(int sRarityUpCount) => Show(roadSprites, sRarityUpCount, roadImage);

    public void SetStarImage(int sRarityUpCount) => Show(starSprites, sRarityUpCount, starImage);

    public void SetAuraImage(int sRarityUpCount) => Show(auraSprites, sRarityUpCount, auraImages);

    public void SetFlashingStarImage(int sRarityUpCount) => Show(flashingStarSprites, sRarityUpCount, flashingStarImage);

    public void SetReward(KvMasterMissionRewardItem? pReward, bool bIsRise)
    {
        riseLight.Active = bIsRise;
        // Without a reward the place is merely hidden; a thumbnail made earlier stays inside with
        // its old item until the next UpdateItem.
        rewardPlace.Active = pReward is not null;
        if (pReward is null) return;
        if (reward == null) reward = KvItemThumbnail.Load(rewardPlace);
        reward.UpdateItem(pReward.itemId, pReward.itemType);
    }

    public void SetActive(bool bIsActive) => Object.Active = bIsActive;

    public void SetLocked(bool bIsLocked) => lockImage.Object.Active = bIsLocked;

    public int GetItemIndex() => thisItem.itemIndex;

    public KvScrollItemFast GetScrollItem() => thisItem;

    public Vector3 GetPosition() => Object.Position;

    private void Play(string clip) => stepAnimation.Play(null, clip);

    private static void Show(Sprite[] sprites, int count, params ReadOnlySpan<Image> images)
    {
        // Counts beyond the last sprite keep the last: with 3 sprites a count of 5 takes index 2.
        // The count must not be negative, nor the sprites empty while there are images to fill.
        foreach (var image in images) image.Sprite = sprites[Math.Min(count, sprites.Length - 1)];
    }
}
