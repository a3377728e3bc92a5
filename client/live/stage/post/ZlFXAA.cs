namespace Troupe.Client;

/// <summary>Smooths the stairs of edges. It switches itself off where the graphics cannot do it.</summary>
public class ZlFXAA : ImageEffect
{
    private enum Pass { Main, Quick }

    /// <summary>Smaller steps of brightness are no edges: in the dark, and as a share of the brighter side.</summary>
    public float edgeThresholdMin = 0.0625f, edgeThreshold = 0.166f;
    public float edgeSharpness = 4;

    private readonly Material FXAAMaterial = new("Velto/FXAA");

    protected override void OnEnabled() => Enabled = ShaderFile.Find(FXAAMaterial.Shader) is { IsSupported: true };

    protected override void Render(RenderTexture source, RenderTexture destination)
    {
        FXAAMaterial.Set("_EdgeThresholdMin", edgeThresholdMin);
        FXAAMaterial.Set("_EdgeThreshold", edgeThreshold);
        FXAAMaterial.Set("_EdgeSharpness", edgeSharpness);
        bool isPressed = Renderer.IsSoftware && ZethLiveManager.IsHardwareSpec_LOW();
        destination.Fill(source, FXAAMaterial, (int)(isPressed ? Pass.Quick : Pass.Main));
    }
}
