namespace Troupe.Client;

/// <summary>A note for <see cref="ZrNotesWriter"/>: one that lasts two ticks or more is held.</summary>
/// <param name="sPath">One of the twelve paths on which notes come, from the left, 0 first.</param>
/// <param name="eType">A short kind.</param>
public readonly record struct ZrChartNote(int sTick, int sLength, int sPath, ZrDef.eNOTE_TYPE eType)
{
    public int sLane { get; init; }
    public ZrDef.eFLICKCHAINFLAG eFlickChain { get; init; }

    /// <summary>The tick of the chain's next note, or -1.</summary>
    public int sNextTick { get; init; } = -1;
    public int sNextLane { get; init; }

    /// <summary>Notes of higher lanes on the same moment.</summary>
    public IReadOnlyList<ZrSameNoteData> pPartners { get; init; } = [];
}
