namespace Kv.Work;

/// <summary>Turns a week's work into motivation.</summary>
public interface IIdolMotivationGainer
{
    /// <summary>The gains in the schedule's order; they are not applied yet.</summary>
    IdolMotivationGainAction Gain(IIdolRequestWeekCondition condition, Schedule schedule);

    /// <summary>A preview, which never gives an upgrade away.</summary>
    Motivation Simulate(bool matchable, IdolRequest request, Assignment assignment);
}
