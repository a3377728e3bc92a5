using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Troupe.Engine;

/// <summary>
/// Files by path without ending, read into what the caller asks for and kept: templates and models as
/// <see cref="SceneObject"/>, data objects, <see cref="Sprite"/>, <see cref="Texture"/>, <see cref="Clip"/>, <see cref="Material"/>,
/// text as string, other files as bytes. What is missing or unreadable gives null and, the first time, a warning.
/// </summary>
public abstract class ResourceStore
{
    private static readonly string[] Pictures = [".png", ".jpg", ".svg"];
    private readonly Dictionary<(string Path, Type Type), Entry> loaded = [];

    /// <summary>What was said about a file: somebody who asks for it again and again hears it once.</summary>
    private readonly Dictionary<(string Path, Type Type), string> warnings = [];

    private sealed record Entry(object Value, long Stamp, List<string> Files)
    {
        public bool WasAskedFor { get; set; } = true;
    }

    /// <summary>Finds a file by its path, with or without ending; null when there is none.</summary>
    protected internal abstract string? Find(string path, ReadOnlySpan<string> endings);

    protected internal abstract byte[] Read(string file);

    /// <summary>Changes when the file does; 0 where files do not change.</summary>
    protected abstract long StampOf(string file);

    private protected IEnumerable<object> Loaded => loaded.Values.Select(entry => entry.Value).Concat(PartsOfModels);

    /// <summary>The meshes, materials and pictures that came out of model files.</summary>
    internal List<EngineObject> PartsOfModels { get; } = [];

    public bool Exists(string path) => Find(path, [".xml", .. Pictures, ".json", ".txt", ".glb", ".clip", ".material", ""]) is not null;

    public T? Load<T>(string path) where T : class => (T?)Load(path, typeof(T));

    /// <summary>Calls back exactly once, in a later frame, with null for what is missing.</summary>
    public void LoadAsync<T>(string path, Action<T?> done) where T : class => Background.Post(() => done(Load<T>(path)));

    /// <summary>Lets go of the templates that nobody has asked for since the last call. Whoever holds one can go on using it.</summary>
    public void ForgetUnusedTemplates()
    {
        foreach (var (key, entry) in loaded)
        {
            if (!entry.WasAskedFor && entry.Value is SceneObject or Component) loaded.Remove(key);
            entry.WasAskedFor = false;
        }
    }

    internal void ForgetWarnings() => warnings.Clear();

    internal object? Load(string path, Type type)
    {
        if (loaded.TryGetValue((path, type), out var known) && EngineObject.Alive(known.Value) && known.Stamp == StampOf(known.Files))
        {
            known.WasAskedFor = true;
            return known.Value;
        }
        var files = new List<string>();
        var problems = new List<TemplateProblem>();
        object? value = null;
        try { value = Make(path, type, files, problems); }
        catch (Exception e) { problems.Add(new TemplateProblem(path, (e as XmlException)?.LineNumber ?? 0, Files.Describe(e))); }
        string warning = value is null && problems.Count == 0 ? $"there is no {type.Name} '{path}'" : string.Join('\n', problems);
        if (warning.Length == 0) warnings.Remove((path, type));
        else if (warnings.GetValueOrDefault((path, type)) != warning)
        {
            warnings[(path, type)] = warning;
            foreach (string line in warning.Split('\n')) Log.Warning(line);
        }
        if (value is not null) loaded[(path, type)] = new Entry(value, StampOf(files), files);
        return value;
    }

    /// <summary>Builds a template anew and returns all that is wrong with it.</summary>
    public List<TemplateProblem> Check(string path)
    {
        var problems = new List<TemplateProblem>();
        try
        {
            if (Make(path, typeof(object), [], problems) is EngineObject built) EngineObject.DestroyNow(built);
        }
        catch (Exception e) { problems.Add(new TemplateProblem(path, (e as XmlException)?.LineNumber ?? 0, Files.Describe(e))); }
        return problems;
    }

    private object? Make(string path, Type type, List<string> files, List<TemplateProblem> problems)
    {
        string? Take(params ReadOnlySpan<string> endings)
        {
            string? file = Find(path, endings);
            if (file is not null) files.Add(file);
            return file;
        }

        if (type == typeof(string)) return Take(".txt", ".json", ".xml", "") is { } text ? Encoding.UTF8.GetString(Read(text)) : null;
        if (type == typeof(byte[])) return Take("", ".bytes") is { } bytes ? Read(bytes) : null;
        if (type == typeof(Texture))
        {
            if (Take(Pictures) is not { } picture) return null;
            return picture.EndsWith(".svg") ? Icon.Draw(Read(picture), path) : Texture.Decode(Read(picture), path);
        }
        if (type == typeof(Sprite)) return Load(path, typeof(Texture)) is Texture texture ? new Sprite(texture) { Name = path } : null;
        if (type == typeof(XElement)) return Take(".xml") is { } xml ? ReadXml(xml) : null;
        if (type == typeof(Clip) && Take(".clip") is { } clip) return ClipFile.Read(Read(clip), Path.GetFileName(path));
        if (type == typeof(Material))
            return Take(".material") is { } material ? Material.Parse(Encoding.UTF8.GetString(Read(material)), Picture) : null;
        if ((type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component))) && Take(".glb") is { } model)
        {
            var root = ModelFile.Read(Read(model), Path.GetFileName(path), this, problems);
            return type == typeof(SceneObject) ? root : root.Components.FirstOrDefault(type.IsInstanceOfType);
        }
        return Take(".xml") is null ? null : new TemplateBuilder(this, files, problems).Build(path, type);
    }

    /// <summary>One of its own, or else one that the program ships with.</summary>
    internal Texture? Picture(string path) => (Find(path, Pictures) is null ? Resources.Store : this).Load<Texture>(path);

    /// <summary>With the number of each line, for what has to be said about it.</summary>
    internal XElement? ReadXml(string file) => XDocument.Load(new MemoryStream(Read(file)), LoadOptions.SetLineInfo).Root;

    private long StampOf(List<string> files)
    {
        long stamp = 0;
        foreach (string file in files) stamp = unchecked(stamp * 31 + StampOf(file));
        return stamp;
    }
}
