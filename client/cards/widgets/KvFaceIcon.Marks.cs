namespace Troupe.Client;

/// <content>What lies over the picture. Category, event bonuses and condition share one corner and take turns.</content>
public partial class KvFaceIcon
{
    [Set] public SceneObject selectedFrame, markInDeck, conditionIcon, specialIcon, pointSpecialIcon, onstageLabel;
    [Set] public Text specialPercentText, pointSpecialPercentText;

    /// <summary>The centre's first.</summary>
    [Set] public List<SceneObject> positionBadges = [];

    private KvDef.eZORVI_LIVE_CONDITION liveCondition = KvDef.eZORVI_LIVE_CONDITION.NONE;
    private bool isEventParam, hasStatusBonus;

    /// <summary>Shows what the running event adds to this card, and its parameters with that.</summary>
    public void SetSpecialIcon(bool bIsActive)
    {
        if (userCard is null || masterCard is null) return;
        isEventParam = bIsActive;
        hasStatusBonus = ShowBonus(specialIcon, specialPercentText, bIsActive ? KvEventContainer.I.GetInSessionEventSpecial(userCard) : 0);
        ShowBonus(pointSpecialIcon, pointSpecialPercentText, bIsActive ? KvEventContainer.I.GetInSessionEventPointSpecial(userCard) : 0);
        userCard.GetParam(out vocal, out dance, out visual, hasStatusBonus ? KvDef.eCARD_STATUS.EVENT : KvDef.eCARD_STATUS.STANDARD);
        if (faceIconText != null) faceIconText.SetSpecialIcon(hasStatusBonus);

        bool ShowBonus(SceneObject icon, Text text, int percent)
        {
            if (percent > 0) text.Content = KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__STATUS_UP_FORMAT, (float)percent);
            return flashingIcon.Show(icon, percent > 0);
        }
    }

    public bool IsDisplaySpecialIcon() => hasStatusBonus;

    public void SetConditionIcon(KvDef.eZORVI_LIVE_CONDITION eCondition) =>
        flashingIcon.Show(conditionIcon, (liveCondition = eCondition) == KvDef.eZORVI_LIVE_CONDITION.GOOD);

    /// <summary>Her condition in today's agency live.</summary>
    public void ShowConditionIcon() =>
        SetConditionIcon(KvAPICacheData.GetZorviLiveCache().GetConditionByCharaID(masterCard?.characterId ?? 0));

    /// <param name="sNum">Her number on the stage, 0 for the centre; one that has no badge changes nothing.</param>
    public void SetBadge(bool bActive, int sNum)
    {
        if (sNum < 0 || sNum >= positionBadges.Count) return;
        if (bActive) isCenter = sNum == 0;
        for (int i = 0; i < positionBadges.Count; i++) positionBadges[i].Active = bActive && i == sNum;
    }

    public void SetSelected(bool bIsSelected)
    {
        selectedFrame.Active = bIsSelected;
        markInDeck.Active = bIsSelected && currentSize is eSIZE.M or eSIZE.L;
    }

    public void SetRarityIconScale(float fScale) => imageRarity.Object.Scale = new Vector3(fScale);

    public void SetRarityIconActive(bool bIsActive) => imageRarity.Object.Active = bIsActive;

    public void SetLimitBreakIconActive(bool bIsActive) => limitBreakIconParent.Active = bIsActive;

    public void SetOnstageLabelActive(bool bIsActive) => onstageLabel.Active = bIsActive;

    public void SetKizunaButtonActive(bool bIsActive) => buttonKizuna.Object.Active = bIsActive;

    /// <summary>Whether an empty place invites to fill it.</summary>
    public void SetPlusImageActive(bool bIsActive) => nonActiveUIPlusImage.Active = bIsActive;
}
