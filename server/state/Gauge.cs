namespace Troupe.Server;

/// <summary>A kind of stamina: it comes back point by point while it is below its maximum, and may stand above it.</summary>
public sealed class Gauge
{
    public int Value { get; set; }

    /// <summary>When the running recovery period began, Unix seconds.</summary>
    public long Since { get; set; }

    /// <summary>Adds what has come back; returns the seconds gone by in the running period.</summary>
    public long Settle(long now, int max, int period)
    {
        long points = Math.Max(0, now - Since) / period;
        if (Value + points >= max)
        {
            Value = Math.Max(Value, max);
            Since = now;
            return 0;
        }
        Value += (int)points;
        Since = Math.Min(now, Since + points * period);
        return now - Since;
    }
}
