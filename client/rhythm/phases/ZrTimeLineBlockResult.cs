/*
 * Counts its own time in seconds through Process, which has to be called once a frame. CheckState
 * is not overridden and gives END for any sample, so progress is asked through CheckStartRank and
 * IsBlockEnd.
 */
namespace Troupe.Client;

/// <summary>The closing scene, which runs by frame time after the song.</summary>
public class ZrTimeLineBlockResult : ZrTimeLineBlock
{
    public const float c_fStartRank = 1;

    public bool bStartRankTrgd, bStarted;

    /// <summary>Seconds.</summary>
    public float fBlockLength = 10;
    private float m_fPassedTime;

    public void Process() => m_fPassedTime += Time.Delta;

    public bool CheckStartRank() => m_fPassedTime > c_fStartRank;

    public bool IsBlockEnd() => m_fPassedTime > fBlockLength;

    public override void Reset()
    {
        base.Reset();
        bStartRankTrgd = false;
        m_fPassedTime = 0;
    }

    public override ZrDef.TimeLineBlockType GetTimeLineBlockType() => ZrDef.TimeLineBlockType.Result;
}
