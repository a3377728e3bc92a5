/*
 * Each request adds an entry to a list, and its callback marks the entry done and hands the
 * sprites to one shared destroyer. Completion and progress are read from that list. Destroy leaves
 * the list alone, so released pictures still count as loaded.
 */
namespace Troupe.Client;

/// <summary>All pictures of one owner: how far they are, and their release in one call.</summary>
public class KvSpriteManagerHelper
{
    private readonly KvSpriteDestroyer mbrSpriteDestroyer = new();
    private readonly List<KvSpriteManagerProgress> mbrSpriteManagerProgressList = [];

    private sealed class KvSpriteManagerProgress(int urlNum)
    {
        public readonly int urlNum = urlNum;
        public bool loadCompleteFlag;
        public int cacheId;

        /// <summary>
        /// A finished request counts in full without asking the manager; otherwise a progress of
        /// 0.5 over 4 URLs gives 2.
        /// </summary>
        public int DoneNum => loadCompleteFlag ? urlNum : (int)MathF.Round(KvSpriteManager.GetProgressById(cacheId) * urlNum);
    }

    public int RequestSprites(List<string> spriteUrlList, Action<List<Sprite?>>? cbOnSuccess, string screenName, string directoryName,
        bool userVersionCheck)
    {
        var progress = new KvSpriteManagerProgress(spriteUrlList.Count);
        mbrSpriteManagerProgressList.Add(progress);
        return progress.cacheId = KvSpriteManager.RequestSprites(spriteUrlList, sprites =>
        {
            progress.loadCompleteFlag = true;
            // Registered before the caller's callback runs, so a Destroy from inside it covers
            // them too.
            sprites.ForEach(sprite => mbrSpriteDestroyer.Regist(sprite));
            cbOnSuccess?.Invoke(sprites);
        }, screenName, directoryName, userVersionCheck);
    }

    /// <param name="name">Of the screen and of the folder.</param>
    public int RequestSprites(List<string> spriteUrlList, Action<List<Sprite?>>? cbOnSuccess, string name, bool userVersionCheck) =>
        RequestSprites(spriteUrlList, cbOnSuccess, name, name, userVersionCheck);

    public bool LoadComplete() => mbrSpriteManagerProgressList.TrueForAll(x => x.loadCompleteFlag);

    /// <summary>Of all pictures ever requested here, 0 to 1.</summary>
    public float ComputeProgress()
    {
        int all = mbrSpriteManagerProgressList.Sum(x => x.urlNum);
        // Nothing requested counts as done, which also avoids 0/0, NaN in floats. One of four URLs
        // done gives 0.25.
        return all == 0 ? 1 : (float)mbrSpriteManagerProgressList.Sum(x => x.DoneNum) / all;
    }

    /// <summary>Releases every picture that came.</summary>
    public void Destroy() => mbrSpriteDestroyer.Destroy();
}
