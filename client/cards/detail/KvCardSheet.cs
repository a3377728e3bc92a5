/*
 * Writes a card's data into the texts and gauges of a sheet, in parts that the caller combines.
 * SetMaster fills what belongs to the master card; SetCurrentStatus or SetLevelMaxStatus then
 * fills the numbers, for the player's copy or for the highest level. The sheet keeps no card, so a
 * change shows only after another call. The flavour text is left to whoever owns the sheet.
 */
namespace Troupe.Client;

/// <summary>A card in words and numbers, as its screen and its dialogs show it.</summary>
public class KvCardSheet : Component, INameScope
{
    private const string c_SEPARATE_SKILL = " / ";

    [Set] public Text charaNameText, charaLevelText, charaLevelExpText, charaVocalText, charaDanceText, charaVisualText, charaFlavorText;
    [Set] public Text soloPerformanceNameText, soloPerformanceDetailText, specialPerformanceNameText, specialPerformanceDetailText;
    [Set] public Text trustLevelText, trustLevelExpText, fanNumText, limitBreakLevelText, specialLessonProgressText;
    [Set] public KvUIGauge charaLevelBaseExpGauge, trustLevelBaseExpGauge;
    [Set] public SceneObject specialPerformanceUiParent, idolUiParent;
    [Set] public Image charaTypeImage;
    /// <summary>
    /// Indexed by what FindElement returns, so the order of the sprites must match those numbers.
    /// </summary>
    [Set] public List<Sprite> charaTypeIconSprites;

    /// <summary>What is the same for every copy of a card: name, type and performances.</summary>
    public void SetMaster(KvMasterCard pCard, bool bIsChanged)
    {
        charaNameText.Content = pCard.GetFormattedOneLinedName(bIsChanged);
        charaTypeImage.Sprite = charaTypeIconSprites[pCard.FindElement()];
        Show(pCard.soloPerformanceId, soloPerformanceNameText, soloPerformanceDetailText);
        // Without a special performance its whole block is hidden. The result for the solo
        // performance is not used, so its block stays.
        specialPerformanceUiParent.Active = Show(pCard.spPerformanceId, specialPerformanceNameText, specialPerformanceDetailText);

        static bool Show(int performanceId, Text name, Text detail)
        {
            // An id that finds nothing leaves both texts untouched and tells the caller so.
            if (KvDef.SearchPerformance(performanceId) is not { } performance) return false;
            name.Content = performance.name;
            detail.Content = performance.DescribeEffects(c_SEPARATE_SKILL);
            return true;
        }
    }

    /// <summary>
    /// The status decides which vocal, dance and visual values are read; level, limit breaks and
    /// trust do not depend on it.
    /// </summary>
    public void SetCurrentStatus(KvUserCard pCard, KvUserCharacter pIdol, KvDef.eCARD_STATUS eStatus)
    {
        // The maximum is asked of the player's copy, while SetLevelMaxStatus asks the master card.
        // Level 40 with a maximum of 60 reads 40/60.
        charaLevelText.Content = $"{pCard.level}/{pCard.CalculateMaxLevel()}";
        charaLevelBaseExpGauge.ShowExp(charaLevelExpText, pCard.CalculateCurrentExp(), pCard.CalculateNextLevelExp());
        SetParameters(pCard.GetVocal(eStatus), pCard.GetDance(eStatus), pCard.GetVisual(eStatus));
        limitBreakLevelText.Content = $"{pCard.limitBreakingsCount}/{pCard.GetMasterCard().limitBreakingsMaxCount}";
        specialLessonProgressText.Content = $"{pCard.CalculateLessonProgress()}%";
        trustLevelText.Content = $"{pIdol.GetTrustLevel()}";
        trustLevelBaseExpGauge.ShowExp(trustLevelExpText, pIdol.CalculateCurrentTrustExp(), pIdol.CalculateNextTrustLevelExp());
        fanNumText.Content = KvDef.CreatePeopleNumString(pIdol.fansCount, true);
    }

    /// <summary>The card with every limit broken and every level gained.</summary>
    public void SetLevelMaxStatus(KvMasterCard pCard)
    {
        charaLevelText.Content = $"{pCard.CalcMaxLevel()}/{pCard.CalcMaxLevel()}";
        // At the top there is no next level to count towards, so both gauges get 0 of 0.
        charaLevelBaseExpGauge.ShowExp(charaLevelExpText, 0, 0);
        trustLevelBaseExpGauge.ShowExp(trustLevelExpText, 0, 0);
        // A caller that adds more to these values must call SetParameters after this method, or
        // they are overwritten here.
        SetParameters(pCard.vocalMax, pCard.danceMax, pCard.visualMax);
        // Trust level, fans and lesson progress are not written here, as a master card has no
        // player's idol; the caller fills or hides them.
        limitBreakLevelText.Content = $"{pCard.limitBreakingsMaxCount}/{pCard.limitBreakingsMaxCount}";
    }

    public void SetParameters(int sVocal, int sDance, int sVisual)
    {
        charaVocalText.Content = $"{sVocal}";
        charaDanceText.Content = $"{sDance}";
        charaVisualText.Content = $"{sVisual}";
    }
}
