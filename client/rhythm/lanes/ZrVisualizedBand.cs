namespace Troupe.Client;

/// <summary>A band along some points of the note layer, with a round cap at each end. Points near the player come first.</summary>
public abstract class ZrVisualizedBand : Graphic
{
    /// <summary>How many pieces make a cap.</summary>
    public int sDivide = 8;

    /// <summary>Half the band's width, where the scale is 1.</summary>
    public float fLineWidth = 35;

    public List<Vector3> pPoints = [], pTangents = [];
    public List<float> pScales = [];

    public void SetWorldPos(Vector3 vWorldPos)
    {
        Object.AnchoredPosition = new Vector2(vWorldPos.X, vWorldPos.Y);
        Object.LocalPosition = Object.LocalPosition with { Z = vWorldPos.Z };
    }

    /// <summary>Takes over what a path gave, and draws it.</summary>
    public void SetLine(List<Vector3> pPoints, List<Vector3> pTangents, List<float> pScales)
    {
        Take(this.pPoints, pPoints);
        Take(this.pTangents, pTangents);
        Take(this.pScales, pScales);
        Rebuild();

        static void Take<T>(List<T> to, List<T> from)
        {
            to.Clear();
            to.AddRange(from);
        }
    }

    protected Vector2 PointAt(int sIndex) => new(pPoints[sIndex].X, pPoints[sIndex].Y);

    /// <summary>To the right of the path at a point, seen along it.</summary>
    protected Vector2 SideAt(int sIndex) => SideOf(DirectionAt(sIndex));

    protected Vector2 DirectionAt(int sIndex)
    {
        var tangent = new Vector2(pTangents[sIndex].X, pTangents[sIndex].Y);
        return tangent == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(tangent);
    }

    /// <summary>A point of the half circle that bulges in a direction; the part goes from 0 to 1.</summary>
    protected static Vector2 OnCap(Vector2 vDirection, float fPart)
    {
        var (sin, cos) = MathF.SinCos(fPart * MathF.PI);
        return SideOf(vDirection) * cos + vDirection * sin;
    }

    private static Vector2 SideOf(Vector2 vDirection) => new(vDirection.Y, -vDirection.X);
}
