/*
 * Fills the slots of one page from the panel above it in the scene, which supplies the decks, the
 * song and the category. The page's own item index picks the deck, as pages other than the current
 * one are drawn too.
 */
namespace Troupe.Client;

/// <summary>One deck of the deck panel.</summary>
public class KvUnitInformationListItem : KvDeckPageBase
{
    private KvUnitInformation unitInformation => Object.GetAbove<KvUnitInformation>()!;

    protected override bool ShowsTen => unitInformation.ShouldDisplay10People();

    protected override void AddSlot(int sSlot, KvFaceIcon.eSIZE eSize, SceneObject pParent)
    {
        var panel = unitInformation;
        var param = panel.InputParameter;
        var card = panel.GetUserDeck(item.itemIndex).GetCard(sSlot);
        bool isMain = sSlot < KvUserDeck.DefaultMaxCardCount;
        var icon = KvFaceIcon.LoadFaceIcon(pParent, eSize);
        icon.SetCardData(card);
        icon.SetKizunaButtonActive(false);
        // With three on stage, the slots numbered 0 to 2 get the label; without a song none does.
        icon.SetOnstageLabelActive(KvUserDeck.OnstageNumbers[sSlot] < KvDeckEditing.CountOnstage(param.songId));
        // Set before the check for an empty card, so that an empty slot can be tapped and filled.
        icon.SetClickUp(() => panel.cbOnCardClicked(sSlot));
        if (card.IsNotSet()) return;
        if (isMain && param.doShowCondition) icon.SetConditionIcon(card.GetAgencyCondition());
        icon.SetSpecialIcon(param.cardStatusType == KvDef.eCARD_STATUS.EVENT);
        icon.SetLimitBreakIconActive(isMain);
        icon.SetHold(() => KvDialogIdolDetail.OpenToRead(card, panel.IsMarathonDeck()));
    }
}
