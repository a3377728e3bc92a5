namespace Kv;

/// <summary>
/// Reads the key=value arguments of a line. Of a key given twice the later counts; an argument with a second "=" is none. A value
/// that does not convert throws.
/// </summary>
public readonly struct Arguments(string[] arguments)
{
    /// <summary>The object that "target" names.</summary>
    public SceneObject? Target => CommonDef.ObjectFind(Name("target"));

    public string NameOrTarget => Name(LastKey("name", "target") ?? "name");

    /// <summary>As it is written; null when the line does not give it.</summary>
    public string? Raw(string key)
    {
        for (int i = arguments.Length - 1; i >= 0; i--)
            if (Gives(arguments[i], key)) return arguments[i][(key.Length + 1)..];
        return null;
    }

    /// <summary>Of keys that stand for the same, the one that the line gives last.</summary>
    public string? LastKey(params ReadOnlySpan<string> keys)
    {
        for (int i = arguments.Length - 1; i >= 0; i--)
            foreach (string key in keys)
                if (Gives(arguments[i], key)) return key;
        return null;
    }

    /// <summary>Without quotes, and with variables put in.</summary>
    public string Name(string key, string otherwise = "") =>
        Raw(key) is { } value ? TextFormater.KvFormatVarToString(TextFormater.FormatPath(value)) : otherwise;

    /// <summary>With variables put in; quotes stay.</summary>
    public string Word(string key, string otherwise = "") => Raw(key) is { } value ? TextFormater.KvFormatVarToString(value) : otherwise;

    public float Float(string key, float otherwise = 0) => Raw(key) is { } value ? TextFormater.KvFormatVarToFloat(value) : otherwise;

    public int Int(string key, int otherwise = 0) => Raw(key) is { } value ? TextFormater.KvFormatVarToInt(value) : otherwise;

    public bool Flag(string key, bool otherwise = false) => Raw(key) is { } value ? TextFormater.KvFormatVarToBool(value) : otherwise;

    public Vector3 Vector() => new(Float("x"), Float("y"), Float("z"));

    private static bool Gives(string argument, string key) =>
        argument.StartsWith(key, StringComparison.Ordinal) && argument.LastIndexOf('=') == key.Length;
}
