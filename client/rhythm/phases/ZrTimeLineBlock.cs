namespace Troupe.Client;

/// <summary>A phase of the song, from its notice to its tail.</summary>
public class ZrTimeLineBlock
{
    public long lTimingNotice, lTimingBlockTail;

    /// <summary>The opening of the block was shown.</summary>
    public bool didPerformanceNoticed;

    /// <summary>Makes it ready to run again.</summary>
    public virtual void Reset() => didPerformanceNoticed = false;

    /// <summary>How many steps it adds to the longest chain.</summary>
    public virtual int GetChainCount() => 0;

    public virtual ZrDef.TimelineBlockType CheckState(long lNowSample) => ZrDef.TimelineBlockType.END;

    public virtual ZrDef.TimeLineBlockType GetTimeLineBlockType() => ZrDef.TimeLineBlockType.None;
}
