namespace Troupe.Client;

/// <summary>Looks closer at what is tapped, and back at the whole at the second tap, for the gallery.</summary>
public class KvGalleryCamera : Component
{
    [Set] public KvScrollRectCamera view;
    public List<KvButtonFast> places = [];

    protected override void OnStarted() => places.ForEach(place => place.OnClickUp(() =>
        _ = view.Zoom > 1 ? view.ZoomTo(default, 1, 0.4f) : view.ZoomTo(place.Object.LocalPosition, 2, 0.4f)));
}
