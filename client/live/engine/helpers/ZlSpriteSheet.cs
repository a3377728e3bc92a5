/*
 * Create builds the object, Init gives it pictures and shape, and Play starts the clock that
 * MainUpdate advances by frame time. The picture shown follows from that clock and frameRate, so a
 * slow frame skips pictures instead of slowing the sequence.
 */
namespace Troupe.Client;

/// <summary>A quad that flips through pictures. Its owner calls <see cref="MainUpdate"/>.</summary>
public class ZlSpriteSheet : Component
{
    /// <summary>Which side keeps its length when the quad takes the shape of the first picture.</summary>
    public enum eSYNCTYPE { KEEP_X__SYNC_Y, KEEP_Y__SYNC_X }

    public eSYNCTYPE scaleSyncType;

    /// <summary>Pictures a second.</summary>
    public int frameRate = 60;

    private List<Sprite> m_pSheetTextures = [];
    private Vector3 m_vInitScale;
    private bool m_bAnimLoop, m_bAnimRunning;
    private float m_fTimeCounter;

    public static ZlSpriteSheet Create(string pName, Vector3 vScale) =>
        new SceneObject(pName) { Size = Vector2.One, Scale = vScale }.Add<Image>().Object.Add<ZlSpriteSheet>();

    public void Init(eSYNCTYPE eSyncType, IEnumerable<Texture> pTextures, int sFrameRate)
    {
        scaleSyncType = eSyncType;
        m_pSheetTextures = [.. pTextures.Select(texture => new Sprite(texture))];
        frameRate = sFrameRate;
        bool keepsY = eSyncType == eSYNCTYPE.KEEP_Y__SYNC_X;
        // The shape is worked out from the scale saved at creation, not the current one, so
        // repeated calls do not build on each other. Without pictures the scale stays as it is.
        if (m_pSheetTextures is [var first, ..])
            Object.Scale = ZtDef.GetScaleByTexSize(first.Texture, keepsY ? m_vInitScale.Y : m_vInitScale.X, keepsY);
        Show(0);
    }

    public void Play(float fStartTime, bool bLoop)
    {
        m_fTimeCounter = fStartTime;
        m_bAnimLoop = bLoop;
        m_bAnimRunning = true;
    }

    public void Pause() => m_bAnimRunning = false;

    /// <summary>Back to the first picture.</summary>
    public void Stop()
    {
        m_fTimeCounter = 0;
        m_bAnimRunning = false;
        Show(0);
    }

    /// <summary>Without a loop the last picture stays.</summary>
    public void MainUpdate()
    {
        if (!m_bAnimRunning) return;
        // At 24 pictures a second, 0.25 seconds gives index 6.
        int index = (int)((m_fTimeCounter += Time.Delta) * frameRate);
        // Twelve pictures at that rate run out at 0.5 seconds. A loop then starts again from 0 and
        // drops the time left over; otherwise index 11 stays and the clock stops.
        if (index >= m_pSheetTextures.Count)
        {
            m_fTimeCounter = 0;
            index = m_bAnimLoop ? 0 : m_pSheetTextures.Count - 1;
            m_bAnimRunning = m_bAnimLoop;
        }
        Show(index);
    }

    protected override void OnCreated() => m_vInitScale = Object.Scale;

    /// <summary>
    /// An index outside the list, as with no pictures at all, clears the sprite instead of
    /// throwing.
    /// </summary>
    private void Show(int sIndex) => Get<Image>()?.Sprite = m_pSheetTextures.ElementAtOrDefault(sIndex);
}
