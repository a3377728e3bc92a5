namespace Troupe.Client;

/// <summary>One picture with a title.</summary>
public class KvDialogImage : Component
{
    private static string s_TITLE_TEXT = "", s_IMAGE_PATH = "";

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Text titleText;
    [Set] public Image mainImage;

    private string title = "", imagePath = "";
    private KvSpriteCache? spriteCache;

    public static void SetInputParam(string pTitleText, string pImagePath) => (s_TITLE_TEXT, s_IMAGE_PATH) = (pTitleText, pImagePath);

    protected override void OnCreated()
    {
        title = s_TITLE_TEXT;
        imagePath = s_IMAGE_PATH;
        s_TITLE_TEXT = "";
        s_IMAGE_PATH = "";
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            spriteCache = new KvSpriteCache(imagePath, true);
            spriteCache.GetAsync(sprite =>
            {
                if (IsDestroyed) return;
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

    protected override void OnDestroyed() => spriteCache?.Unload();
}
