/*
 * Owns three backgrounds below one container: a landscape and a portrait copy of templates, and an
 * image object that can show a given sprite. OnCreated builds them hidden and publishes the
 * instance through I; after that the Set and Show methods switch each one by itself, without
 * hiding the others. Whoever shows one has to hide it again.
 */
namespace Troupe.Client;

/// <summary>The backgrounds that stay behind all screens: one for each way of holding the phone, and any picture.</summary>
public class KvCommonBgManager : Component
{
    private const string ImageObjectbName = "CommonImageBackground";
    private static readonly Vector2 ImageSize = new(1624, 1000);

    [Set] public SceneObject commonBgLandscapeTemplate, commonBgPortraitTemplate;
    [Set] public SceneObject commonBgContainer;

    private SceneObject? commonBgLandscape, commonBgPortrait;
    private Image? mbrBgImage;

    /// <summary>
    /// Null before OnCreated and after OnDestroyed, so callers have to allow for that.
    /// </summary>
    public static KvCommonBgManager? I { get; private set; }

    protected override void OnCreated()
    {
        I = this;
        commonBgLandscape = commonBgLandscapeTemplate.Copy(commonBgContainer);
        commonBgPortrait = commonBgPortraitTemplate.Copy(commonBgContainer);
        mbrBgImage = new SceneObject(ImageObjectbName, commonBgContainer) { Size = ImageSize }.Add<Image>();
        // All three start hidden, so nothing shows until someone asks for it.
        foreach (var background in new[] { commonBgLandscape, commonBgPortrait, mbrBgImage.Object })
        {
            InitBackgroundTransform(background);
            background.Active = false;
        }
    }

    protected override void OnDestroyed() => I = null;

    public void InitBackgroundTransform(SceneObject placement)
    {
        // The objects made in OnCreated already lie in the container; this moves one that comes
        // from elsewhere before its position and scale are reset.
        if (placement.Parent != commonBgContainer) placement.SetParent(commonBgContainer, true);
        placement.LocalPosition = Vector3.Zero;
        placement.Scale = Vector3.One;
    }

    public void SetCommonBgActive(bool bActive) => Show(commonBgLandscape, bActive);

    public void SetPortraitCommonBgActive(bool bActive) => Show(commonBgPortrait, bActive);

    public void ShowImageBackground(Sprite pSprite)
    {
        mbrBgImage!.Sprite = pSprite;
        mbrBgImage.Object.Active = true;
    }

    public void HideImageBackground()
    {
        // Dropping the sprite as well keeps the hidden object from holding on to the picture.
        mbrBgImage!.Sprite = null;
        mbrBgImage.Object.Active = false;
    }

    /// <summary>
    /// The image background stays; the two copies are not made anew.
    /// </summary>
    public void DestroyCommonBgObject()
    {
        Destroy(commonBgLandscape);
        Destroy(commonBgPortrait);
    }

    private static void Show(SceneObject? background, bool bActive)
    {
        // The fields are null until OnCreated has run; a call before that does nothing.
        if (background != null) background.Active = bActive;
    }
}
