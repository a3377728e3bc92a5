/*
 * Draws the bond at its current scroll index and redraws when that index changes, so one item can
 * serve several bonds. Init supplies the shared list and must run before a tap can open the
 * detail. UpdateItemUi does all the drawing, and the two remembered ids spare it from loading the
 * same idol again.
 */
namespace Troupe.Client;

/// <summary>One bond: the two idols, its level, and what has just been gained. A tap may tell what it opens.</summary>
public class KvKizunaListItem : Component
{
    [Set] public KvScrollItemFast scrollItem;
    [Set] public KvButtonFast button;
    [Set] public Text kizunaLevelText, kizunaExpText, uppedKizunaExpText, leftCharaName, rightCharaName;
    [Set] public KvUIGauge kizunaExpGauge, uppedKizunaExpGauge;
    [Set] public KvCharaIcon mainCharaIcon, subCharaIcon;
    [Set] public SceneObject performanceEffects, iconInFormation, frameComplete;

    public bool showUppedExp = true, opensDetail = true;

    private List<KvKizunaSet> kizunaSet = [];
    /// <summary>
    /// No idol has been shown yet; -1 makes the first comparison in Show fail, so that name and
    /// icon get set.
    /// </summary>
    private long mainCharaId = -1, subCharaId = -1;

    protected override void OnStarted() => button.OnClickUp(() =>
    {
        // A release that ends a scroll is not taken as a tap.
        if (opensDetail && !scrollItem.IsMoved()) KvDialogKizunaDetail.Open(kizunaSet[scrollItem.itemIndex].GetUserData());
    });

    public void Init(List<KvKizunaSet> pSets)
    {
        kizunaSet = pSets;
        // Assigned and not added, so a repeated Init leaves a single handler.
        scrollItem.cb_OnItemIndexChanged = UpdateItemUi;
        UpdateItemUi(scrollItem.itemIndex);
    }

    private void UpdateItemUi(int index)
    {
        // An index outside the list leaves the item as it was.
        if (index < 0 || index >= kizunaSet.Count) return;
        var set = kizunaSet[index];
        var bond = set.GetUserData();
        // With showUppedExp off the gain counts as 0, which hides its text and makes both gauges
        // end at the same experience.
        int span = bond.CalcLevelUpExp(), exp = bond.CalcCurrentExp(), gained = showUppedExp ? set.GetUppedExp() : 0;
        kizunaLevelText.Content = $"{bond.GetLevel()}/{bond.CalcMaxLevel()}";
        // The gain lies under what was there before, and shows beyond its end.
        uppedKizunaExpGauge.ShowExp(kizunaExpText, exp, span);
        // With a span of 100, experience 30 and a gain of 20, this bar ends at 0.1 and the one
        // beneath at 0.3. A gain of 50 would give -20, which is held at 0. Without a span there is
        // nothing to divide by: the bar is empty after a gain and full otherwise.
        kizunaExpGauge.UpdateGauge(span < 1 ? gained > 0 ? 0 : 1 : (float)Math.Max(0, exp - gained) / span);
        uppedKizunaExpText.Object.Active = gained > 0;
        uppedKizunaExpText.Content = $"+{gained}";
        frameComplete.Active = bond.GetLevel() >= bond.CalcMaxLevel();
        performanceEffects.Active = set.GetIsPerformance();
        iconInFormation.Active = set.GetIsInFormation();
        Show(set.GetMainCharacter(), leftCharaName, mainCharaIcon, ref mainCharaId);
        Show(set.GetSubCharacter(), rightCharaName, subCharaIcon, ref subCharaId);

        static void Show(KvMasterCharacter idol, Text name, KvCharaIcon icon, ref long shownId)
        {
            if (shownId == idol.keyId) return;
            shownId = idol.keyId;
            name.Content = idol.name;
            icon.SetCharaData(idol);
        }
    }
}
