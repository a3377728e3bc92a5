/*
 * Fills one entry of the featured cards' list with what the card reaches at its highest level.
 * OnStarted finds the card by the item's index, writes the texts, creates the pictures and then
 * shows one costume. The pictures are made up front, so the costume button only switches their
 * parents on and off and changes the flavour text. KvScreenGasha must already hold the feature
 * response by then.
 */
namespace Troupe.Client;

/// <summary>A featured card as it can become: its picture in both costumes, its highest values and its performances.</summary>
public class KvGashaScoutIdolDetailItem : Component
{
    private const float c_CHARACTER_IMAGE_SIZE = 0.85f;

    [Set] public KvScrollItem thisItem;
    [Set] public SceneObject defaultCostumeCharacterImage, changedCostumeCharacterImage, specialPerformanceObj;
    [Set] public Text characterNameText, characterLevelText, characterVocalText, characterDanceText, characterVisualText, flavorText;
    [Set] public Text soloPerformanceNameText, soloPerformanceDiscriptionText;
    [Set] public Text specialPerformanceNameText, specialPerformanceDiscriptionText;
    [Set] public Image charaTypeImage;
    [Set] public List<Sprite> charaTypeIconSprites = [];
    [Set] public KvButtonFast changeCustumeButton;

    private bool isCostumeChanged;

    protected override void OnStarted()
    {
        int id = KvScreenGasha.I!.GetCurrentGashaFeatureCardsId()!.featuredCardIds[thisItem.itemIndex];
        // A card that the master data does not know leaves the entry as it was laid out.
        if (KvMasterManager.GetMasterDataSingle<KvMasterCard>(id) is not { } card) return;
        UpdateGUI(card);
        changeCustumeButton.SetEnabled(!card.IsChangeOnly());
        changeCustumeButton.SwitchToggle(!card.IsChangeOnly());
        changeCustumeButton.OnClickUp(() => ShowCostume(card, !isCostumeChanged));
        // A change-only card gets no picture for the unchanged state; its button is disabled
        // above, and it starts in the changed costume below.
        if (!card.IsChangeOnly()) CreatePicture(card, KvDef.eCHANGE_STATE.NOT_CHANGE, defaultCostumeCharacterImage);
        CreatePicture(card, KvDef.eCHANGE_STATE.CHANGE, changedCostumeCharacterImage);
        ShowCostume(card, card.IsChangeOnly());
    }

    private static void CreatePicture(KvMasterCard pCard, KvDef.eCHANGE_STATE eState, SceneObject pParent)
    {
        var picture = KvCardDetail.Load(pParent);
        picture.SetDataFromMasterCard(pCard, eState, true);
        picture.SetScale(c_CHARACTER_IMAGE_SIZE);
    }

    /// <summary>
    /// Returns whether the performance exists; without one both texts are emptied. Of several
    /// effects only the first one's description is shown.
    /// </summary>
    private static bool ShowPerformance(int sId, Text pName, Text pDescription)
    {
        var performance = KvDef.SearchPerformance(sId);
        pName.Content = performance?.name ?? "";
        pDescription.Content = performance?.FindPerformanceEffects().FirstOrDefault()?.description ?? "";
        return performance is not null;
    }

    private void UpdateGUI(KvMasterCard pCard)
    {
        int level = pCard.CalcMaxLevel(), lessons = pCard.spLessonId;
        characterNameText.Content = pCard.GetFormattedOneLinedName(true);
        characterLevelText.Content = $"{level}/{level}";
        // Each value is that of the highest level plus the sum for the card's lessons: 4,000 and
        // 250 give 4,250.
        characterVocalText.Content = $"{pCard.GetVocal(level) + pCard.SumAdditonalVocalValueSpLessons(lessons):N0}";
        characterDanceText.Content = $"{pCard.GetDance(level) + pCard.SumAdditonalDanceValueSpLessons(lessons):N0}";
        characterVisualText.Content = $"{pCard.GetVisual(level) + pCard.SumAdditonalVisualValueSpLessons(lessons):N0}";
        ShowPerformance(pCard.soloPerformanceId, soloPerformanceNameText, soloPerformanceDiscriptionText);
        specialPerformanceObj.Active =
            ShowPerformance(pCard.spPerformanceId, specialPerformanceNameText, specialPerformanceDiscriptionText);
        // The icons have to stand in the list in the order of FindElement's numbers, counted from
        // 0.
        charaTypeImage.Sprite = charaTypeIconSprites[pCard.FindElement()];
    }

    private void ShowCostume(KvMasterCard pCard, bool bIsChanged)
    {
        isCostumeChanged = bIsChanged;
        defaultCostumeCharacterImage.Active = !bIsChanged;
        changedCostumeCharacterImage.Active = bIsChanged;
        var costume = KvDef.GetCardCostumeFromMasterCard(pCard, bIsChanged ? KvDef.eCHANGE_STATE.CHANGE : KvDef.eCHANGE_STATE.NOT_CHANGE);
        // Without a costume record the text that was shown before remains.
        if (costume is not null) flavorText.Content = costume.flavorText;
    }
}
