using Feeling = Kv.Work.IdolRequest.IdolFeeling;

namespace Kv.Work;

/// <summary>The rule of motivation. The main quest's screens and the server count by its two static halves, too.</summary>
public sealed class IdolMotivationGainer(KvMasterQuestMotivaion master) : IIdolMotivationGainer
{
    public IdolMotivationGainAction Gain(IIdolRequestWeekCondition condition, Schedule schedule) => new(
        from assignment in schedule.Assignments
        from idol in assignment.Idols
        let request = condition.IdolRequests.FirstOrDefault(x => x.Idol == idol)
        let isProduceIdol = idol == schedule.ProduceIdol
        select new MotivationGain(idol,
            Compute(IsMatchable(isProduceIdol, request.Feeling), request, assignment, isProduceIdol && condition.HasUpgrade)));

    public Motivation Simulate(bool matchable, IdolRequest request, Assignment assignment) =>
        Compute(matchable, request, assignment, false);

    /// <summary>The wish of an idol whom the player did not choose counts only when it is a special one.</summary>
    public static bool IsMatchable(bool isProduceIdol, Feeling feeling) => isProduceIdol || feeling == Feeling.Special;

    /// <summary>How a week counts. An upgrade raises the feeling of one who got her wish; another counts as plainly matched.</summary>
    public static (bool IsMatched, Feeling Feeling) Judge(bool isMatched, Feeling feeling, bool upgrade) =>
        !upgrade ? (isMatched, feeling) : (true, !isMatched ? Feeling.Normal : feeling == Feeling.Normal ? Feeling.Good : Feeling.Special);

    /// <summary>The gain for a judged week among so many idols, herself included; it has no bounds.</summary>
    public static int Sum(KvMasterQuestMotivaion master, (bool IsMatched, Feeling Feeling) judged, int idolCount)
    {
        int wish = judged.Feeling switch
        {
            Feeling.Special => judged.IsMatched ? master.onMatchedSpecialFeeling : master.onUnmatchedSpecialFeeling,
            Feeling.Good => judged.IsMatched ? master.onMatchedGoodFeeling : master.onUnmatchedGoodFeeling,
            Feeling.Normal => judged.IsMatched ? master.onMatchedOnly : master.onUnmatchedOnly,
            _ => 0,
        };
        int company = idolCount switch
        {
            1 => master.onSolo,
            2 => master.onDuet,
            3 => master.onTrio,
            4 => master.onQuartet,
            5 => master.onQuintet,
            _ => 0,
        };
        return master.basePoint + wish + company;
    }

    private Motivation Compute(bool matchable, IdolRequest request, Assignment assignment, bool upgrade) =>
        new(Sum(master, Judge(matchable && assignment.Task == request.Task, request.Feeling, upgrade), assignment.Idols.Count));
}
