namespace Troupe.Client;

/// <summary>Turns a ring or a carousel by its two buttons, for the gallery.</summary>
public class KvGalleryCarousel : Component
{
    public KvScrollLoop? loop;
    public KvInertList? inert;
    [Set] public KvButtonFast next, previous;

    protected override void OnStarted()
    {
        next.OnClickUp(() =>
        {
            if (loop != null) loop.MoveNextItem(0.35f, 4);
            if (inert != null) inert.GoToNextItem();
        });
        previous.OnClickUp(() =>
        {
            if (loop != null) loop.MovePrevItem(0.35f, 4);
            if (inert != null) inert.GoToPrevItem();
        });
    }
}
