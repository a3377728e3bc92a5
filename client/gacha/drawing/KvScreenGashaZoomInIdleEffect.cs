/*
 * Plays the one zoom clip that fits the rarity and reports its end. StartZoomInAnimation chooses
 * and starts the clip, OnFrame notices that it has stopped, and End calls back.
 * SetGashaBackgroundSprite copies the sprites that KvScreenGashaCommonUI holds at that moment, so
 * they must have been set there before.
 */
namespace Troupe.Client;

/// <summary>The invitation opens, and its light hints at the best rarity of the draw.</summary>
public class KvScreenGashaZoomInIdleEffect : Component
{
    [Set] public ClipPlayer zoomInN, zoomInR, zoomInSR, zoomInSSR;
    [Set] public List<Image> backgrounds = [], zoomInBackgrounds = [];

    private Action? animationEndCallBack;
    private ClipPlayer? playingAnimation;

    public void SetGashaBackgroundSprite()
    {
        foreach (var image in backgrounds) image.Sprite = KvScreenGashaCommonUI.I!.GetEffectBackground();
        foreach (var image in zoomInBackgrounds) image.Sprite = KvScreenGashaCommonUI.I!.GetEffectZoomInBackground();
    }

    /// <summary>What is no rarity shows as the lowest.</summary>
    public void StartZoomInAnimation(Action endCallBack, KvDef.eRARITY rarity)
    {
        animationEndCallBack = endCallBack;
        playingAnimation = rarity switch
        {
            KvDef.eRARITY.SSR => zoomInSSR,
            KvDef.eRARITY.SR => zoomInSR,
            KvDef.eRARITY.R => zoomInR,
            _ => zoomInN,
        };
        playingAnimation.Object.Active = true;
        playingAnimation.Play();
    }

    public void SkipZoomInAnimation()
    {
        if (playingAnimation is not null) End().Active = false;
    }

    protected override void OnFrame()
    {
        if (playingAnimation is not { IsPlaying: false }) return;
        var shown = End();
        // The clip stays for one more frame, in which the screen can start what follows; hiding it
        // at once could leave a gap.
        KvWait.WaitFrame(1, () =>
        {
            if (!IsDestroyed) shown.Active = false;
        });
    }

    private SceneObject End()
    {
        // Kept because playingAnimation is cleared before the callback, which may then start a new
        // zoom without losing it and is not called twice for one clip.
        var shown = playingAnimation!.Object;
        playingAnimation = null;
        animationEndCallBack?.Invoke();
        return shown;
    }
}
