namespace Troupe.Client;

/// <summary>Makes what is bright glow: it is blurred through ever smaller pictures and added back.</summary>
public class Bloom : ImageEffect
{
    private enum ShaderPass { ExtractBrightness, Downsampling, Upsampling, UpsamplingIntensity, Debug }

    public string _shader = "Velto/PostProcessing/Bloom";
    public float Intensity = 0.5f;

    /// <summary>How often the picture is halved: the more, the wider the glow.</summary>
    public int SamplingCount = 6;

    /// <summary>What is brighter glows, and what is a little darker begins to.</summary>
    public float Threshold = 0.5f, SoftThreshold = 1.5f;
    public Color Color = Color.White;

    /// <summary>How much of the scene's light tints the glow.</summary>
    public float AddDirectionalLightColor;

    /// <summary>Begins at a quarter of the size instead of half.</summary>
    public bool FirstReduction;

    /// <summary>Shows the glow alone.</summary>
    public bool Debug;

    private readonly RenderTexture[] _renderTextures = new RenderTexture[16];
    private Material? _material;

    public Material CreateMaterial() => _material ??= new Material(_shader);

    protected override void Render(RenderTexture source, RenderTexture destination)
    {
        var material = CreateMaterial();
        material.Set("_Threshold", Threshold);
        material.Set("_SoftThreshold", SoftThreshold);
        var (width, height) = FirstReduction ? (Half(source.Width), Half(source.Height)) : (source.Width, source.Height);
        var current = source;
        int levels = 0;
        for (; levels < Math.Min(SamplingCount, _renderTextures.Length); levels++)
        {
            width = Half(width);
            height = Half(height);
            if (width < 2 || height < 2) break;
            var level = _renderTextures[levels] = RenderTexture.Borrow(width, height);
            level.Fill(current, material, (int)(levels == 0 ? ShaderPass.ExtractBrightness : ShaderPass.Downsampling));
            current = level;
        }
        for (int i = levels - 2; i >= 0; i--)
        {
            _renderTextures[i].Fill(current, material, (int)ShaderPass.Upsampling);
            current = _renderTextures[i];
        }
        material.Set("_Intensity", Intensity);
        material.Set("_SourceTex", source);
        material.Set("_Color", Color);
        material.Set("_AddDirectionalLightColor", AddDirectionalLightColor);
        destination.Fill(current, material, (int)(Debug ? ShaderPass.Debug : ShaderPass.UpsamplingIntensity));
        foreach (var level in _renderTextures.AsSpan(0, levels)) level.GiveBack();

        static int Half(int size) => (size + 1) / 2;
    }
}
