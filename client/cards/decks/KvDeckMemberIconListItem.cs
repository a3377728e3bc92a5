/*
 * Fills one place of a deck row with a face icon and a motivation gauge. SetOnstageLabelActive
 * does nothing until UpdateItemUi has loaded the icon.
 */
namespace Troupe.Client;

/// <summary>A member of a deck and her motivation.</summary>
public class KvDeckMemberIconListItem : Component
{
    [Set] public SceneObject faceIconParent, motivationGaugeParent;

    private KvFaceIcon? faceIcon;

    public virtual void UpdateItemUi(KvUserCard card, KvMotivation motivation)
    {
        var gauge = KvMotivationGauge.Load(motivationGaugeParent);
        gauge.Initialize();
        gauge.SetCurrentMotivation(motivation);
        faceIcon = KvFaceIcon.LoadFaceIconM(faceIconParent);
        faceIcon.SetCardData(card);
        faceIcon.SetKizunaButtonActive(false);
        // An empty slot keeps its icon and gauge, but has no card whose details a hold could open.
        if (card.IsNotSet()) return;
        faceIcon.SetSpecialIcon(true);
        faceIcon.SetHold(() => KvDialogIdolDetail.OpenToRead(card, true));
    }

    public void SetOnstageLabelActive(bool bIsActive) => faceIcon?.SetOnstageLabelActive(bIsActive);
}
