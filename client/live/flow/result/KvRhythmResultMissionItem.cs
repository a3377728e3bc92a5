namespace Troupe.Client;

/// <summary>A quest's mission on the result: what it asks, what it gives, and the stamp that says it is cleared.</summary>
public class KvRhythmResultMissionItem : Component, INameScope
{
    [Set] public ClipPlayer animMotif;
    [Set] public Text textCondition;
    [Set] public Text? textRewardNum;
    [Set] public SceneObject rewardIconParent;

    private bool isAnimPlayed;
    private float delay;
    private Action? callback;

    public virtual void SetMissionData(KvMasterMainQuestConditionMission pMissionData,
        KvMasterMainQuestConditionMissionRewardItem? pReward)
    {
        textCondition.Content = pMissionData.title;
        if (pReward is null) return;
        KvItemThumbnail.Load(rewardIconParent, pReward.itemId, pReward.itemType);
        textRewardNum?.Content = $"×<color=#0066ffff>{pReward.quantity}</color>";
    }

    /// <summary>The callback runs once, when the stamp has come to rest.</summary>
    public void PlayMotifAnimation(float fDelay, Action? pCallback)
    {
        delay = fDelay;
        callback = pCallback;
    }

    public void SkipMotifAnimation()
    {
        Stamp();
        animMotif.States[0].NormalizedTime = 1;
        delay = 0;
    }

    protected override void OnFrame()
    {
        if (delay > 0 && (delay -= Time.Delta) <= 0) Stamp();
        if (!isAnimPlayed || animMotif.IsPlaying || callback is not { } onEnd) return;
        callback = null;
        onEnd();
    }

    private void Stamp()
    {
        if (!isAnimPlayed) animMotif.Play();
        isAnimPlayed = true;
    }
}
