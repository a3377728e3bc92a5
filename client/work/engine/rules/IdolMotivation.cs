namespace Kv.Work;

/// <summary>How far an idol's motivation has come.</summary>
public readonly record struct IdolMotivation(Idol Idol, Motivation Motivation)
{
    public IdolMotivation Gain(Motivation value) => new(Idol, Motivation.Gain(value));
}
