namespace Troupe.Client;

/// <summary>
/// A group of pages with a deck panel on one of them and the idol list on another. The panel finds it on the current screen.
/// </summary>
public interface IKvDeckPanelHost
{
    void SwitchScreenToIdolList();

    void SwitchScreenFromIdolListToDeckSelect();
}
