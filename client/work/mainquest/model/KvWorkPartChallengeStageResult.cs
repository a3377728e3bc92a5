namespace Troupe.Client;

/// <summary>What a challenge stage hands back to the run.</summary>
public class KvWorkPartChallengeStageResult
{
    /// <summary>In the order of the deck.</summary>
    public KvMotivation[] motivaions = [];

    public bool Validate() => motivaions.Length == KvScreenWorkGroup.c_IDOL_NUM;
}
