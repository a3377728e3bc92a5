/*
 * Builds the filled mesh of a long note from the points, tangents and scales that SetLine stored
 * in the base class. Build lays a quad between neighbouring points and closes both ends with fans
 * of triangles. Corners of quads and caps go through one texture mapping, whose offset OnFrame
 * moves while the song runs.
 */
namespace Troupe.Client;

/// <summary>The body of a long note. Its texture lies in rings around one point and flows along while the song plays.</summary>
public class ZrVisualizedLongNote : ZrVisualizedBand
{
    /// <summary>Texture for each unit of distance.</summary>
    public float fUvScale = 1;

    /// <summary>How far the texture flows in a second.</summary>
    public Vector2 vUvScroll = Vector2.One;
    public Vector3 vUvCenterPos;
    public Texture? pTex;
    public Vector2 vUVstart;

    protected override Texture? MainTexture => pTex != null ? pTex : null;

    /// <summary>
    /// Points equally far from the centre get the same v, which makes the rings; at distance 200
    /// and scale 0.01, v is 2 plus the offset.
    /// </summary>
    public Vector2 _UvMapOrbit(Vector3 vPos) => new Vector2(0, (vPos - vUvCenterPos).Length() * fUvScale) + vUVstart;

    public Vector2 _UvMapPara(Vector3 vPos) => new Vector2(vPos.X, vPos.Y) * fUvScale + vUVstart;

    /// <summary>
    /// The mapping for the whole mesh is chosen here; _UvMapPara would lay the texture flat
    /// instead.
    /// </summary>
    public Vector2 _UvMap(Vector3 vPos) => _UvMapOrbit(vPos);

    protected override void OnFrame()
    {
        // Only the offset moves here; it reaches the mesh when Build next runs, as after SetLine.
        if (ZethRhythmManager.GetStartedFlag() && !ZrRhythmViewPresenter.GetIsPause()) vUVstart += vUvScroll * Time.Delta;
    }

    protected override void Build(MeshBuilder mesh)
    {
        int count = pPoints.Count;
        if (count < 2) return;
        // Goes from far to near, so that where pieces overlap the nearer one is drawn later.
        for (int far = count - 1; far > 0; far--)
        {
            int near = far - 1;
            Vector2 farSide = SideAt(far) * fLineWidth * pScales[far], nearSide = SideAt(near) * fLineWidth * pScales[near];
            int first = Corner(mesh, PointAt(far) - farSide);
            Corner(mesh, PointAt(near) - nearSide);
            Corner(mesh, PointAt(far) + farSide);
            Corner(mesh, PointAt(near) + nearSide);
            mesh.Triangle(first, first + 1, first + 2);
            mesh.Triangle(first + 2, first + 1, first + 3);
        }
        // The near cap bulges against the path and the far one along it, so both point outwards.
        Cap(mesh, PointAt(0), -DirectionAt(0), fLineWidth * pScales[0]);
        Cap(mesh, PointAt(count - 1), DirectionAt(count - 1), fLineWidth * pScales[^1]);
    }

    private void Cap(MeshBuilder mesh, Vector2 vCentre, Vector2 vDirection, float fRadius)
    {
        // With 8 pieces each covers 22.5 degrees, from part 0/8 to 8/8 of the half circle.
        for (int i = 1; i <= sDivide; i++)
        {
            int first = Corner(mesh, vCentre);
            Corner(mesh, vCentre + OnCap(vDirection, (i - 1f) / sDivide) * fRadius);
            Corner(mesh, vCentre + OnCap(vDirection, (float)i / sDivide) * fRadius);
            mesh.Triangle(first, first + 1, first + 2);
        }
    }

    private int Corner(MeshBuilder mesh, Vector2 vPos) => mesh.Vertex(vPos, Color, _UvMap(new Vector3(vPos, 0)));
}
