namespace Kv.Work;

/// <summary>What an idol asks for in a week of work, and how keenly.</summary>
public readonly record struct IdolRequest(Idol Idol, Task Task, IdolRequest.IdolFeeling Feeling)
{
    public enum IdolFeeling { Normal, Good, Special }
}
