/*
 * Refreshes its look at the start and on every frame, and does nothing of its own when centred.
 */
namespace Troupe.Client;

/// <summary>An item of <see cref="KvGalleryDrum"/>.</summary>
public class KvGalleryDrumItem : KvDramScrollViewItemBase
{
    protected override void ItemCentered() { }

    protected override void OnStarted() => UpdateGUI();

    protected override void OnFrame() => UpdateGUI();
}
