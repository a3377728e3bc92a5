/*
 * Shows a card's level, experience and fans from two counters that it takes from the result's
 * shared parameters. Init must run first; then the host calls the Update methods until the
 * matching IsEnd method returns true, or skips to the end. Each of these steps redraws the values
 * from both counters.
 */
namespace Troupe.Client;

/// <summary>One idol of a result: her card's level and her fans as they count up. Its host drives the counting.</summary>
public class KvRhythmResultIdol : Component
{
    [Set] public KvScrollItem scrollItem;
    [Set] public Text idolName, idolNowLevel, idolUpLevel, idolNowAndMaxExp, idolAddFan, idolUpFan;
    [Set] public KvUIGauge idolExpGauge;
    [Set] public SceneObject idolIcon, idolLevelUpEff, idolLevelUpGaugeEff;

    private KvFromToValue fansCounter = null!;
    private KvCountUpLvAndExp<KvMasterCardLevel> expCounter = null!;

    public void Init(KvRhythmResultExpParams expParams, KvUserCard userCard)
    {
        var icon = KvFaceIcon.LoadFaceIconM(idolIcon);
        icon.SetCardData(userCard, false, false);
        icon.SetKizunaButtonActive(false);
        // The row's index is the card's place in the deck, and both counter lists follow that
        // order.
        fansCounter = expParams.pIdolFansCounterList[scrollItem.itemIndex];
        expCounter = expParams.pIdolExpCounterList[scrollItem.itemIndex];
        idolName.Content = userCard.GetMasterCard().GetMasterCharacter().name;
        // Written only here, so the level from before the counting stays visible while idolUpLevel
        // climbs.
        idolNowLevel.ShowPlain(expCounter.GetLvAndExp().GetLevel());
        idolAddFan.Content = $"+{fansCounter.GetAddValue()}";
        HideLevelUpEff();
        Show(false);
    }

    public bool IsEndExpCount() => expCounter.IsEnd();

    public bool IsEndFansCount() => fansCounter.IsEnd();

    /// <summary>
    /// The counter's return value decides whether the level-up effects and their sound start.
    /// </summary>
    public void UpdateExpValue() => Show(expCounter.Progress());

    public void SkipCountExp() => Show(expCounter.Skip());

    public void UpdateFansValue()
    {
        fansCounter.Progress();
        // Fans bring no level, so this never starts the effects.
        Show(false);
    }

    public void SkipCountFans()
    {
        fansCounter.GotoTail();
        Show(false);
    }

    public void HideLevelUpEff() => idolLevelUpEff.Active = idolLevelUpGaugeEff.Active = false;

    private void Show(bool bIsLevelUp)
    {
        var level = expCounter.GetLvAndExp();
        idolUpLevel.ShowPlain(level.GetLevel());
        // With 30 gained in a level that takes 100 this reads 30/100; the highest level shows a
        // word instead.
        idolNowAndMaxExp.Content = level.IsMaxLevel() ? KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__MAX)
            : $"{level.CalcExpFromCurrentLevel()}/{level.CalcExpFromCurrentLevelToNextLevel()}";
        idolUpFan.Content = KvDef.CreatePeopleNumString(fansCounter.sNow, false);
        idolExpGauge.UpdateGauge(level.CalcCurrentExpRate());
        // False leaves running effects alone; HideLevelUpEff is what switches them off.
        if (bIsLevelUp) KvRhythmResultEffects.KickLevelUp(idolLevelUpEff, idolLevelUpGaugeEff);
    }
}
