/*
 * Checks the calendar's arithmetic at fixed moments: which event and board are on, when the rounds
 * turn, and what the named moments stand for. The tests turn a date or a name into Unix seconds
 * through At and compare the rounds and statuses that Calendar gives for them.
 */
using Troupe.World;
using static Troupe.Client.KvDef.eEVENT_STATUS;

namespace Troupe.Tests.WorldTests;

public sealed class CalendarTests
{
    private static long At(string moment) => Calendar.Moment(moment).ToUnixTimeSeconds();

    [Fact]
    public void At_any_hour_one_event_is_on_and_a_board_is_open()
    {
        // Five shares no factor with 24, so the samples drift through all hours of the day. The
        // span also takes in 29 February 2032.
        for (long time = At("2031-01-01"); time < At("2032-03-10"); time += 5 * Calendar.Hour)
        {
            int now = Calendar.Events.At(time).Number;
            // Looks at two events on either side of the current one, so an overlap with a
            // neighbour fails as surely as a gap.
            Assert.Single(Enumerable.Range(now - 2, 5), n => Calendar.StatusOf(Calendar.Events[n], time) is OPEN or AGGREGATING);
            Assert.NotEmpty(Calendar.IdolsOfBoard(Calendar.Boards.At(time)));
            Assert.True(Calendar.Month(time).Holds(time));
        }
    }

    /// <summary>
    /// 1 February 2027 is a Monday, so day, week and month turn together at 04:00. Midnight turns
    /// nothing, and on the Tuesday only the day moves on.
    /// </summary>
    [Theory]
    [InlineData("2027-02-01 03:59", "2027-02-01 04:00", 1, 1, 1)]
    [InlineData("2027-02-01 23:59", "2027-02-02 00:00", 0, 0, 0)]
    [InlineData("2027-02-02 03:59", "2027-02-02 04:00", 1, 0, 0)]
    public void Days_weeks_and_months_turn_at_four(string before, string after, int days, int weeks, int months)
    {
        int Passed(Func<long, Round> round) => round(At(after)).Number - round(At(before)).Number;
        Assert.Equal((days, weeks, months), (Passed(Calendar.Days.At), Passed(Calendar.Weeks.At), Passed(Calendar.Month)));
    }

    [Fact]
    public void Moments_are_what_their_names_say()
    {
        Round marathon = Calendar.Events.At(At("ordinary")), drama = Calendar.Events.At(At("drama-first-day"));
        Assert.Equal((true, false), (Calendar.IsMarathon(marathon), Calendar.IsMarathon(drama)));
        Assert.Equal([OPEN, OPEN, AGGREGATING, ACCEPTING_REWARD], ((string[])["first-day", "last-hour", "counting", "awards"])
            .Select(name => Calendar.StatusOf(marathon, At("marathon-" + name))));
        var celebrated = Calendar.Birthdays(At("birthday")).First();
        Assert.Contains(celebrated, Calendar.IdolsOfBoard(Calendar.Boards.At(At("birthday"))));
        // An unknown name is answered with the known ones, cast-mid-result among them.
        Assert.Contains("cast-mid-result", Assert.Throws<FormatException>(() => Calendar.Moment("teatime")).Message);
    }
}
