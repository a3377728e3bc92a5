namespace Troupe.Client;

/// <summary>The framed copy of an idol, pointing to where she is out of sight.</summary>
public sealed class KvScreenZorviWayWipeChibiCharaView : KvScreenZorviWayChibiCharaViewBase
{
    private const string c_SHOW_ANIM_NAME = "Zizera_top_wipe_chibichara_on", c_HIDE_ANIM_NAME = "Zizera_top_wipe_chibichara_off";

    [Set] public SceneObject frameRect, flipTransform;
    [Set] public KvClipAnimation popUpAnim;

    public Vector2 GetWorldRectSize()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        frameRect.GetCorners(corners);
        return Vector2.Abs(new(corners[3].X - corners[0].X, corners[1].Y - corners[0].Y));
    }

    /// <summary>The frame points the other way; what it holds is turned back, and so stays readable.</summary>
    public void SetFlip(bool bIsFlip) => flipTransform.Scale = chibiCharaParent.Scale = nameParent.Scale = new(bIsFlip ? -1 : 1, 1, 1);

    public void Show() => popUpAnim.Play(null, c_SHOW_ANIM_NAME);

    public void Hide() => popUpAnim.Play(null, c_HIDE_ANIM_NAME);
}
