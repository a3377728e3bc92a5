/*
 * Compares the wanted texture with the last one in each frame, so that callers only set attachTex
 * and scale and a new sprite is built just on a change.
 */
namespace Troupe.Client;

/// <summary>Has the image of its object show a texture at its own size, times a scale.</summary>
public class ZlImage2D : Component
{
    public Texture? attachTex;
    public float scale = 1;

    protected Image? m_pSelfImage;
    private Texture? m_pTexPrev;

    public static T Create<T>(Texture? pTexture, float fScale, SceneObject pParent, string pName) where T : ZlImage2D
    {
        // The Image goes on first because OnCreated looks it up, and OnFrame does nothing without
        // it.
        var image = new SceneObject(pName, pParent).Add<Image>().Object.Add<T>();
        image.attachTex = pTexture;
        image.scale = fScale;
        return image;
    }

    protected override void OnCreated() => m_pSelfImage = Get<Image>();

    protected override void OnFrame()
    {
        if (m_pSelfImage == null) return;
        // A null texture leaves the old picture standing.
        if (attachTex != m_pTexPrev && attachTex != null)
        {
            m_pSelfImage.Sprite = new Sprite(attachTex);
            m_pSelfImage.UseNativeSize();
        }
        m_pTexPrev = attachTex;
        Object.Scale = new(scale, scale, 1);
    }
}
