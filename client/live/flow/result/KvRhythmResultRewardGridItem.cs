/*
 * Builds one cell of the reward grid out of copies of the effect that fits the reward's kind.
 * KvRhythmResultRewardBoard calls Init, then SetRewardData, and later opens the cells one by one
 * and starts their loops. The opening itself is left to the copy's KvRhythmResultRewardThumbnail.
 */
namespace Troupe.Client;

/// <summary>One reward of a result, under the veil of what it was given for.</summary>
public class KvRhythmResultRewardGridItem : Component
{
    public Vector3 itemPos = new(5.5f, -9, 0);

    [Set] public SceneObject imageNew;

    /// <summary>By kind of reward: how it opens.</summary>
    [Set] public List<SceneObject> displayEffectList = [];

    /// <summary>How the rarer kinds shine afterwards.</summary>
    [Set] public SceneObject loopEffect;

    private KvRhythmResultRewardThumbnail displayThumbnail = null!;
    private SceneObject? loopThumbnail;
    private Sprite[] rewardVeilSprites = [];

    /// <summary>
    /// Must come before SetRewardData, which picks its veil from this array by kind.
    /// </summary>
    public void Init(Sprite[] pRewardVeilSprites) => rewardVeilSprites = pRewardVeilSprites;

    public void SetRewardData(KvResponseLiveEndingReward pReward)
    {
        int kind = (int)KvDef.GetRewardTypeNum(pReward.rewardType);
        var item = pReward.item;
        displayThumbnail = Place(displayEffectList[kind], true).Get<KvRhythmResultRewardThumbnail>()!;
        if (kind >= (int)KvDef.eLIVE_REWARD_TYPE.RANK_S) loopThumbnail = Place(loopEffect, false);
        // Judged against the cards held at this moment, so the reward must not have been added to
        // them yet.
        imageNew.Active = KvDef.IsCard(item.itemType) && !KvUserData.GetUserCards().cards.Exists(card => card.cardId == item.itemId);
        // The copies were placed under this object just now; the mark has to come after them.
        imageNew.PlaceLast();
        displayThumbnail.SetChangedThumbnail(item.itemId, item.itemType, item.quantity);
        displayThumbnail.SetThumbnailBack(rewardVeilSprites[kind]);
    }

    public void PlayDisplayAnimation(Action? cbOnEndAnimation) => displayThumbnail.PlayAnimation(cbOnEndAnimation);

    public void SkipDisplayAnimation() => displayThumbnail.SkipAnimation();

    /// <summary>
    /// Does nothing for kinds below RANK_S, which were given no loop.
    /// </summary>
    public void PlayLoopAnimation() => loopThumbnail?.Active = true;

    private SceneObject Place(SceneObject pEffect, bool bActive)
    {
        var copy = pEffect.Copy(Object);
        copy.LocalPosition = itemPos;
        copy.Active = bActive;
        return copy;
    }
}
