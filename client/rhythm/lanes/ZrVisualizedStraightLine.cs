/*
 * Draws the link between two notes as a flat quad whose width and colour depend on the link's
 * type. SetStartEndPos stores both ends and asks for a rebuild, and Build then works out the
 * offsets to either side of each end. The two static plane helpers stand apart from the drawing
 * and keep no state.
 */
namespace Troupe.Client;

/// <summary>A straight band between two notes, which looks by the kind of their link.</summary>
public class ZrVisualizedStraightLine : Graphic
{
    public enum eLINETYPE { SAME, FLICKCHAIN, SLIDE }

    /// <summary>
    /// Full widths, indexed like the colours by eLINETYPE; a new type needs an entry in both tables
    /// and a wider range check in Build.
    /// </summary>
    public static readonly float[] s_pNOTELINE_THICK = [5, 50, 70];
    public static readonly Color[] s_pNOTELINE_COLOR = [new(1, 1, 1, 0.75f), new(0.118f, 0.565f, 1, 0.75f), new(1, 1, 1, 0.85f)];

    public List<Vector3> pPoints = [];
    public List<float> pScales = [];
    public eLINETYPE m_eLineType;
    /// <summary>
    /// Affects the types other than SAME and shows at the next Build, since setting it does not
    /// rebuild.
    /// </summary>
    private bool m_bAllowCutAdditionalMesh;

    public void SetStartEndPos(Vector3 vStartInCanvas, Vector3 vEndInCanvas, float fScaleStart, float fScaleEnd, eLINETYPE eLineType)
    {
        pPoints = [vStartInCanvas, vEndInCanvas];
        pScales = [fScaleStart, fScaleEnd];
        m_eLineType = eLineType;
        Rebuild();
    }

    /// <summary>Lets a chain's line begin level instead of square to its way.</summary>
    public void AllowCutAdditionalMeshOnFlickChain(bool bEnable) => m_bAllowCutAdditionalMesh = bEnable;

    public static float PlaneCoefficient(Vector3 vPtOnPlane, Vector3 vPlaneNormal) => Vector3.Dot(vPtOnPlane, vPlaneNormal);

    /// <summary>Where a line meets a plane; false and zero when it does not.</summary>
    public static bool IntersectionPlane_Line(Vector3 vPtOnPlane, Vector3 vPlaneNormal, float fPlaneCoeff, Vector3 lineStart,
        Vector3 lineEnd, out Vector3 pResult)
    {
        // The coefficient must come from PlaneCoefficient with the same normal. For normal (0, 1,
        // 0), coefficient 10 and a line from y 0 to y 40, t is 0.25. A line parallel to the plane
        // divides by zero, and the infinity or NaN that results fails the range test.
        float t = (fPlaneCoeff - Vector3.Dot(vPlaneNormal, lineStart)) / Vector3.Dot(vPlaneNormal, lineEnd - lineStart);
        bool meets = t is >= 0 and <= 1;
        pResult = meets ? lineStart + (lineEnd - lineStart) * t : Vector3.Zero;
        return meets;
    }

    protected override void Build(MeshBuilder mesh)
    {
        // Keeps a value outside the enum from indexing past the tables.
        if (pPoints.Count < 2 || m_eLineType is < eLINETYPE.SAME or > eLINETYPE.SLIDE) return;
        var color = s_pNOTELINE_COLOR[(int)m_eLineType];
        float half = s_pNOTELINE_THICK[(int)m_eLineType] * 0.5f;
        for (int i = 0; i + 1 < pPoints.Count; i++)
        {
            Vector2 start = new(pPoints[i].X, pPoints[i].Y), end = new(pPoints[i + 1].X, pPoints[i + 1].Y);
            // A SAME link is thickened straight up and down, which suits notes lying side by side.
            Vector2 atEnd = Vector2.UnitY, atStart = atEnd;
            if (m_eLineType != eLINETYPE.SAME)
            {
                // Normalizing a zero vector would give NaN, so coinciding ends take a fixed
                // direction.
                var way = start == end ? Vector2.UnitY : Vector2.Normalize(start - end);
                atEnd = new Vector2(way.Y, -way.X);
                // The level start keeps the sign of atEnd.X, or the quad would twist: a way of
                // (0.6, 0.8) gives atEnd (0.8, -0.6) and atStart (1, 0).
                atStart = m_bAllowCutAdditionalMesh ? new Vector2(atEnd.X < 0 ? -1 : 1, 0) : atEnd;
            }
            atStart = atStart * half * pScales[i];
            atEnd = atEnd * half * pScales[i + 1];
            int first = mesh.Vertex(start + atStart, color);
            mesh.Vertex(start - atStart, color);
            mesh.Vertex(end + atEnd, color);
            mesh.Vertex(end - atEnd, color);
            mesh.Triangle(first, first + 1, first + 2);
            mesh.Triangle(first + 2, first + 1, first + 3);
        }
    }
}
