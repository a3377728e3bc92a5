namespace Kv.Work;

/// <summary>What each idol gains in a week.</summary>
public sealed class IdolMotivationGainAction(IEnumerable<MotivationGain> motivationGains) : IAction
{
    private readonly MotivationGain[] motivationGains = [.. motivationGains];

    public IReadOnlyList<MotivationGain> MotivationGains => motivationGains;
}
