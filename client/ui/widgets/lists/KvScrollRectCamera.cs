namespace Troupe.Client;

/// <summary>
/// Looks at the content of a scroll view as at a world: the camera is the content's parent and sees its own middle.
/// Points are places in the content, seen from its centre, in its unscaled units.
/// </summary>
public class KvScrollRectCamera : Component
{
    public static readonly Vector2 DefaultPivot = new(0.5f);

    [Set] public SceneObject contentRectTransform;

    private SceneObject? focusTarget;
    private Tween? currentMoveTweener, currentZoomSequence;

    public float Zoom => contentRectTransform.Scale.X;

    /// <summary>Keeps an object of the content in the middle, until a glide begins; null ends that.</summary>
    public void Focus(SceneObject? target) => focusTarget = target;

    protected override void OnFrame()
    {
        if (focusTarget != null && currentZoomSequence is null)
            contentRectTransform.LocalPosition = CorrectDestination(focusTarget.LocalPosition);
    }

    /// <summary>Glides to a point. Cancelling ends the wait, not the glide.</summary>
    public async Task MoveTo(Vector3 destination, float duration, CancellationToken cancel = default)
    {
        currentMoveTweener?.Kill();
        focusTarget = null;
        var glide = Tween.MoveLocal(contentRectTransform, CorrectDestination(destination), duration).With(Ease.OutQuad);
        currentMoveTweener = glide;
        await Frames.Until(() => !glide.IsPlaying, cancel);
        if (currentMoveTweener == glide) currentMoveTweener = null;
    }

    /// <summary>Zooms around a point and brings it to the middle. Cancelling ends the wait, not the zoom.</summary>
    public async Task ZoomTo(Vector3 destination, float zoom, float duration, CancellationToken cancel = default)
    {
        currentZoomSequence?.Kill();
        var content = contentRectTransform;
        var size = new Vector3(content.Size, 0);
        var pivot = destination.XY() / content.Size + DefaultPivot;
        MovePivot(pivot);
        var end = CorrectDestination(ComputeEquivalentLocalPositionWithPivot(destination, DefaultPivot, pivot, size));
        var sequence = Tween.Together(content,
            Tween.ScaleTo(content, new Vector3(zoom), duration), Tween.MoveLocal(content, end, duration)).With(Ease.OutQuad);
        currentZoomSequence = sequence.OnKill(() =>
        {
            // Whether it has ended or another zoom takes over, the picture stays where it is.
            MovePivot(DefaultPivot);
            currentZoomSequence = null;
        });
        await Frames.Until(() => !sequence.IsPlaying, cancel);
    }

    /// <summary>Gives the content another pivot without moving what is seen.</summary>
    private void MovePivot(Vector2 pivot)
    {
        var content = contentRectTransform;
        var place = ComputeEquivalentLocalPositionWithPivot(
            content.LocalPosition, pivot, content.Pivot, new Vector3(content.Size, 0) * content.Scale);
        content.Pivot = pivot;
        content.LocalPosition = place;
    }

    /// <summary>Where the content must stand so that a point of it is seen in the middle.</summary>
    public Vector3 CorrectDestination(Vector3 pos) => -pos * contentRectTransform.Scale;

    /// <summary>The place that keeps a rectangle where it is when its pivot changes from the second to the first.</summary>
    public static Vector3 ComputeEquivalentLocalPositionWithPivot(
        Vector3 localPosition, Vector2 pivotFrom, Vector2 pivotTo, Vector3 sizeDelta) =>
        localPosition + new Vector3(pivotFrom - pivotTo, 0) * sizeDelta;
}
