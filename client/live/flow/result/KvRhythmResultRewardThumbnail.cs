/*
 * Loads a reward's picture, lays a veil over it and plays the clip that turns one into the other.
 * The end is noticed in OnFrame, by the clip no longer playing, and not by the clip itself.
 */
namespace Troupe.Client;

/// <summary>A veil that turns over into a reward's picture.</summary>
public class KvRhythmResultRewardThumbnail : Component
{
    [Set] public ClipPlayer effectAnimation;
    [Set] public SceneObject changedThumbnail;
    [Set] public Image thumbnailBack;

    private Action? onEndAnimation;

    public void SetChangedThumbnail(int itemId, string itemType, int quantity)
    {
        var thumbnail = KvItemThumbnail.Load(changedThumbnail, itemId, itemType);
        if (!KvDef.IsCard(itemType)) thumbnail.SetAndShowQuantity(quantity);
    }

    public void SetThumbnailBack(Sprite pVeil) => thumbnailBack.Sprite = pVeil;

    /// <summary>The callback runs once, also after a skip.</summary>
    public void PlayAnimation(Action? cbOnEndAnimation)
    {
        onEndAnimation = cbOnEndAnimation;
        effectAnimation.Play();
    }

    public void SkipAnimation()
    {
        // A clip that was not started yet is started first, then moved to its end; a waiting
        // callback is left to OnFrame.
        if (!effectAnimation.IsPlaying) effectAnimation.Play();
        effectAnimation.States[0].NormalizedTime = 1;
    }

    protected override void OnFrame()
    {
        if (effectAnimation.IsPlaying || onEndAnimation is not { } callback) return;
        // Cleared before the call, so that a callback which starts the animation again keeps its
        // new one.
        onEndAnimation = null;
        callback();
    }
}
