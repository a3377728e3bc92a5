namespace Troupe.Client;

/// <summary>A bar that fills from the left. Its picture is uncovered, not stretched, and may flow along.</summary>
public class ZrUiGauge : Graphic
{
    public Texture? pTex;
    private float m_fSize = -1, m_fStartU;
    private Rect m_pDefaultRect;

    protected override Texture? MainTexture => pTex != null ? pTex : null;

    protected override void OnStarted()
    {
        m_pDefaultRect = Object.Rect;
        Rebuild();
    }

    /// <summary>The part of the whole; above 1 it sticks out.</summary>
    public void SetGaugeSize(float fSize)
    {
        if (fSize == m_fSize) return;
        m_fSize = fSize;
        Rebuild();
    }

    public void SetStartU(float fV)
    {
        m_fStartU = fV > 1 ? fV - 1 : fV;
        Rebuild();
    }

    protected override void Build(MeshBuilder mesh)
    {
        if (!(m_fSize > 0)) return;
        var rect = m_pDefaultRect;
        float right = rect.X + rect.Width * m_fSize;
        mesh.Vertex(new Vector2(rect.X, rect.Y), Color, new Vector2(m_fStartU, 0));
        mesh.Vertex(new Vector2(right, rect.Y), Color, new Vector2(m_fStartU + m_fSize, 0));
        mesh.Vertex(new Vector2(rect.X, rect.Top), Color, new Vector2(m_fStartU, 1));
        mesh.Vertex(new Vector2(right, rect.Top), Color, new Vector2(m_fStartU + m_fSize, 1));
        mesh.Triangle(0, 1, 2);
        mesh.Triangle(2, 1, 3);
    }
}
