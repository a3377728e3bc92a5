namespace Troupe.Client;

/// <summary>A card that might go on a job.</summary>
/// <param name="bIsRunning">Her idol is away on another one, on whichever card.</param>
public class KvOutworkIdolDataSet(KvUserCard pCard, KvMasterOutwork pJob, bool bIsRunning) : KvIdolDataSet(pCard, false)
{
    public bool IsRunning => bIsRunning;

    /// <summary>It counts towards the job's condition.</summary>
    public bool Fits => pJob.CheckCondition(pUserCard!);
}
