namespace Troupe.Client;

/// <summary>Chooses between two looks of a display: that for a flat stage, and one that leaves the 3D show its own light.</summary>
public class ZrByShow : Component
{
    [Set] public SceneObject overFlat, over3D;

    protected override void OnCreated()
    {
        overFlat.Active = ZethLiveManager.I is null;
        over3D.Active = ZethLiveManager.I is not null;
    }
}
