using Troupe.Client;

namespace Troupe.Server;

/// <summary>Plans the weeks of a run: who feels how, who wishes for what, and where those go whom the player does not choose.</summary>
internal static class WeekPlanner
{
    private const int Idols = KvScreenWorkGroup.c_IDOL_NUM;

    /// <param name="weights">How often each work is drawn against the others.</param>
    public static List<KvResponseWorkStartReservedWeek> Plan(Dice dice, KvMasterMainQuest quest, float upgradePercent, int[] weights)
    {
        int[] lots = [.. weights.SelectMany((weight, work) => Enumerable.Repeat(work, Math.Max(weight, 1)))];
        bool Happens(float percent) => dice.Roll() * 100 < percent;
        List<int> Draw(int count) => [.. Enumerable.Range(0, count).Select(_ => lots[(int)(dice.Roll() * lots.Length)])];

        return [.. Enumerable.Range(1, quest.weeksCount).Select(number =>
        {
            var others = Draw(Idols - 1);
            var feelings = Enumerable.Range(0, Idols)
                .Select(_ => (int)(Happens(quest.goodFeelingProbPercent) ? KvDef.eIDOL_FEELING.GOOD : KvDef.eIDOL_FEELING.NORMAL)).ToList();
            if (Happens(quest.specialFeelingProbPercent)) feelings[(int)(dice.Roll() * Idols)] = (int)KvDef.eIDOL_FEELING.SPECIAL;
            return new KvResponseWorkStartReservedWeek
            {
                weekNum = number,
                assignments = [.. weights.Select((_, work) => others.Count(drawn => drawn == work))],
                feelings = feelings,
                desiredWorkTypes = Draw(Idols),
                hasRewards = Happens(quest.rewardDropProbPercent),
                isUpgrade = Happens(upgradePercent),
            };
        })];
    }
}
