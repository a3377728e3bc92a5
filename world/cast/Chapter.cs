namespace Troupe.World.Cast;

/// <summary>A chapter of the main story, which is a unit's own, in two areas.</summary>
public sealed record Chapter(int UnitId, string Name, Area[] Areas)
{
    public Unit Unit => Roster.Unit(UnitId);
}
