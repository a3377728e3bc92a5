namespace Troupe.Client;

/// <summary>
/// Owns every downloaded picture. Each is filed under the screen it was made for and counted by its users; it goes with
/// the last of them, or with its screen. While screens change, new pictures belong to the one that comes and releases to
/// the one that goes. Each screen has copies of its own.
/// </summary>
public static class KvTextureGC
{
    /// <summary>By screen, then by the file's path; pictures that could not be read share the empty path.</summary>
    private static readonly Dictionary<string, Dictionary<string, KvSprite>> s_mbrSpriteCollection = [];

    private sealed class KvSprite(Sprite sprite)
    {
        public readonly Sprite mbrSprite = sprite;
        public int mbrRefCount = 1;
    }

    private static KvUIService? UI => KvServiceLocator.GetOrCreateInstance().pUIService;

    /// <summary>The screen for which pictures are made now, or the one from which they are released.</summary>
    public static string GetTargetScreenName(bool isDestroyTarget)
    {
        if (UI is not { } ui) return "";
        string next = ui.GetNextScreenName(), current = ui.GetCurrentScreenName(), previous = ui.GetPrevScreenName();
        if (next == current || current != previous) return current;
        return isDestroyTarget ? previous : next;
    }

    /// <summary>The screen is being entered again from itself, and keeps what it has.</summary>
    public static bool IsTransitionSameScreen(string screenName) =>
        UI is { } ui && ui.GetNextScreenName() == ui.GetPrevScreenName() && ui.GetPrevScreenName() == screenName;

    // ---- making and finding ------------------------------------------------------------------------------

    /// <summary>
    /// Makes a picture and files it with one user. A living one of the same path is returned instead; then the texture stays
    /// the caller's. Null before the services are there.
    /// </summary>
    public static Sprite? SpriteCreate(string filePath, Texture texture, float pivot_x, float pivot_y) =>
        UI is null ? null : SpriteCreate(GetTargetScreenName(false), filePath, texture, pivot_x, pivot_y);

    public static Sprite SpriteCreate(string screenName, string filePath, Texture texture, float pivot_x, float pivot_y)
    {
        if (!s_mbrSpriteCollection.TryGetValue(screenName, out var files)) s_mbrSpriteCollection[screenName] = files = [];
        if (files.TryGetValue(filePath, out var filed) && filed.mbrSprite != null) return filed.mbrSprite;
        texture.Name = filePath;
        var sprite = TextureToSprite(texture, new Vector2(pivot_x, pivot_y));
        files[filePath] = new KvSprite(sprite);
        return sprite;
    }

    /// <summary>A picture of the whole texture. It is not filed, so it stays the caller's.</summary>
    public static Sprite TextureToSprite(Texture texture, Vector2 pivot) => new(texture, null, pivot);

    /// <summary>Finds a picture of the present screen and counts one more user.</summary>
    public static bool TryGetLoadedImage(string filePath, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Sprite? sprite)
    {
        sprite = null;
        if (UI is null || Find(GetTargetScreenName(false), filePath) is not { } filed || filed.mbrSprite == null) return false;
        filed.mbrRefCount++;
        sprite = filed.mbrSprite;
        return true;
    }

    /// <summary>The path under which a screen's picture is filed; empty when it is not.</summary>
    public static string GetKey(string screenName, Sprite? sprite)
    {
        foreach (var (path, filed) in s_mbrSpriteCollection.GetValueOrDefault(screenName) ?? [])
            if (ReferenceEquals(filed.mbrSprite, sprite)) return path;
        return "";
    }

    // ---- releasing ---------------------------------------------------------------------------------------

    public static void Destroy(string filePath)
    {
        if (UI is not null) Destroy(GetTargetScreenName(true), filePath);
    }

    public static void Destroy(Sprite? sprite)
    {
        if (UI is not null) Destroy(GetTargetScreenName(true), sprite);
    }

    /// <summary>One user less; the last one takes the picture along.</summary>
    public static void Destroy(string screenName, string filePath)
    {
        if (IsTransitionSameScreen(screenName) || Find(screenName, filePath) is not { } filed) return;
        if (--filed.mbrRefCount > 0 && filed.mbrSprite != null) return;
        s_mbrSpriteCollection[screenName].Remove(filePath);
        DestroyObjects(filed.mbrSprite);
    }

    public static void Destroy(string screenName, Sprite? sprite)
    {
        if (sprite is null) return;
        string path = GetKey(screenName, sprite);
        if (ReferenceEquals(Find(screenName, path)?.mbrSprite, sprite)) Destroy(screenName, path);
    }

    /// <summary>Lets all pictures of a screen go, whoever uses them.</summary>
    public static void Collect(string screenName)
    {
        if (IsTransitionSameScreen(screenName) || !s_mbrSpriteCollection.TryGetValue(screenName, out var files)) return;
        foreach (var filed in files.Values) DestroyObjects(filed.mbrSprite);
        files.Clear();
    }

    public static void AllCollect(params ReadOnlySpan<string> ignoreScreenNames)
    {
        foreach (string screenName in s_mbrSpriteCollection.Keys)
            if (!ignoreScreenNames.Contains(screenName)) Collect(screenName);
    }

    private static KvSprite? Find(string screenName, string filePath) =>
        s_mbrSpriteCollection.GetValueOrDefault(screenName)?.GetValueOrDefault(filePath);

    private static void DestroyObjects(Sprite? sprite)
    {
        if (sprite == null) return;
        EngineObject.DestroyNow(sprite.Texture);
        EngineObject.DestroyNow(sprite);
    }
}
