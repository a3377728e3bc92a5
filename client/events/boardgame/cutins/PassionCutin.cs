/*
 * Runs a clip to a set second, holds it there for a tap, then lets it go on to its end and hides
 * it. Create hands in the words and the click source that Play waits on, so an instance has to
 * come from there.
 */
namespace Kv.CutinEffect;

/// <summary>A fiery word, which stays until it is tapped.</summary>
public class PassionCutin : TemplateCutin
{
    [Set] private KvClipAnimation cutinAnimation;

    /// <summary>Seconds into the clip.</summary>
    [Set] private float waitAt;
    [Set] private Text serifText;

    private Observable<Unit> clickSource;

    public static PassionCutin Create(SceneObject parent, string serif, Observable<Unit> clickSource)
    {
        var cutin = Instantiate<PassionCutin>(parent, nameof(PassionCutin));
        cutin.serifText.Content = serif;
        cutin.clickSource = clickSource;
        return cutin;
    }

    protected override async Task Play(CancellationToken ct)
    {
        Show(cutinAnimation);
        await Frames.Seconds(waitAt, ct);
        await HoldForTap(cutinAnimation, waitAt, clickSource, ct);
        await HideAtEnd(cutinAnimation, ct);
    }
}
