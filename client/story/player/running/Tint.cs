namespace Kv;

/// <summary>An object's one colour: that of its picture or text, else its camera's background, else black.</summary>
internal readonly struct Tint(SceneObject target)
{
    private readonly Graphic? graphic = target.Get<Graphic>();
    private readonly Camera? camera = target.Get<Camera>();

    public Color Color
    {
        get => graphic?.Color ?? camera?.Background ?? Color.Black;
        set
        {
            if (graphic is not null) graphic.Color = value;
            else camera?.Background = value;
        }
    }
}
