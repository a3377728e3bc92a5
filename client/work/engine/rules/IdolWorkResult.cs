namespace Kv.Work;

/// <summary>The grade of an idol's week.</summary>
public enum IdolWorkResult { Ok, Good, Great, Perfect, Miracle }
