namespace Troupe.Client;

/// <summary>Magnets to drag about inside a border, for the gallery; those that overlap light up.</summary>
public class KvGalleryDrag : Component
{
    public List<KvGeo> magnets = [];
    [Set] public SceneObject border;

    protected override void OnStarted()
    {
        foreach (var magnet in magnets)
        {
            magnet.Initialize(Object.GetAbove<Canvas>());
            magnet.SetDragBorder(border);
        }
    }

    protected override void OnFrame()
    {
        foreach (var magnet in magnets)
        {
            magnet.MainUpdate();
            bool touches = magnets.Exists(other => other != magnet && magnet.IsCollisionXY(other, true));
            magnet.Get<Box>()!.BorderColor = touches ? Color.Parse("#ffd35a") : Color.White;
        }
    }
}
