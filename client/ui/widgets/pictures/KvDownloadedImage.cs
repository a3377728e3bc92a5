namespace Troupe.Client;

/// <summary>Shows one of the downloaded pictures on the image beside it, which stays unseen until it has come.</summary>
public class KvDownloadedImage : Component
{
    /// <summary>Below "Sprite/".</summary>
    public string path = "";

    private Image image = null!;

    /// <summary>A picture is destroyed with the screen on which it was loaded. An image that outlives that screen loads it again.</summary>
    private bool IsGone => image.Enabled && image.Sprite == null;

    protected override void OnCreated() => image = Get<Image>()!;

    protected override void OnEnabled()
    {
        if (image.Sprite == null) Load();
    }

    protected override void OnFrame()
    {
        if (IsGone) Load();
    }

    private void Load()
    {
        image.Enabled = false;
        new KvSpriteCache(path, true).GetAsync(sprite =>
        {
            if (IsDestroyed) return;
            image.Sprite = sprite;
            image.Enabled = sprite != null;
        });
    }
}
