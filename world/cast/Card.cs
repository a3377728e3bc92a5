namespace Troupe.World.Cast;

/// <summary>
/// One card: a title, an idol, a rarity and the scene in which she is drawn.
/// </summary>
/// <param name="IsChangedOnly">She comes in her stage dress at once, and has no other picture.</param>
public sealed record Card(int Id, int IdolId, Rarity Rarity, string Title, string Scene, bool IsChangedOnly = false)
{
    /// <summary>1 is the unchanged picture, 2 the changed one.</summary>
    public int[] Costumes => IsChangedOnly ? [2] : [1, 2];

    public Idol Idol => Roster.Idol(IdolId);

    /// <summary>The title as it stands before the idol's name.</summary>
    public string Nickname => $"【{Title}】";
}
