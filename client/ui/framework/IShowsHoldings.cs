namespace Troupe.Client;

/// <summary>
/// Any part of a screen that shows what the player has. The menu opens the present box over every screen; after that has brought
/// something, the visible ones are told.
/// </summary>
public interface IShowsHoldings
{
    void UpdateHoldings();
}
