namespace Troupe.Client;

/// <summary>The row of glow sticks before the stage; all are drawn in one call.</summary>
public class ZtCyalumeController : Component
{
    private readonly List<Image> m_pRenderers = [];

    /// <summary>Makes the row at the origin, for the caller to put it below a root.</summary>
    public static ZtCyalumeController Create(string pTemplatePath, int sObjNum, Vector2 vCenterPos, float fInterDist)
    {
        var template = Resources.Load<SceneObject>(pTemplatePath)!;
        var row = new SceneObject("ZlCyalumeController").Add<ZtCyalumeController>();
        foreach (var place in ArrangePosAlignCentered(new(vCenterPos, 0), fInterDist, sObjNum))
        {
            var stick = template.Copy(row.Object);
            stick.LocalPosition = place;
            row.m_pRenderers.Add(stick.Get<Image>()!);
        }
        return row;
    }

    public static List<Vector3> ArrangePosAlignCentered(Vector3 vCenterPos, float fInterDist, int sPosNum) =>
        [.. Enumerable.Range(0, Math.Max(0, sPosNum)).Select(i => vCenterPos + Vector3.UnitX * (i - (sPosNum - 1) / 2f) * fInterDist)];

    /// <summary>Without a picture the hall stays dark.</summary>
    public void Init(float fScaleY, Texture? pTexture, Color pColor)
    {
        var sprite = KvDef.LoadSpriteFromTexture(pTexture);
        foreach (var stick in m_pRenderers)
        {
            stick.Sprite = sprite;
            stick.Enabled = sprite != null;
            stick.Object.Scale = ZtDef.GetScaleByTexSize(pTexture, fScaleY, true);
        }
        SetColor(pColor);
    }

    public void SetColor(Color pColor) => m_pRenderers.ForEach(stick => stick.Color = pColor);
}
