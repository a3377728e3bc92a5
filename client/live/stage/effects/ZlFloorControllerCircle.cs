/*
 * Lays a flat quad on the floor and moves its colour and size by two tweened values.
 * CreateGameObject builds the quad and gives it its first size; Init then places it and takes over
 * the material, without which colour changes reach only the tweened value. Each tween call applies
 * its value at once, and OnFrame applies it again while it moves.
 */
namespace Troupe.Client;

/// <summary>The pool of light on the floor at an idol's place.</summary>
[FrameOrder(ZlStageControllerBase.c_sFRAME_ORDER)]
public class ZlFloorControllerCircle : Component
{
    private readonly ZlTweenedValue m_ColorNow = new(Color.White), m_fSizeNow = new(ZlDef.s_FLOORCIRCLE_INITSIZE);
    private Material? m_pMaterial;

    public static ZlFloorControllerCircle CreateGameObject(SceneObject pParent)
    {
        // The quarter turn about X lays the upright quad flat.
        var quad = new SceneObject("FloorCircle", pParent) { Angles = new Vector3(90, 0, 0), Layer = Layer.Unmirrored };
        var view = quad.Add<MeshView>();
        view.Mesh = Mesh.Quad;
        view.Material = ZethLiveManager.I?.matFloorCircle;
        var circle = quad.Add<ZlFloorControllerCircle>();
        // Needed once here, as OnFrame writes the scale only while a tween moves.
        circle.ApplySize();
        return circle;
    }

    public virtual void Init(SceneObject pCircleQuad, Vector3 vCharacterPos, float fFloorYPos)
    {
        pCircleQuad.Position = vCharacterPos with { Y = fFloorYPos };
        m_pMaterial = pCircleQuad.Get<MeshView>()?.OwnMaterial;
        // Tweens start from the material's own colour; one set before Init is overwritten.
        if (m_pMaterial is not null) m_ColorNow.Color = m_pMaterial.ColorOf(ZlDef.s_SHADERPARAM_COLOR);
        ApplyColor();
    }

    public void TweenColor(Color pDstColor, ZlTween tween)
    {
        m_ColorNow.Tween(pDstColor, tween);
        ApplyColor();
    }

    public void TweenSize(float fDstSize, ZlTween tween)
    {
        m_fSizeNow.Tween(fDstSize, tween);
        ApplySize();
    }

    protected override void OnFrame()
    {
        if (m_ColorNow.Step()) ApplyColor();
        if (m_fSizeNow.Step()) ApplySize();
    }

    private void ApplyColor() => m_pMaterial?.Set(ZlDef.s_SHADERPARAM_COLOR, m_ColorNow.Color);

    /// <summary>
    /// The quad lies in its own X and Y, so Z stays 1.
    /// </summary>
    private void ApplySize() => Object.Scale = new Vector3(m_fSizeNow.Value, m_fSizeNow.Value, 1);
}
