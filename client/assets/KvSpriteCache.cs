using R3;

namespace Troupe.Client;

/// <summary>A picture that is loaded when first asked for, and again after it was released.</summary>
public class KvSpriteCache(string name, bool enableVersionControl)
{
    private readonly string mbrSpriteName = name;
    private readonly bool mbrEnableVersionControl = enableVersionControl;
    private bool mbrIsLoading;

    /// <summary>Releases that were asked for before there was a picture.</summary>
    private int mbrLoadingUnloadCount;

    /// <summary>Where the collector has it; empty until the first load has ended.</summary>
    private string mbrSpriteFullPath = "";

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
        mbrIsLoading = true;
        locator.pSpriteService.RequestSprite(mbrSpriteName, sprite =>
        {
            mbrIsLoading = false;
            cbLoadCompleted(sprite);
            for (; mbrLoadingUnloadCount > 0; mbrLoadingUnloadCount--) KvTextureGC.Destroy(owner, sprite);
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
        if (mbrIsLoading) mbrLoadingUnloadCount++;
        else if (mbrSpriteFullPath.Length > 0) release(mbrSpriteFullPath);
    }
}
