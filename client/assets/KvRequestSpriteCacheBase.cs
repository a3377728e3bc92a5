namespace Troupe.Client;

/// <summary>A request for some pictures. It begins in the frame after it was made and is done when all are there.</summary>
public abstract class KvRequestSpriteCacheBase(string directoryName, List<string> urls, Action<List<Sprite?>>? cbSuccess)
{
    public enum eSTATE { IDLE, WAIT, DONE }

    private static int s_mbrUniqueId;

    protected readonly string mbrDirectoryName = directoryName;
    protected readonly List<string> mbrUrls = urls;

    private readonly int mbrId = ++s_mbrUniqueId;
    private readonly Sprite?[] mbrLoadedSprites = new Sprite?[urls.Count];
    private readonly bool[] mbrIsLoaded = new bool[urls.Count];
    private eSTATE mbrState;
    private int mbrLoadedSpriteNum;

    /// <summary>Sets off everything that ends in <see cref="SetSprite"/>.</summary>
    protected abstract void StartProcess();

    public void Update()
    {
        if (mbrState != eSTATE.IDLE) return;
        mbrState = eSTATE.WAIT;
        StartProcess();
    }

    public bool IsDone() => mbrState == eSTATE.DONE;

    public void OnLoadingFinish() => cbSuccess?.Invoke([.. mbrLoadedSprites]);

    public float GetProgress() => (float)mbrLoadedSpriteNum / mbrUrls.Count;

    public int GetId() => mbrId;

    /// <summary>Fills a place once.</summary>
    protected void SetSprite(int index, Sprite? sprite)
    {
        if (mbrIsLoaded[index]) return;
        mbrIsLoaded[index] = true;
        mbrLoadedSprites[index] = sprite;
        if (++mbrLoadedSpriteNum == mbrUrls.Count) mbrState = eSTATE.DONE;
    }

    /// <summary>Reads a local file into a place, in a later frame.</summary>
    protected void LoadSprite(int index, string filePath) =>
        LoadSprite(index, filePath, () => KvSpriteManager.Read(filePath));

    /// <summary>Decodes a picture beside the frames, unless the screen has it already.</summary>
    protected void LoadSprite(int index, string filePath, Func<byte[]?> read)
    {
        if (KvTextureGC.TryGetLoadedImage(filePath, out var sprite)) KvWait.ReleaseAfterFrames(1, () => SetSprite(index, sprite));
        else
            Background.Run(() => KvSpriteManager.Decode(filePath, read()),
                texture => SetSprite(index, KvSpriteManager.File(filePath, texture)));
    }
}
