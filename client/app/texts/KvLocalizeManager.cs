namespace Troupe.Client;

/// <summary>All user-visible texts, by code. Lookups answer null before there is a manager.</summary>
public class KvLocalizeManager : Component
{
    /// <summary>Reads the table again in the next frame.</summary>
    public bool reloadDictionary;

    private Dictionary<string, KvLocalizeMessage> mbrLocalizeDatas = [];

    public static KvLocalizeManager? I { get; private set; }

    protected override void OnCreated()
    {
        I = this;
        RefreshDictionary(KvDef.eLANGUAGE.JA);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(I, this)) I = null;
    }

    protected override void OnFrame()
    {
        if (!reloadDictionary) return;
        reloadDictionary = false;
        RefreshDictionary(KvDef.eLANGUAGE.JA);
    }

    /// <summary>Replaces the table, or throws and keeps it.</summary>
    public static void RefreshDictionary(KvDef.eLANGUAGE eLang)
    {
        if (I != null) I.mbrLocalizeDatas = LoadAndParseLocalizeFile(eLang);
    }

    /// <summary>Reads a language's table; a code that stands there twice makes it fail.</summary>
    public static Dictionary<string, KvLocalizeMessage> LoadAndParseLocalizeFile(KvDef.eLANGUAGE eLang)
    {
        string path = "Localize/localize_" + eLang.ToString().ToLowerInvariant();
        var data = new KvLocalizeMessageData();
        KvJson.Decode(LoadLocalizeAsset(path) ?? throw new FileNotFoundException($"there are no texts at {path}"), data);
        return data.items.ToDictionary(item => item.code);
    }

    public static string? LoadLocalizeAsset(string pAssetName) => Resources.Load<string>(pAssetName);

    /// <summary>The stored record itself, or null for an empty or unknown code.</summary>
    public static KvLocalizeMessage? GetMessage(string? code)
    {
        if (I == null || string.IsNullOrEmpty(code)) return null;
        if (I.mbrLocalizeDatas.Count == 0) RefreshDictionary(KvDef.eLANGUAGE.JA);
        if (I.mbrLocalizeDatas.TryGetValue(code, out var message)) return message;
        I.UnknownCode?.Invoke(code);
        return null;
    }

    /// <summary>A text with its places filled in; the code itself where the table lacks it.</summary>
    public static string Format(string code, params ReadOnlySpan<object?> values) =>
        GetMessage(code)?.message is not { } text ? code : values.IsEmpty ? text : string.Format(KvDef.Culture, text, values);

    /// <summary>Tells what was looked up in vain. That is no fault by itself: many callers take a code or a finished text.</summary>
    internal event Action<string>? UnknownCode;

    public static string[] GetMessageCodes() => [.. GetLocalizeDatas().Keys];

    public static Dictionary<string, KvLocalizeMessage> GetLocalizeDatas() => I == null ? [] : I.mbrLocalizeDatas;
}
