namespace Kv.Work;

/// <summary>A motivation or a gain of it, always from 0 to 100.</summary>
public readonly record struct Motivation(int Value)
{
    public static readonly Motivation Min = new(0), Max = new(KvMotivation.c_MAX_VALUE);

    public int Value { get; } = Math.Clamp(Value, 0, KvMotivation.c_MAX_VALUE);

    public Motivation Gain(Motivation other) => new(Value + other.Value);

    public override string ToString() => $"{Value}";
}
