namespace Kv.CutinEffect;

/// <summary>The attendant shops for the party. It ends by itself.</summary>
public class ShoppingCutin : TemplateCutin
{
    [Set] private KvClipAnimation cutinAnimation;

    public static ShoppingCutin Create(SceneObject parent) => Instantiate<ShoppingCutin>(parent, nameof(ShoppingCutin));

    protected override Task Play(CancellationToken ct)
    {
        Show(cutinAnimation);
        return HideAtEnd(cutinAnimation, ct);
    }
}
