namespace Troupe.Client;

/// <summary>Shows one of the downloaded pictures on the image beside it, which stays unseen until it has come.</summary>
public class KvDownloadedImage : Component
{
    /// <summary>Below "Sprite/".</summary>
    public string path = "";

    /// <summary>What outlives the screens loses its picture to them, and asks again whenever it shows.</summary>
    protected override void OnEnabled()
    {
        var image = Get<Image>()!;
        if (image.Sprite != null) return;
        image.Enabled = false;
        new KvSpriteCache(path, true).GetAsync(sprite =>
        {
            if (!IsDestroyed) (image.Sprite, image.Enabled) = (sprite, sprite != null);
        });
    }
}
