using Troupe.Client;

namespace Troupe.Server;

/// <summary>Plans the weeks of a run: who feels how, who wishes for what, and where those go whom the player does not choose.</summary>
internal static class WeekPlanner
{
    private const int Idols = KvScreenWorkGroup.c_IDOL_NUM;

    /// <param name="weights">How often each work is drawn against the others.</param>
    public static List<KvResponseWorkStartReservedWeek> Plan(Dice dice, int weeksCount, Odds odds, int[] weights)
    {
        int[] lots = [.. weights.SelectMany((weight, work) => Enumerable.Repeat(work, Math.Max(weight, 1)))];
        bool Happens(float percent) => dice.Roll() * 100 < percent;
        List<int> Draw(int count) => [.. Enumerable.Range(0, count).Select(_ => lots[(int)(dice.Roll() * lots.Length)])];

        return [.. Enumerable.Range(1, weeksCount).Select(number =>
        {
            var others = Draw(Idols - 1);
            var feelings = Enumerable.Range(0, Idols)
                .Select(_ => (int)(Happens(odds.GoodFeeling) ? KvDef.eIDOL_FEELING.GOOD : KvDef.eIDOL_FEELING.NORMAL)).ToList();
            if (Happens(odds.SpecialFeeling)) feelings[(int)(dice.Roll() * Idols)] = (int)KvDef.eIDOL_FEELING.SPECIAL;
            return new KvResponseWorkStartReservedWeek
            {
                weekNum = number,
                assignments = [.. weights.Select((_, work) => others.Count(drawn => drawn == work))],
                feelings = feelings,
                desiredWorkTypes = Draw(Idols),
                hasRewards = Happens(odds.Reward),
                isUpgrade = Happens(odds.Upgrade),
            };
        })];
    }

    /// <summary>
    /// The tutorial's weeks. The idol in the middle wishes for another work each time: alone, which deepens trust; with a partner, which
    /// makes a bond; in a group, which warms everybody up; and at last with all the others.
    /// </summary>
    public static List<KvResponseWorkStartReservedWeek> Teach()
    {
        return
        [
            Week(1, KvDef.eIDOL_FEELING.SPECIAL, 0, [0, 2, 1, 1]), Week(2, KvDef.eIDOL_FEELING.GOOD, 1, [2, 1, 1, 0]),
            Week(3, KvDef.eIDOL_FEELING.NORMAL, 2, [2, 0, 2, 0]), Week(4, KvDef.eIDOL_FEELING.SPECIAL, 3, [0, 0, 0, 4]),
        ];

        static KvResponseWorkStartReservedWeek Week(int number, KvDef.eIDOL_FEELING mood, int wish, List<int> others)
        {
            int[] feelings = new int[Idols];
            feelings[KvUserDeck.CenterPositionIndex] = (int)mood;
            return new()
            {
                weekNum = number, assignments = others, feelings = [.. feelings], desiredWorkTypes = [.. Enumerable.Repeat(wish, Idols)],
                hasRewards = number == 2,
            };
        }
    }

    /// <summary>A run has at least one stage, and none after its first week, in which nobody is warmed up yet.</summary>
    public static void PlaceStages(Dice dice, List<KvResponseWorkStartReservedWeek> weeks, float percent)
    {
        foreach (var week in weeks.Skip(1)) week.hasChallenge = dice.Roll() * 100 < percent;
        if (!weeks.Exists(week => week.hasChallenge)) weeks[weeks.Count / 2].hasChallenge = true;
    }

    /// <summary>In percent: the first for each idol, the others for each week.</summary>
    public sealed record Odds(float GoodFeeling, float SpecialFeeling, float Reward, float Upgrade);
}
