/*
 * Gives names to moments worth looking at, and turns a name or a written date into a time of the
 * game. All but the birthday are reckoned from the vote round that holds 1 October 2026, through
 * the recurrences of the calendar, so they shift with its rules. The table is built at its first
 * use and then kept.
 */
using System.Globalization;
using System.Text.Json;
using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World;

public static partial class Calendar
{
    /// <summary>Noon of a day in the middle of a marathon on which nobody has her birthday.</summary>
    public const string Ordinary = "ordinary";

    /// <summary>Telling moments by name, all at fixed dates.</summary>
    public static IReadOnlyDictionary<string, long> Moments => field ??= NameMoments().ToDictionary();

    /// <summary>A named moment, or a date of the game's time: "2027-03-14", which means noon, or "2027-03-14 03:59".</summary>
    /// <exception cref="FormatException">It is neither; the message lists the names.</exception>
    public static DateTimeOffset Moment(string nameOrDate)
    {
        if (Moments.TryGetValue(nameOrDate, out long time)) return Local(time);
        if (!DateTime.TryParseExact(nameOrDate, ["yyyy-MM-dd", "yyyy-MM-dd HH:mm"], CultureInfo.InvariantCulture, default, out var date))
            throw new FormatException($"'{nameOrDate}' is no date and none of the moments {string.Join(", ", Moments.Keys)}");
        // A date alone is parsed as midnight and moved to noon; a colon marks a written hour, so
        // "00:00" stays midnight.
        return new(nameOrDate.Contains(':') ? date : date.AddHours(12), KvDef.TimeDifference);
    }

    private static IEnumerable<(string, long)> NameMoments()
    {
        var vote = Votes.At(TimeOf(2026, 10, 1));
        // Votes and events share their origin, and a vote lasts four event rounds, so it starts
        // with an even round: a marathon. The next one is a drama.
        Round marathon = Events.At(vote.Start), drama = Events[marathon.Number + 1];
        // Rounds start at 15:00, so three hours less is noon. Days 2 to 5 are tried, Wednesday to
        // Saturday; First throws if each has a birthday.
        long ordinary = Enumerable.Range(2, 4).Select(day => marathon.Start + day * Day - 3 * Hour).First(noon => !Birthdays(noon).Any());
        yield return (Ordinary, ordinary);
        yield return ("morning", ordinary - 5 * Hour);
        yield return ("night", ordinary + 10 * Hour);
        // One minute before the day turns: 03:59.
        yield return ("turn-of-day", Days.At(ordinary).End - 60);
        yield return ("turn-of-week", Weeks.At(ordinary).End - 60);
        yield return ("birthday", TimeOf(2027, Roster.Idol(1).BirthMonth, Roster.Idol(1).BirthDay, hour: 12));
        foreach (var (name, round) in ((string, Round)[])[("marathon", marathon), ("drama", drama)])
        {
            yield return ($"{name}-first-day", round.Start + Hour);
            // Play stops four hours before the round's end at 15:00, so this is 10:30, half an
            // hour before the counting.
            yield return ($"{name}-last-hour", round.End - Counting - Hour / 2);
            yield return ($"{name}-counting", round.End - Counting / 2);
            yield return ($"{name}-awards", round.End + Day);
        }
        // Marathons have even numbers, so two weeks on is the next marathon, and three weeks a
        // drama.
        yield return ("other-marathon", ordinary + 2 * Week);
        yield return ("other-drama", ordinary + 3 * Week);
        // "motif-mid-count", for example, is five days and an hour after the vote's start;
        // "cast-mid-count" is two weeks later.
        foreach (bool forCast in (bool[])[false, true])
            foreach (var phase in Enum.GetValues<VotePhase>())
                yield return ($"{(forCast ? "cast" : "motif")}-{JsonNamingPolicy.KebabCaseLower.ConvertName(phase.ToString())}",
                    StartOf(vote, forCast, phase) + Hour);
    }
}
