namespace Troupe.World.Cast;

/// <summary>
/// One card: a title, an idol, a rarity and the scene in which she is drawn. Every card has both costumes: 1 is the
/// unchanged picture, 2 the changed one.
/// </summary>
public sealed record Card(int Id, int IdolId, Rarity Rarity, string Title, string Scene)
{
    public Idol Idol => Roster.Idol(IdolId);

    /// <summary>The title as it stands before the idol's name.</summary>
    public string Nickname => $"【{Title}】";
}
