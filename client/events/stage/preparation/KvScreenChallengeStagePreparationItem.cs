namespace Troupe.Client;

/// <summary>One member before a stage: her card, her motivation, and whether she performs.</summary>
public class KvScreenChallengeStagePreparationItem : Component
{
    private const float c_FACEICON_SCALE = 0.44f;

    [Set] public KvScrollItem thisItem;
    [Set] public SceneObject faceIconParent, motivationGaugeParent, performanceSelectFrame, performanceSelectIcon;

    /// <param name="cbChoose">Gets her slot when she is tapped; null where nobody can be chosen.</param>
    public void UpdateItemUi(KvUserCard pCharaData, KvMotivation pMotivation, Action<int>? cbChoose)
    {
        var faceIcon = KvFaceIcon.LoadFaceIconM(faceIconParent);
        faceIcon.SetCardData(pCharaData);
        faceIcon.SetKizunaButtonActive(false);
        faceIcon.SetScale(c_FACEICON_SCALE);
        faceIcon.SetSpecialIcon(true);
        faceIcon.SetClickUpSoundON(true);
        if (cbChoose is not null) faceIcon.SetClickUp(() => cbChoose(thisItem.itemIndex));

        var motivationGauge = KvMotivationGauge.Load(motivationGaugeParent);
        motivationGauge.Initialize();
        motivationGauge.SetCurrentMotivation(pMotivation);
    }

    public void SetPerformanceSkill(int sCurrentIndex) =>
        performanceSelectFrame.Active = performanceSelectIcon.Active = sCurrentIndex == thisItem.itemIndex;
}
