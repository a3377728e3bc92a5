namespace Troupe.Client;

/// <summary>Shows one of the downloaded pictures on the image beside it, which stays unseen until it has come.</summary>
public class KvDownloadedImage : Component
{
    /// <summary>Below "Sprite/".</summary>
    public string path = "";

    protected override void OnStarted()
    {
        var image = Get<Image>()!;
        image.Enabled = false;
        new KvSpriteCache(path, true).GetAsync(sprite =>
        {
            if (!IsDestroyed) (image.Sprite, image.Enabled) = (sprite, sprite != null);
        });
    }
}
