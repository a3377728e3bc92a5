namespace Kv.Work;

/// <summary>An idol of a run, known by her master character.</summary>
public readonly record struct Idol(int CharacterId);
