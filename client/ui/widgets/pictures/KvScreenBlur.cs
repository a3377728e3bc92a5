namespace Troupe.Client;

/// <summary>
/// Shows a blurred still of the screen in the image beside it. The blur is worked out once for each
/// <see cref="Capture"/>, so that a still costs no more than any other picture.
/// </summary>
public class KvScreenBlur : Component
{
    /// <summary>The still is so many times smaller than the screen; nobody sees that through the blur.</summary>
    private const int Shrink = 4;

    /// <summary>How far a pixel of the still spreads at a radius of 1.</summary>
    private const float Reach = 10;

    [Set] public Image image;
    public float blurRadius = 1;

    /// <summary>What is blurred; the screen as it is without it.</summary>
    public Texture? Source { get; set; }

    public bool IsOn { get => image.Enabled; set => image.Enabled = value; }

    /// <summary>A still of the screen, without this one.</summary>
    public Texture ReadScreen()
    {
        bool wasOn = IsOn;
        IsOn = false;
        var still = Screen.Read(Shrink);
        IsOn = wasOn;
        return still;
    }

    public void Capture()
    {
        var still = Source ?? ReadScreen();
        var picture = Blur.Soften(still, Math.Clamp(blurRadius, 0, 10) * Reach);
        if (Source is null) Destroy(still);
        Drop(image.Sprite);
        image.Sprite = new Sprite(picture);
    }

    /// <summary>Gives the still back.</summary>
    public void Free()
    {
        Drop(image.Sprite);
        image.Sprite = null;
    }

    private static void Drop(Sprite? sprite)
    {
        if (sprite == null) return;
        Destroy(sprite.Texture);
        Destroy(sprite);
    }

    protected override void OnDestroyed() => Free();
}
