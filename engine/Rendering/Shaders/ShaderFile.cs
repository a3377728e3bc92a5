using System.Text.RegularExpressions;

namespace Troupe.Engine;

/// <summary>
/// A shader for meshes or image effects: one text, NAME.shader somewhere below resources/Shaders, for both stages of all its passes.
/// Materials name it by its file or by the name that it states. It is read without graphics. Lines that the engine reads:
/// <code>
/// #pragma name Some/Full Name
/// #pragma queue -10                   what is lower is drawn first, within the opaque and within the blended
/// #pragma pass Main blend cull=none   see ShaderPass; while it compiles, PASS_Main is defined
/// #pragma clear _Reflection           a picture that is clear while the material has none; others are white then
/// #pragma fades _Tint                 nothing is drawn while this colour has no alpha
/// #include "Mesh.glsl"                from the same folder
/// </code>
/// </summary>
public sealed partial class ShaderFile
{
    private static readonly Texture White = Texture.FromPixels(1, 1, [255, 255, 255, 255], "white");
    private static readonly Texture Clear = Texture.FromPixels(1, 1, [0, 0, 0, 0], "clear");
    private static (string Folder, Dictionary<string, ShaderFile> ByName)? known;
    private readonly HashSet<string> uniforms = [], clearPictures = [];
    private readonly string? fadesBy;

    private ShaderFile(string path)
    {
        Name = Path.GetFileNameWithoutExtension(path);
        string own = File.ReadAllText(path);
        string text = IncludePattern().Replace(own, include =>
            File.ReadAllText(Path.Combine(Path.GetDirectoryName(path)!, include.Groups[1].Value))
            + $"\n#line {own.AsSpan(0, include.Index).Count('\n') + 1}\n");
        string code = PragmaPattern().Replace(text, "");
        foreach (Match pragma in PragmaPattern().Matches(text))
        {
            string rest = pragma.Groups[2].Value.Trim();
            switch (pragma.Groups[1].Value)
            {
                case "name": Name = rest; break;
                case "queue": Queue = int.Parse(rest, System.Globalization.CultureInfo.InvariantCulture); break;
                case "fades": fadesBy = rest; break;
                case "clear": clearPictures.Add(rest); break;
                case "pass": Passes.Add(new ShaderPass(path, code, rest.Split(' ', StringSplitOptions.RemoveEmptyEntries))); break;
            }
        }
        if (Passes.Count == 0) throw new FormatException("it has no pass");
        foreach (Match uniform in UniformPattern().Matches(code)) uniforms.Add(uniform.Groups[1].Value);
    }

    /// <summary>The one that it states, or else that of its file.</summary>
    public string Name { get; }

    internal int Queue { get; }
    internal List<ShaderPass> Passes { get; } = [];

    /// <summary>False when the graphics cannot compile it; true while there are none.</summary>
    public bool IsSupported => !Gpu.IsReady || Passes.TrueForAll(static pass => pass.ShaderFor(skinned: false) is not null);

    internal static IEnumerable<ShaderFile> All => ByName.Values.Distinct();

    private static Dictionary<string, ShaderFile> ByName =>
        known is var (folder, byName) && folder == Files.ShippedFolder ? byName : (known = (Files.ShippedFolder, ReadAll())).Value.ByName;

    public static ShaderFile? Find(string name) => ByName.GetValueOrDefault(name);

    internal bool Reads(string uniform) => uniforms.Contains(uniform);

    internal bool HasFaded(Material material) => fadesBy is not null && material.ColorOf(fadesBy).A <= 0;

    internal Texture StandIn(string picture) => clearPictures.Contains(picture) ? Clear : White;

    private static Dictionary<string, ShaderFile> ReadAll()
    {
        var all = new Dictionary<string, ShaderFile>();
        string folder = Path.Combine(Files.ShippedFolder, "Shaders");
        if (!Directory.Exists(folder)) return all;
        foreach (string path in Directory.EnumerateFiles(folder, "*.shader", SearchOption.AllDirectories))
        {
            try
            {
                var file = new ShaderFile(path);
                all[Path.GetFileNameWithoutExtension(path)] = all[file.Name] = file;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
            {
                Log.Warning($"the shader {path} cannot be read: {e.Message}");
            }
        }
        return all;
    }

    [GeneratedRegex("""^#include "(.+)"\r?$""", RegexOptions.Multiline)]
    private static partial Regex IncludePattern();

    [GeneratedRegex(@"^#pragma (name|queue|pass|clear|fades) (.+)$", RegexOptions.Multiline)]
    private static partial Regex PragmaPattern();

    [GeneratedRegex(@"^uniform \w+ (\w+)", RegexOptions.Multiline)]
    private static partial Regex UniformPattern();
}
