/*
 * Shows one clip and passes on the task of HideAtEnd, so the cut-in lasts as long as that task and
 * awaits no tap.
 */
namespace Kv.CutinEffect;

/// <summary>Fever begins. It ends by itself.</summary>
public class FeverStartCutin : TemplateCutin
{
    [Set] private KvClipAnimation startAnimation;

    public static FeverStartCutin Create(SceneObject parent) => Instantiate<FeverStartCutin>(parent, nameof(FeverStartCutin));

    protected override Task Play(CancellationToken ct)
    {
        Show(startAnimation);
        return HideAtEnd(startAnimation, ct);
    }
}
