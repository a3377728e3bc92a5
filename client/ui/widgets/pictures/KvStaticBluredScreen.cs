/*
 * Switches the blurred still of a KvScreenBlur on or off, in one step or in a fade that blurs it
 * anew each frame with another radius. Both ways first stop a running fade and set the new state
 * at once. A fade in reads the screen into a still that is kept here, and a later fade out blurs
 * that still again.
 */
using System.Collections;

namespace Troupe.Client;

/// <summary>Puts a blurred still of the screen behind a panel, at once or by and by.</summary>
public class KvStaticBluredScreen : Component
{
    [Set] public KvScreenBlur staticBluredScreen;

    /// <summary>When fully on.</summary>
    public float blurMaxRadius = 1;

    /// <summary>Of a whole fade, in seconds.</summary>
    public float duration = 1;

    private Texture? mbrCapturedTexture;
    private Routine? mbrFade;
    private bool mbrBlurEnabled;

    protected override void OnStarted() => SetBlurEnabled(false);

    protected override void OnDestroyed() => Destroy(mbrCapturedTexture);

    /// <summary>The newer state as soon as a fade has begun.</summary>
    public bool IsBlurEnabled() => mbrBlurEnabled;

    public void SetBlurEnabled(bool enabled)
    {
        mbrFade?.Stop();
        mbrBlurEnabled = enabled;
        // A fade that was stopped midway has not cleared the source, and Show would then blur its
        // old still instead of the present screen.
        staticBluredScreen.Source = null;
        if (enabled) Show(blurMaxRadius);
        else Hide();
    }

    public void SetBlurEnabledWithFadeInOut(bool enabled)
    {
        mbrFade?.Stop();
        mbrBlurEnabled = enabled;
        mbrFade = StartRoutine(enabled ? _ToggleBlur(true, 0, blurMaxRadius) : _ToggleBlur(false, blurMaxRadius, 0));
    }

    public void ToggleBlur() => SetBlurEnabledWithFadeInOut(!IsBlurEnabled());

    private void Show(float radius)
    {
        staticBluredScreen.blurRadius = radius;
        staticBluredScreen.Capture();
        staticBluredScreen.IsOn = true;
    }

    private void Hide()
    {
        staticBluredScreen.IsOn = false;
        staticBluredScreen.Free();
    }

    private IEnumerator _ToggleBlur(bool blurEnabled, float from, float to)
    {
        if (blurEnabled)
        {
            yield return Wait.FrameEnd;
            Destroy(mbrCapturedTexture);
            mbrCapturedTexture = staticBluredScreen.ReadScreen();
        }
        staticBluredScreen.Source = mbrCapturedTexture;
        // With a maximum of 1 and a duration of 2, a frame of 0.5 seconds moves the radius by
        // 0.25. A duration of 0 starts at the target and skips the loop.
        float rate = duration > 0 ? (to - from) / duration : 0, radius = duration > 0 ? from : to;
        Show(radius);
        while (radius != to)
        {
            yield return null;
            // The clamp lands exactly on 0 or the maximum, which are the two targets, so the test
            // for inequality can end the loop.
            Show(radius = Math.Clamp(radius + rate * Time.Delta, 0, blurMaxRadius));
        }
        if (!blurEnabled) Hide();
        staticBluredScreen.Source = null;
    }
}
