using Troupe.Client;

namespace Troupe.World.Gachas;

/// <summary>One button of a gacha: what pays, and what each press costs and gives. After the last step the last one repeats.</summary>
public sealed record Course(int Id, IReadOnlyList<Step> Steps)
{
    /// <summary>The points that pay; null when items do.</summary>
    public KvDef.ePOINT_TYPE? Points { get; init; }

    /// <summary>The item that pays; 0 when the player chooses one of the step's <see cref="Step.ByTicket"/>.</summary>
    public int Item { get; init; }

    /// <summary>How often it can be drawn; null for ever.</summary>
    public int? Limit { get; init; }

    /// <summary>The limit holds for a day.</summary>
    public bool IsDaily { get; init; }

    public bool LeavesChoice => Points is null && Item == 0;

    public Step StepAfter(int draws) => Steps[Math.Min(draws, Steps.Count - 1)];
}
