using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>
/// One drawing of a <see cref="ShaderFile"/>. After its name may stand: "blend" (over what is there, premultiplied, so that a colour
/// without alpha adds light; writes no depth), "cull=front" or "cull=none", "depth=ignore", and "unmirrored" (left out in mirrors).
/// </summary>
internal sealed class ShaderPass(string path, string code, string[] words)
{
    private readonly (bool WasTried, Shader? Shader)[] built = new (bool, Shader?)[2];

    public bool Blends { get; } = words.Contains("blend");
    public bool TestsDepth { get; } = !words.Contains("depth=ignore");
    public bool ShowsInMirrors { get; } = !words.Contains("unmirrored");

    /// <summary>The side that is not drawn.</summary>
    public TriangleFace? Culls { get; } =
        words.Contains("cull=none") ? null : words.Contains("cull=front") ? TriangleFace.Front : TriangleFace.Back;

    /// <summary>Null for one that does not compile, which is told once.</summary>
    public Shader? ShaderFor(bool skinned)
    {
        ref var one = ref built[skinned ? 1 : 0];
        if (!one.WasTried) one = (true, Shader.FromText(path, $"#define PASS_{words[0]}\n" + (skinned ? "#define SKINNED\n" : ""), code));
        return one.Shader;
    }
}
