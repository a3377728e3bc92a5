namespace Troupe.Server;

/// <content>Decks by category. No two decks share an id.</content>
public sealed partial class Player
{
    public List<Deck> MainDecks { get; init; } = [];
    public List<Deck> EventDecks { get; init; } = [];
    public List<Deck> AgencyDecks { get; init; } = [];
    public List<Deck> HomeDecks { get; init; } = [];

    internal IEnumerable<Deck> Decks => MainDecks.Concat(EventDecks).Concat(AgencyDecks).Concat(HomeDecks);
}
