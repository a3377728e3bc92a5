namespace Troupe.Engine;

/// <summary>Softens pictures as a lens does. Without graphics nothing happens.</summary>
public static class Blur
{
    /// <summary>A softer copy; the radius counts in the picture's own pixels, and the copy may be smaller.</summary>
    /// <param name="shrink">Makes the copy so many times smaller each way, which nobody sees from half the radius on.</param>
    public static RenderTexture Soften(Texture picture, float radius, int shrink = 1)
    {
        int width = Math.Max(1, picture.Width / shrink), height = Math.Max(1, picture.Height / shrink);
        var soft = new RenderTexture(width, height) { Name = "Blur" };
        var across = new RenderTexture(width, height);
        var material = new Material("Blur");
        material.Set("radius", radius / shrink);
        material.Set("way", new Vector4(1f / width, 0, 0, 0));
        across.Fill(picture, material);
        material.Set("way", new Vector4(0, 1f / height, 0, 0));
        soft.Fill(across, material);
        EngineObject.DestroyNow(across);
        return soft;
    }
}
