namespace Kv.Work;

/// <summary>What an idol asks for in a week of work.</summary>
public partial class IdolRequest
{
    public enum IdolFeeling { Normal, Good, Special }
}
