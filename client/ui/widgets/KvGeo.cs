using Kv.TapEffect;

namespace Troupe.Client;

/// <summary>
/// An object that can be dragged, if wanted inside a border, and tells which others it overlaps. Its owner calls
/// <see cref="MainUpdate"/> once per frame.
/// </summary>
public class KvGeo : Component
{
    /// <summary>What is tested and moved.</summary>
    [Set] public SceneObject rectToCheck;

    /// <summary>A press on it begins a drag.</summary>
    [Set] public KvButtonFast? buttonToDrag;

    private SceneObject? mbrRectDragBorder;
    private Canvas? mbrTargetCanvas;
    private Vector3 mbrMinA, mbrMaxA;
    private bool mbrEnableDrag = true, mbrIsDragging;

    /// <param name="pCanvas">Places the pointer; the main one without it.</param>
    public void Initialize(Canvas? pCanvas = null)
    {
        mbrTargetCanvas = pCanvas ?? KvUIManager.GetMainCanvas();
        if (buttonToDrag != null) buttonToDrag.OnClickDown(StartDragging);
        else mbrEnableDrag = false;
        FindAABBMinMax(out mbrMinA, out mbrMaxA);
    }

    public void FindAABBMinMax(out Vector3 vMin, out Vector3 vMax) => KvDef.GetAABBMinMaxFromRect(rectToCheck, out vMin, out vMax);

    /// <summary>Whether two boxes overlap or touch, seen from the front.</summary>
    public static bool IsCollisionXY(Vector3 vMinB, Vector3 vMaxB, Vector3 vMinA, Vector3 vMaxA) =>
        vMaxA.X >= vMinB.X && vMaxB.X >= vMinA.X && vMaxA.Y >= vMinB.Y && vMaxB.Y >= vMinA.Y;

    /// <param name="bUpdateThis">This object has moved since it was tested last.</param>
    public bool IsCollisionXY(KvGeo pOther, bool bUpdateThis)
    {
        pOther.FindAABBMinMax(out pOther.mbrMinA, out pOther.mbrMaxA);
        return IsCollisionXY(pOther.mbrMinA, pOther.mbrMaxA, bUpdateThis);
    }

    public bool IsCollisionXY(Vector3 vMinB, Vector3 vMaxB, bool bUpdateThis)
    {
        if (bUpdateThis) FindAABBMinMax(out mbrMinA, out mbrMaxA);
        return IsCollisionXY(vMinB, vMaxB, mbrMinA, mbrMaxA);
    }

    // ---- dragging ----------------------------------------------------------------------------------------

    /// <summary>Ends a running drag in any case.</summary>
    public void SetEnableDrag(bool bEnable)
    {
        mbrIsDragging = false;
        mbrEnableDrag = bEnable;
        if (buttonToDrag != null) buttonToDrag.Enabled = buttonToDrag.interactable = bEnable;
    }

    /// <summary>The object stays inside.</summary>
    public void SetDragBorder(SceneObject? pRect) => mbrRectDragBorder = pRect;

    public bool GetIsDragging() => mbrIsDragging;

    public KvButtonFast? GetButtonToDrag() => buttonToDrag;

    public void StartDragging() => mbrIsDragging = true;

    public void MainUpdate()
    {
        if (!mbrEnableDrag) return;
        if (KvDef.CheckIsScreenTouched()) mbrIsDragging = false;
        if (mbrIsDragging) ProcessDrag();
    }

    private void ProcessDrag()
    {
        var camera = mbrTargetCanvas?.DrawnBy;
        float depth = camera == null ? 0 : camera.WorldToViewport(rectToCheck.Position).Z;
        if (KvInput.TryGetMousePositionIgnoreCameraZ(mbrTargetCanvas, depth, out var pointer)) rectToCheck.Position = pointer;
        if (mbrRectDragBorder == null) return;

        KvDef.GetAABBMinMaxFromRect(mbrRectDragBorder, out var least, out var most);
        FindAABBMinMax(out var min, out var max);
        // Whatever its pivot, the box itself stays inside; one that is too large stands in the middle.
        var room = Vector3.Max(most - least - (max - min), Vector3.Zero) / 2;
        var centre = (min + max) / 2;
        var inside = Vector3.Clamp(centre, (least + most) / 2 - room, (least + most) / 2 + room);
        rectToCheck.Position += (inside - centre) with { Z = 0 };
    }
}
