/*
 * Blurs the picture into a smaller copy, first across and then down, and lets a last pass join it
 * with the sharp one by depth. Both blurs share one material, so each fill needs its offset set
 * just before.
 */
namespace Troupe.Client;

/// <summary>Softens what lies far from one distance.</summary>
public class ZlDepthOfField : ImageEffect
{
    /// <summary>
    /// The order counts: each value is cast to the number of the shader's pass.
    /// </summary>
    private enum Pass { Blur, DOF, DOFDebug }

    public float FocalDistance = 2;

    /// <summary>The higher, the sooner things are out of focus.</summary>
    public float Hardness = 4;

    /// <summary>The soft picture is so many times and once more smaller.</summary>
    public int blurDownsample = 1;
    public float maxBlurRadius = 1;
    public bool enableDebugDepth;

    private readonly Material DOFMaterial = new("Velto/DepthOfField");

    protected override void Render(RenderTexture source, RenderTexture destination)
    {
        // With 0 or less the size stays; with 1, 1920 by 1080 becomes 960 by 540.
        int shrink = Math.Max(0, blurDownsample) + 1, width = source.Width / shrink, height = source.Height / shrink;
        RenderTexture across = RenderTexture.Borrow(width, height), soft = RenderTexture.Borrow(width, height);
        // Divided by the full width, not the shrunken one, so blurDownsample does not change the
        // blur's reach.
        DOFMaterial.Set("_texelOffsetScale", new Vector4(maxBlurRadius / source.Width, 0, 0, 0));
        across.Fill(source, DOFMaterial, (int)Pass.Blur);
        DOFMaterial.Set("_texelOffsetScale", new Vector4(0, maxBlurRadius / source.Height, 0, 0));
        soft.Fill(across, DOFMaterial, (int)Pass.Blur);
        var camera = Get<Camera>()!;
        DOFMaterial.Set("_blurTex", soft);
        DOFMaterial.Set("_depthTex", Depth);
        DOFMaterial.Set("_planes", new Vector4(camera.Near, camera.Far, 0, 0));
        DOFMaterial.Set("_focalDist", FocalDistance);
        DOFMaterial.Set("_hardness", Hardness);
        destination.Fill(source, DOFMaterial, (int)(enableDebugDepth ? Pass.DOFDebug : Pass.DOF));
        // Given back only now, since the last pass still reads the soft picture.
        across.GiveBack();
        soft.GiveBack();
    }
}
