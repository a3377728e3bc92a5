/*
 * Shows one picture under a title, both staged through SetInputParam before the dialog is created.
 * Creation registers a loading process that fetches the sprite through a cache held by this
 * dialog; the start sets the title and the close button, and destruction unloads the cache.
 */
namespace Troupe.Client;

/// <summary>One picture with a title.</summary>
public class KvDialogImage : Component
{
    private static readonly KvHandover<(string Title, string ImagePath)> s_input = new(("", ""));

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Text titleText;
    [Set] public Image mainImage;

    private string title, imagePath;
    private KvSpriteCache? spriteCache;

    public static void SetInputParam(string pTitleText, string pImagePath) => s_input.Leave((pTitleText, pImagePath));

    protected override void OnCreated()
    {
        (title, imagePath) = s_input.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            spriteCache = new KvSpriteCache(imagePath, true);
            spriteCache.GetAsync(sprite =>
            {
                if (IsDestroyed) return;
                // Without a sprite the image keeps what it has, and the loading still ends.
                if (sprite != null) mainImage.Sprite = sprite;
                mainImage.UseNativeSize();
                mainImage.Enabled = true;
                KvLoadingManager.EndLoading();
            });
        });
    }

    protected override void OnStarted()
    {
        titleText.Content = title;
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }

    /// <summary>
    /// The cache is null if the loading process has not run.
    /// </summary>
    protected override void OnDestroyed() => spriteCache?.Unload();
}
