namespace Troupe.World.Cast;

/// <summary>
/// One song. <see cref="UnitId"/> 0 is sung by everybody; <see cref="Mood"/> (bright, swing, march, waltz, rock, ballad,
/// festival, techno) and <see cref="Tempo"/> say what it sounds like, <see cref="Scene"/> where its jacket is set.
/// </summary>
public sealed record Song(int Id, int UnitId, string Title, string Mood, int Tempo, string Scene, string Description)
{
    public Unit? Unit => UnitId == 0 ? null : Roster.Unit(UnitId);

    /// <summary>Who sings it, the middle of the stage first.</summary>
    public IEnumerable<Idol> Singers => Unit is { } unit
        ? unit.Members.OrderBy(x => x.Id != unit.LeaderId)
        : Roster.Units.Select(x => Roster.Idol(x.LeaderId)).Skip(Id % 5 * 2).Take(5);

    /// <summary>How many stand on its 3D stage. The large one has a second row.</summary>
    public int Dancers => Scene == "stage" ? 10 : 5;

    public string Artist => Unit?.Name ?? "Troupe";
}
