using Kv.TapEffect;

namespace Troupe.Client;

/// <summary>What all lists have in common: a gap between items, and what they tell about their place.</summary>
public abstract class KvListBase : Component
{
    /// <summary>Creates itself when it starts.</summary>
    public bool autoCreateOnStart;
    public float spacePerItem = 2;

    /// <summary>What shows the items, in its own space.</summary>
    protected virtual Rect Area => Object.Rect;

    public void GetScrollableArea(out Vector2 vMinArea, out Vector2 vMaxArea)
    {
        vMinArea = Area.Min;
        vMaxArea = Area.Max;
    }

    /// <summary>The upright box around the list in the world.</summary>
    public void GetWorldSpaceAABB(out Vector3 vMinArea, out Vector3 vMaxArea) =>
        KvDef.GetAABBMinMaxFromRect(Object, out vMinArea, out vMaxArea);

    /// <summary>Whether the pointer lies over that box, its edge included.</summary>
    public bool CollideWithMouse(Canvas? pCanvas)
    {
        if (!KvInput.TryGetMousePosition(pCanvas, Object.Position.Z, out var pointer)) return false;
        GetWorldSpaceAABB(out var min, out var max);
        var nearest = Vector2.Clamp(pointer.XY(), min.XY(), max.XY());
        return Vector2.DistanceSquared(nearest, pointer.XY()) <= 0.000001f;
    }

    public bool IsMouseInsideScrollableArea(Canvas? pCanvas) => CollideWithMouse(pCanvas);

    /// <summary>Fast at first, then slower: the part of the way that is done.</summary>
    public float TweenEaseOut(float fTimeNow, float fTimeDuration, float fEase) =>
        KvValueAnimator.TweenEase(fTimeNow, fTimeDuration, fEase, KvAnimPlayer.eEASETYPE.EASE_OUT);
}
