using Troupe.World.Cast;

namespace Troupe.World.Parties;

/// <summary>A board game: the birthdays that one week celebrates together, each with a board. It comes round whenever they do.</summary>
/// <param name="Idols">In the order of their birthdays.</param>
public sealed record Party(IReadOnlyList<Idol> Idols)
{
    private const int DaysOfYear = 366, DaysOfLeapCycle = 4 * 365 + 1;

    /// <summary>Every party that some week can have, on whatever date it begins.</summary>
    public static IReadOnlyList<Party> All => field ??=
    [
        .. Enumerable.Range(0, DaysOfLeapCycle).Select(day => Of(Calendar.Days[day]))
            .DistinctBy(party => party.Id).OrderBy(party => party.Id),
    ];

    public static string Link => Tables.HomeMaker.LinkTo(Client.KvScreenDef.eSCREENPATHTYPE.BIRTHDAY_SUGOROKU_TOP);

    /// <summary>Birthdays follow each other, so the first and their number tell which they are.</summary>
    public int Id => Idols[0].Id * 10 + Idols.Count;

    /// <summary>The memorial that is composed of what is won.</summary>
    public Mount Mount => Mount.All[Idols[0].Id % Mount.All.Count];

    public static Party Of(Round ofBoards)
    {
        var idols = Calendar.IdolsOfBoard(ofBoards);

        // Counted from half a year before one of them, so that December comes before January.
        int origin = DayOf(idols[0]) - DaysOfYear / 2;
        return new([.. idols.OrderBy(idol => (DayOf(idol) - origin + DaysOfYear) % DaysOfYear).ThenBy(idol => idol.Id)]);
    }

    public int MapId(Idol idol) => Id * 100 + idol.Id;

    public string Picture(string name) => $"15_Party/{Id}/{name}.png";

    private static int DayOf(Idol idol) => new DateOnly(2020, idol.BirthMonth, idol.BirthDay).DayOfYear;
}
