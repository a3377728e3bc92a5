namespace Troupe.Client;

/// <summary>Tells of a mission's reward, and leads on to the next step.</summary>
public sealed class KvScreenZorviWayMissionAchievementView : Component
{
    [Set] public KvButtonFast nextStepButton, nextRewardButton, presentButton;
    [Set] public Text achievementText, missionTitle, rewardName;
    [Set] public SceneObject rewardIconParent;

    private KvItemThumbnail? itemThumbnail;

    public void SetMissionTitle(string pTitle) => missionTitle.Content = pTitle;

    public void SetAchievementText(string pText) => achievementText.Content = pText;

    public void SetRewardItemName(string pName, int sQuantity) =>
        rewardName.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__ITEM_COUNT, pName, sQuantity);

    public void SetThumbnail(int sItemId, string pItemType) => rewardIconParent.ShowThing(ref itemThumbnail, sItemId, pItemType);

    public void SetOnClickUpPresentButton(Action onClickUp) => presentButton.OnClickUp(onClickUp);

    public void SetOnClickUpNexStep(Action onClickUp) => nextStepButton.OnClickUp(onClickUp);

    /// <summary>Whether another step of her road follows, or only the word that it is done.</summary>
    public void SetHasNextStep(bool hasNext) => nextStepButton.Object.GetBelow<KvTextLocalization>(true)!
        .SetCode(hasNext ? KvLocalizeCode.c_ZORVI_WAY__NEXT_STEP : KvLocalizeCode.c_COMMON__TO_NEXT);

    /// <param name="onClickUp">Null when no other reward waits.</param>
    public void SetNextReward(Action? onClickUp)
    {
        nextRewardButton.Object.Active = onClickUp is not null;
        if (onClickUp is not null) nextRewardButton.OnClickUp(onClickUp);
    }

    public void SetActivePresentButton(bool bIsActive) => presentButton.Object.Active = bIsActive;
}
