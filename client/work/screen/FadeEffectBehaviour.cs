/*
 * Blends one image between the fade colour and its transparent twin, frame by frame. Fading in
 * clears the veil and fading out covers the screen.
 */
namespace Kv.Work;

/// <summary>A veil of one colour. It takes the pointer only while it fades, and a fade that is cancelled leaves it clear.</summary>
public class FadeEffectBehaviour : Component, IFadeEffect
{
    [Set] private Image effectImage;
    [Set] private Color fadeColor = Color.Black;
    [Set] private float duration = 1;

    private Color? clearColor;

    /// <summary>
    /// Only alpha differs from fadeColor, so the blend never shifts the hue. It is computed once,
    /// so later changes to fadeColor are not picked up.
    /// </summary>
    public Color ClearColor => clearColor ??= fadeColor with { A = 0 };

    public ValueTask FadeInAsync(CancellationToken ct) => FadeAsync(fadeColor, ClearColor, ct);

    public ValueTask FadeOutAsync(CancellationToken ct) => FadeAsync(ClearColor, fadeColor, ct);

    private async ValueTask FadeAsync(Color from, Color to, CancellationToken ct)
    {
        // A veil already at its target returns at once, without waiting a frame.
        if (effectImage.Color == to) return;
        var end = ClearColor;
        effectImage.TakesPointer = true;
        try
        {
            for (float time = 0; time < duration; time += Time.Delta)
            {
                effectImage.Color = Color.Lerp(from, to, time / duration);
                await Frames.Next(ct);
            }
            // The loop stops short of the full blend, so the exact target is set in the finally
            // block. A duration of zero goes straight there.
            end = to;
        }
        finally
        {
            // The image may have been destroyed while the fade was waiting.
            if (effectImage != null)
            {
                effectImage.Color = end;
                effectImage.TakesPointer = false;
            }
        }
    }
}
