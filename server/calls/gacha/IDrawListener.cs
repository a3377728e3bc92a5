namespace Troupe.Server;

/// <summary>A rule that has its part in every draw from a gacha; all such classes are found.</summary>
internal interface IDrawListener
{
    /// <summary>The price is paid, and so many cards are the player's.</summary>
    void OnDrawn(Visit visit, int cards);
}
