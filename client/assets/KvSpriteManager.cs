namespace Troupe.Client;

/// <summary>
/// Loads pictures that are not part of bundles. A request calls back once, in a later frame, with its pictures in order; one
/// that is missing or cannot be read is replaced by a stand-in. All of them belong to <see cref="KvTextureGC"/>.
/// </summary>
public class KvSpriteManager : Component
{
    public const string c_NULL_SCREEN_NAME = "Null", c_INITIAL_SCREEN_NAME = "ScreenInitialLoading";

    /// <summary>Shown for pictures that cannot be read.</summary>
    [Set] public Texture textureForBogus;

    private readonly List<KvRequestSpriteCacheBase> mbrRequestedCaches = [], mbrDoneCaches = [];
    private string mbrCurentScreenName = c_NULL_SCREEN_NAME;

    public static KvSpriteManager? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnFrame()
    {
        UpdateScreenName(KvUIManager.GetCurrentScreen() is { } screen ? screen.Object.Name : c_NULL_SCREEN_NAME);
        ProcessSpriteRequests();
    }

    /// <summary>Requests pictures and returns the request's id; an empty list calls back at once and has id 0.</summary>
    /// <param name="directoryName">A folder for those that are not kept up to date.</param>
    /// <param name="enableVersionControl">Takes them from the downloads below "Sprite/", else from the address itself.</param>
    public static int RequestSprites(List<string> spriteUrl, Action<List<Sprite?>>? cbOnSuccess, string screenName = "",
        string directoryName = "", bool enableVersionControl = true)
    {
        if (spriteUrl.Count == 0)
        {
            cbOnSuccess?.Invoke([]);
            return 0;
        }
        I!.UpdateScreenName(screenName);
        KvRequestSpriteCacheBase request = enableVersionControl
            ? new KvRequestSpriteCacheWithVersionControl(directoryName, [.. spriteUrl], cbOnSuccess)
            : new KvRequestSpriteCache(directoryName, [.. spriteUrl], cbOnSuccess);
        I.mbrRequestedCaches.Add(request);
        return request.GetId();
    }

    public static int RequestSprite(string spriteUrl, Action<Sprite?>? cbOnSuccess, string screenName = "",
        string directoryName = "", bool enableVersionControl = true) =>
        RequestSprites([spriteUrl], sprites => cbOnSuccess?.Invoke(sprites[0]), screenName, directoryName, enableVersionControl);

    /// <summary>The picture of a local file, at once; one more user when the screen has it already.</summary>
    public static Sprite? LoadSprite(string assetPath, float pivotX = 0.5f, float pivotY = 0.5f) =>
        KvTextureGC.TryGetLoadedImage(assetPath, out var sprite) ? sprite
            : File(assetPath, Decode(assetPath, Read(assetPath)), pivotX, pivotY);

    public static Sprite? CreateSprite(string assetPath, byte[] bytes, float pivotX = 0.5f, float pivotY = 0.5f) =>
        KvTextureGC.TryGetLoadedImage(assetPath, out var sprite) ? sprite : File(assetPath, Decode(assetPath, bytes), pivotX, pivotY);

    /// <summary>0 to 1; 0 for a request that is not pending.</summary>
    public static float GetProgressById(int id) => I!.mbrRequestedCaches.Find(x => x.GetId() == id)?.GetProgress() ?? 0;

    public static int GetCacheNum() => I!.mbrRequestedCaches.Count;

    /// <summary>The last real screen for which something was shown or requested.</summary>
    public static string GetCurrentScreenName() => I!.mbrCurentScreenName;

    private void UpdateScreenName(string screenName)
    {
        if (screenName is not ("" or c_NULL_SCREEN_NAME or c_INITIAL_SCREEN_NAME)) mbrCurentScreenName = screenName;
    }

    // Requests that a callback makes wait for the next frame.
    private void ProcessSpriteRequests()
    {
        for (int i = 0, pending = mbrRequestedCaches.Count; i < pending; i++)
        {
            var request = mbrRequestedCaches[i];
            request.Update();
            if (!request.IsDone()) continue;
            mbrDoneCaches.Add(request);
            try { request.OnLoadingFinish(); }
            catch (Exception e) { Log.Exception(e, this); }
        }
        if (mbrDoneCaches.Count == 0) return;
        mbrRequestedCaches.RemoveAll(mbrDoneCaches.Contains);
        mbrDoneCaches.Clear();
    }

    // ---- decoding ----------------------------------------------------------------------------------------

    /// <summary>Null when there is no such file. Any thread may call.</summary>
    internal static byte[]? Read(string filePath) => System.IO.File.Exists(filePath) ? System.IO.File.ReadAllBytes(filePath) : null;

    /// <summary>Null for what is no picture. Any thread may call.</summary>
    internal static Texture? Decode(string filePath, byte[]? bytes)
    {
        if (bytes is null)
        {
            Log.Warning($"there is no picture at {filePath}");
            return null;
        }
        var texture = Texture.Decode(bytes, filePath);
        // What cannot be decoded comes as a picture of this size.
        if ((texture.Width, texture.Height) != (c_ERROR_TEXTURE_SIZE, c_ERROR_TEXTURE_SIZE)) return texture;
        // Pictures that came by their address have no hash by which they could have been checked. The next request fetches it again.
        if (filePath.StartsWith(KvDef.PathSprite, StringComparison.Ordinal)) Files.Delete(filePath);
        return null;
    }

    /// <summary>Files a decoded picture for the present screen. Meanwhile another request may have done so.</summary>
    internal static Sprite? File(string filePath, Texture? decoded, float pivotX = 0.5f, float pivotY = 0.5f)
    {
        string key = decoded is null ? "" : filePath;
        if (KvTextureGC.TryGetLoadedImage(key, out var filed))
        {
            DestroyNow(decoded);
            return filed;
        }
        return KvTextureGC.SpriteCreate(key, decoded ?? I!.textureForBogus.Copy(), pivotX, pivotY);
    }

    private const int c_ERROR_TEXTURE_SIZE = 8;
}
