/*
 * Finishes its counting at once: both process methods go straight to their skip methods, which
 * share countState and set it to END_COUNT. Until one of them is called, the state is COUNTING.
 */
namespace Troupe.Client;

/// <summary>The event's points on a result's first page, which drives its counting.</summary>
public class KvScreenRhythmResultGetEventPoint : Component
{
    public enum eCOUNT_STATE { COUNTING, STOP_COUNT, END_COUNT }

    public eCOUNT_STATE countState;

    public void ProcessCountExp() => SkipCountExpProcess();

    public void SkipCountExpProcess() => countState = eCOUNT_STATE.END_COUNT;

    public int CalcRewardValueCounterToValue() => 0;

    public void InitValueCounter(int sFrom, int sTo) { }

    public void ProcessCountReward() => SkipCountRewardProcess();

    public void SkipCountRewardProcess() => countState = eCOUNT_STATE.END_COUNT;
}
