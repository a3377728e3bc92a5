using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World;

/// <summary>
/// What is on when: a pure function of the time, which recurs for ever. The server's answers and dated rows both come from here.
/// Times are Unix seconds; days are those of the game, nine hours before UTC's, and turn at four in the morning.
/// </summary>
public static partial class Calendar
{
    public const int Hour = 3600, Day = 24 * Hour, Week = 7 * Day;

    /// <summary>How long after midnight the day turns.</summary>
    public const int DayTurn = 4 * Hour;

    /// <summary>How long an event's points are counted, at the end of its round.</summary>
    public const int Counting = 4 * Hour;

    private static readonly long FirstMonday = TimeOf(2020, 1, 6) + DayTurn, FirstAfternoon = TimeOf(2020, 1, 6, hour: 15);

    public static Recurrence Days { get; } = new(FirstMonday, Day);

    /// <summary>From Monday to Monday.</summary>
    public static Recurrence Weeks { get; } = new(FirstMonday, Week);

    /// <summary>
    /// Marathons and dramas on stage take turns, from Monday at three in the afternoon. An event is played until
    /// <see cref="Counting"/> before its round's end; its awards are held all through the next round.
    /// </summary>
    public static Recurrence Events { get; } = new(FirstAfternoon, Week);

    /// <summary>The limited gacha comes and goes with the event.</summary>
    public static Recurrence Gachas => Events;

    /// <summary>The login bonus of a campaign.</summary>
    public static Recurrence Bonuses { get; } = new(FirstMonday, 2 * Week);

    /// <summary>Limited packs, offers of the exchange and missions.</summary>
    public static Recurrence Sales { get; } = new(FirstAfternoon, 2 * Week);

    /// <summary>The sets of outwork come and go with the events.</summary>
    public static Recurrence Jobs => Events;

    /// <summary>The birthday board game; <see cref="IdolsOfBoard"/> says whose it is.</summary>
    public static Recurrence Boards => Weeks;

    /// <summary>Two weeks for the motif, two for its cast.</summary>
    public static Recurrence Votes { get; } = new(FirstAfternoon, 4 * Week);

    public static bool IsMarathon(Round ofEvents) => ofEvents.Number % 2 == 0;

    public static KvDef.eEVENT_STATUS StatusOf(Round ofEvents, long time) =>
        time < ofEvents.Start || time >= ofEvents.End + Week ? KvDef.eEVENT_STATUS.CLOSE
        : time < ofEvents.End - Counting ? KvDef.eEVENT_STATUS.OPEN
        : time < ofEvents.End ? KvDef.eEVENT_STATUS.AGGREGATING
        : KvDef.eEVENT_STATUS.ACCEPTING_REWARD;

    public static long StartOf(Round ofVotes, bool forCast, VotePhase phase) => ofVotes.Start + (forCast ? 2 * Week : 0) + (int)phase * Day;

    /// <summary>From the turn of the day on its first to that on the next month's.</summary>
    public static Round Month(long time)
    {
        var date = DateOf(time);
        var first = new DateOnly(date.Year, date.Month, 1);
        return new((date.Year - 2020) * 12 + date.Month - 1, StartOf(first), StartOf(first.AddMonths(1)));
    }

    /// <summary>The date that a clock on the wall shows: birthdays begin at midnight.</summary>
    public static DateTimeOffset Local(long time) => DateTimeOffset.FromUnixTimeSeconds(time).ToOffset(KvDef.TimeDifference);

    public static IEnumerable<Idol> Birthdays(long time) =>
        Roster.Idols.Where(idol => (idol.BirthMonth, idol.BirthDay) == (Local(time).Month, Local(time).Day));

    /// <summary>Those whose birthdays fall into the round, or else the one whose is nearest.</summary>
    public static List<Idol> IdolsOfBoard(Round ofBoards)
    {
        var middle = DateOf(ofBoards.Start).AddDays(3);
        int Distance(Idol idol) => Enumerable.Range(middle.Year - 1, 3)
            .Min(year => Math.Abs(new DateOnly(year, idol.BirthMonth, 1).AddDays(idol.BirthDay - 1).DayNumber - middle.DayNumber));
        return [.. Roster.Idols.OrderBy(Distance).Where((idol, place) => place == 0 || Distance(idol) <= 3)];
    }

    private static DateOnly DateOf(long time) => DateOnly.FromDateTime(Local(time - DayTurn).DateTime);

    private static long StartOf(DateOnly date) => TimeOf(date.Year, date.Month, date.Day) + DayTurn;

    private static long TimeOf(int year, int month, int day, int hour = 0) =>
        new DateTimeOffset(year, month, day, hour, 0, 0, KvDef.TimeDifference).ToUnixTimeSeconds();
}
