using System.Globalization;

namespace Troupe.Engine;

/// <summary>
/// A shader by name with its values; the shaders are text files in resources/Shaders. What a material leaves out has the
/// value that stands in the shader.
/// </summary>
public sealed class Material : EngineObject
{
    private static readonly Dictionary<string, Vector4> Shared = [];
    private readonly Dictionary<string, Vector4> values = [];
    private readonly Dictionary<string, Texture?> textures = [];
    private string shader;

    public Material(string shader) => Name = this.shader = shader;

    /// <summary>From "Wave length=40 height=6"; a value may have up to four parts, "0.5,1". Null for other text.</summary>
    public static Material? Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var material = new Material(words.Length > 0 ? words[0] : "");
        foreach (var word in words.AsSpan(Math.Min(1, words.Length)))
        {
            var parts = word.Split('=', ',');
            var value = new Vector4();
            if (parts.Length is < 2 or > 5) return null;
            for (int i = 1; i < parts.Length; i++)
            {
                if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out float part)) return null;
                value[i - 1] = part;
            }
            material.Set(parts[0], value);
        }
        return material;
    }

    public string Shader { get => shader; set { shader = value; Renderer.Touch(); } }

    public void Set(string name, float value) => Set(name, new Vector4(value));

    public void Set(string name, Vector4 value)
    {
        if (values.TryGetValue(name, out var old) && old == value) return;
        values[name] = value;
        Renderer.Touch();
    }

    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    public void Set(string name, Texture? value)
    {
        if (textures.TryGetValue(name, out var old) && ReferenceEquals(old, value)) return;
        textures[name] = value;
        Renderer.Touch();
    }

    /// <summary>A value for all shaders that do not get their own.</summary>
    public static void SetGlobal(string name, float value)
    {
        if (Shared.TryGetValue(name, out var old) && old.X == value) return;
        Shared[name] = new Vector4(value);
        Renderer.Touch();
    }

    internal bool TryGet(string name, out Vector4 value) => values.TryGetValue(name, out value) || Shared.TryGetValue(name, out value);

    internal Texture? TextureOf(string name) => textures.TryGetValue(name, out var texture) && texture != null ? texture : null;
}
