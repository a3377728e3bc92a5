/*
 * Builds only the border of a long note, leaving its middle open. Between neighbouring points
 * Build lays one strip on either side of the path, and Cap joins the two strips around each end
 * with a half ring. It uses the same stored points and half width as the filled body, so the two
 * line up when given the same line and fLineWidth.
 */
namespace Troupe.Client;

/// <summary>The rim of a long note; u runs from its outer edge to the inner one.</summary>
public class ZrVisualizedLongNoteOutline : ZrVisualizedBand
{
    /// <summary>The rim's thickness, where the scale is 1.</summary>
    public float fOutLineWidth = 5;

    protected override void Build(MeshBuilder mesh)
    {
        int count = pPoints.Count;
        if (count < 2) return;
        // A half width of 35 and a rim of 5 put the inner edge at 30; at scale 0.5 the rim runs
        // from 15 to 17.5. A rim wider than fLineWidth would push the inner edge across the path.
        float inner = fLineWidth - fOutLineWidth;
        for (int far = count - 1; far > 0; far--)
        {
            int near = far - 1;
            Vector2 farSide = SideAt(far) * pScales[far], nearSide = SideAt(near) * pScales[near];
            int first = mesh.Vertex(PointAt(far) - farSide * fLineWidth, Color);
            mesh.Vertex(PointAt(near) - nearSide * fLineWidth, Color);
            mesh.Vertex(PointAt(far) - farSide * inner, Color, Vector2.UnitX);
            mesh.Vertex(PointAt(near) - nearSide * inner, Color, Vector2.UnitX);
            mesh.Vertex(PointAt(far) + farSide * inner, Color, Vector2.UnitX);
            mesh.Vertex(PointAt(far) + farSide * fLineWidth, Color);
            mesh.Vertex(PointAt(near) + nearSide * inner, Color, Vector2.UnitX);
            mesh.Vertex(PointAt(near) + nearSide * fLineWidth, Color);
            // The eight corners form two groups of four: the first is the left strip, the second,
            // starting at first + 4, the right one.
            for (int side = first; side <= first + 4; side += 4)
            {
                mesh.Triangle(side, side + 1, side + 2);
                mesh.Triangle(side + 2, side + 1, side + 3);
            }
        }
        Cap(mesh, PointAt(0), -DirectionAt(0), pScales[0]);
        Cap(mesh, PointAt(count - 1), DirectionAt(count - 1), pScales[^1]);
    }

    /// <summary>
    /// Takes the scale instead of a radius, because both the inner and the outer edge are derived
    /// from it.
    /// </summary>
    private void Cap(MeshBuilder mesh, Vector2 vCentre, Vector2 vDirection, float fScale)
    {
        float outer = fLineWidth * fScale, inner = (fLineWidth - fOutLineWidth) * fScale;
        for (int i = 1; i <= sDivide; i++)
        {
            // Each piece begins at the angle where the one before ended, so the half ring has no
            // gaps.
            Vector2 before = OnCap(vDirection, (i - 1f) / sDivide), here = OnCap(vDirection, (float)i / sDivide);
            int first = mesh.Vertex(vCentre + before * inner, Color, Vector2.UnitX);
            mesh.Vertex(vCentre + before * outer, Color);
            mesh.Vertex(vCentre + here * outer, Color);
            mesh.Vertex(vCentre + here * inner, Color, Vector2.UnitX);
            mesh.Triangle(first, first + 1, first + 2);
            mesh.Triangle(first, first + 2, first + 3);
        }
    }
}
