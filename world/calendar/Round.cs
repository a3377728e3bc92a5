namespace Troupe.World;

/// <summary>One time that something recurring is on, in Unix seconds.</summary>
/// <param name="Number">Grows by one from round to round, for ever: keep a player's progress under it, and the next round starts afresh.</param>
/// <param name="End">The first second that is no longer in it.</param>
public readonly record struct Round(int Number, long Start, long End)
{
    public bool Holds(long time) => Start <= time && time < End;

    /// <summary>Whose turn it is, where several take turns.</summary>
    public T Pick<T>(IReadOnlyList<T> turns) => turns[(Number % turns.Count + turns.Count) % turns.Count];
}
