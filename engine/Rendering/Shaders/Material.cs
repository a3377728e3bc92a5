using System.Collections.Concurrent;
using System.Globalization;

namespace Troupe.Engine;

/// <summary>
/// A shader by name with its values; the shaders are text files in resources/Shaders. What a material leaves out has the
/// value that stands in the shader.
/// </summary>
public sealed class Material : EngineObject
{
    private static readonly Dictionary<string, Vector4> Shared = [];
    private static readonly ConcurrentDictionary<string, string> TilingNames = [];
    private readonly Dictionary<string, Vector4> values = [];
    private readonly Dictionary<string, Texture?> textures = [];
    private string shader;

    public Material(string shader) => Name = this.shader = shader;

    /// <summary>
    /// From "Wave length=40 height=6"; a value may have up to four parts, "0.5,1", or be a colour or the path of a picture. Null for
    /// other text.
    /// </summary>
    public static Material? Parse(string text, Func<string, Texture?>? pictures = null)
    {
        string[] words = text.Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
        var material = new Material(words.Length > 0 ? words[0] : "");
        foreach (string word in words.AsSpan(Math.Min(1, words.Length)))
        {
            string[] parts = word.Split('=', ',');
            if (parts.Length is < 2 or > 5) return null;
            if (Numbers(parts.AsSpan(1)) is { } value) material.Set(parts[0], value);
            else if (Color.TryParse(parts[1], out var color)) material.Set(parts[0], color);
            else if (parts.Length == 2 && pictures?.Invoke(parts[1]) is { } picture) material.Set(parts[0], picture);
            else return null;
        }
        return material;
    }

    private static Vector4? Numbers(ReadOnlySpan<string> parts)
    {
        var value = new Vector4();
        for (int i = 0; i < parts.Length; i++)
        {
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out float part)) return null;
            value[i] = part;
        }
        return value;
    }

    /// <summary>The name of its file or, for a <see cref="ShaderFile"/>, the one stated in it.</summary>
    public string Shader { get => shader; set { shader = value; Renderer.Touch(); } }

    /// <summary>One of its own with the same shader and values; the pictures are shared.</summary>
    public Material Copy()
    {
        var copy = new Material(shader) { Name = Name };
        foreach (var (name, value) in values) copy.values[name] = value;
        foreach (var (name, texture) in textures) copy.textures[name] = texture;
        return copy;
    }

    /// <summary>Whether its <see cref="ShaderFile"/> reads a value of this name.</summary>
    public bool Has(string name) => ShaderFile.Find(shader)?.Reads(name) == true;

    /// <summary>0 unless it was set.</summary>
    public float FloatOf(string name) => values.GetValueOrDefault(name).X;

    /// <summary>White unless it was set.</summary>
    public Color ColorOf(string name) => values.TryGetValue(name, out var v) ? new Color(v.X, v.Y, v.Z, v.W) : Color.White;

    public Texture? TextureOf(string name) => textures.TryGetValue(name, out var texture) && texture != null ? texture : null;

    /// <summary>How often a picture is laid across and up; the shader reads it as the picture's name followed by "Tiling".</summary>
    public void SetTiling(string picture, Vector2 tiling) => Set(TilingName(picture), new Vector4(tiling, 0, 0));

    public Vector2 TilingOf(string picture) => values.TryGetValue(TilingName(picture), out var v) ? v.AsVector2() : Vector2.One;

    private static string TilingName(string picture) => TilingNames.GetOrAdd(picture, static name => name + "Tiling");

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
}
