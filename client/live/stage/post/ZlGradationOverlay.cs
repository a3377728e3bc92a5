namespace Troupe.Client;

/// <summary>Lays coloured light over the picture, from one side to the other; each colour counts as far as its alpha says.</summary>
public class ZlGradationOverlay : ImageEffect
{
    public Color topColor = Color.Clear, bottomColor = Color.Clear;

    /// <summary>Where the two meet: 0 at the bottom, 1 in the middle, 2 at the top.</summary>
    public float centerPos = 1;

    /// <summary>Degrees against the clock.</summary>
    public float angle;
    public float strength = 1;

    private readonly Material GradationOverlayMaterial = new("Velto/GradationOverlay");

    protected override void Render(RenderTexture source, RenderTexture destination)
    {
        var material = GradationOverlayMaterial;
        material.Set("_TopColor", topColor);
        material.Set("_BottomColor", bottomColor);
        material.Set("_CenterPos", centerPos);
        material.Set("_Angle", angle);
        material.Set("_Strength", strength);
        destination.Fill(source, material);
    }
}
