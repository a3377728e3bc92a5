namespace Troupe.Client;

/// <summary>Brings in the fans and the rewards of a job.</summary>
public class KvScreenOutworkCompletionGetItem : Component
{
    [Set] public KvScreenOutworkCompletionItemList currentEffect;

    public void SetData(KvResponseOutworkReceiveReward[] pRewards, int sAcquireFanCount) =>
        currentEffect.SetData(pRewards, sAcquireFanCount);

    public void Play(Action cbFinish) => currentEffect.Play(cbFinish);
}
