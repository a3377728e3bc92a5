/*
 * Grades a gain against the thresholds of the quest's master row, by the same measure for the
 * chosen idol and the others.
 */
namespace Kv.Work;

/// <summary>Grades by the gain alone.</summary>
public sealed class IdolWorkResultDecider(KvMasterQuestMotivaion master) : IIdolWorkResultDecider
{
    public IdolWorkResult Decide(MotivationGain motivationGain, bool isProduceIdol) => Grade(master, motivationGain.Value.Value);

    /// <summary>
    /// Tested from the highest threshold down, so the first one reached decides; a gain equal to
    /// requireForGreat but below requireForPerfect is Great.
    /// </summary>
    public static IdolWorkResult Grade(KvMasterQuestMotivaion master, int gain) =>
        gain >= master.requireForMiracle ? IdolWorkResult.Miracle
        : gain >= master.requireForPerfect ? IdolWorkResult.Perfect
        : gain >= master.requireForGreat ? IdolWorkResult.Great
        : gain >= master.requireForGood ? IdolWorkResult.Good
        : IdolWorkResult.Ok;
}
