namespace Kv.Work;

/// <summary>What one idol gains in one week.</summary>
public readonly record struct MotivationGain(Idol Idol, Motivation Value);
