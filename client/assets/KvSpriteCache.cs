namespace Troupe.Client;

/// <summary>A picture that is loaded when first asked for, and again after it was released.</summary>
public class KvSpriteCache(string name, bool enableVersionControl)
{
    private readonly string mbrSpriteName = name;
    private readonly bool mbrEnableVersionControl = enableVersionControl;

    /// <summary>The latest load, while it runs.</summary>
    private Loading? mbrLoading;

    /// <summary>Where the collector has it; empty until the first load has ended.</summary>
    private string mbrSpriteFullPath = "";

    /// <summary>
    /// Counts the releases that were asked for before there was a picture. Each load has its own, since one that the player
    /// gives up never ends, and its releases must not hit the picture of the next.
    /// </summary>
    private sealed class Loading
    {
        public int unloadCount;
    }

    /// <summary>Hands the picture over, inside the call when the screen has it.</summary>
    public void GetAsync(Action<Sprite?> cbLoadCompleted)
    {
        var locator = KvServiceLocator.GetOrCreateInstance();
        string owner = KvTextureGC.GetTargetScreenName(false);
        if (mbrSpriteFullPath.Length > 0 && KvTextureGC.TryGetLoadedImage(mbrSpriteFullPath, out var filed))
        {
            cbLoadCompleted(filed);
            return;
        }
        var loading = mbrLoading = new Loading();
        locator.pSpriteService.RequestSprite(mbrSpriteName, sprite =>
        {
            if (mbrLoading == loading) mbrLoading = null;
            cbLoadCompleted(sprite);
            for (int i = 0; i < loading.unloadCount; i++) KvTextureGC.Destroy(owner, sprite);
            mbrSpriteFullPath = KvTextureGC.GetKey(owner, sprite);
        }, locator.pUIService?.GetCurrentScreenName() ?? "", "", mbrEnableVersionControl);
    }

    /// <summary>Gives the picture once and completes.</summary>
    public Observable<Sprite?> GetAsObservable() => Observable.Create<Sprite?>(observer =>
    {
        GetAsync(sprite =>
        {
            observer.OnNext(sprite);
            observer.OnCompleted();
        });
        return Disposable.Empty;
    });

    /// <summary>Releases the picture for the screen that is being left.</summary>
    public void Unload() => Unload(KvTextureGC.Destroy);

    public void Unload(string screenName) => Unload(path => KvTextureGC.Destroy(screenName, path));

    private void Unload(Action<string> release)
    {
        if (mbrLoading is not null) mbrLoading.unloadCount++;
        else if (mbrSpriteFullPath.Length > 0) release(mbrSpriteFullPath);
    }
}
