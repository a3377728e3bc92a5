namespace Troupe.Client;

/// <summary>Makes the show brighter for a big screen, whose grid of lamps takes light away again.</summary>
public class ScreenBrightness : ImageEffect
{
    private Material? material;

    protected override void OnCreated() => material = Resources.Load<Material>("material/matScreenBrightness");

    protected override void Render(RenderTexture source, RenderTexture destination) => destination.Fill(source, material);
}
