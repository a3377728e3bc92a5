/*
 * Fills a cell of the bond list with the names, icons, level and experience of a pair. The cell is
 * pooled, so Follow has it drawn at once and again for each index it is moved to. Entries come
 * from the open dialog, through its static I, and clicks go back there.
 */
namespace Troupe.Client;

/// <summary>A pair in the picture book's list.</summary>
public class KvDialogKizunaPictureBookKizunaListItem : Component
{
    [Set] public KvScrollItemFast scrollItem;
    [Set] public KvButtonFast thisButton;
    [Set] public Text kizunaLevelText, kizunaExpText, leftCharaName, rightCharaName;
    [Set] public KvUIGauge kizunaExpGauge;
    [Set] public KvCharaIcon mainCharaIcon, subCharaIcon;
    [Set] public Graphic defaultBackground, kizunaMaxBackground, frameSelected;

    private static KvDialogKizunaPictureBookKizunaList List => KvDialogKizunaPictureBookKizunaList.I!;

    protected override void OnStarted()
    {
        // The index is read at the click, not at the start, because the cell may have moved on to
        // another pair since.
        thisButton.OnClickUp(() => List.SelectKizunaItem(scrollItem.itemIndex));
        scrollItem.Follow(index =>
        {
            // An index outside the list gives null, and the cell then keeps what it showed.
            if (List.GetKizunaSet(index) is { } set) ApplyKizunaSetToUI(set);
        });
    }

    private void ApplyKizunaSetToUI(KvKizunaSet pSet)
    {
        var bond = pSet.GetUserData();
        var idol = pSet.GetMainCharacter();
        var partner = pSet.GetSubCharacter();
        kizunaLevelText.Content = $"{bond.GetLevel()}/{bond.CalcMaxLevel()}";
        kizunaExpGauge.ShowExp(kizunaExpText, bond.CalcCurrentExp(), bond.CalcLevelUpExp());
        // A bond that needs 0 experience for its next level counts as full. Just one of the two
        // backgrounds is on at a time.
        kizunaMaxBackground.Enabled = bond.CalcLevelUpExp() == 0;
        defaultBackground.Enabled = !kizunaMaxBackground.Enabled;
        leftCharaName.Content = idol.name;
        rightCharaName.Content = partner.name;
        mainCharaIcon.SetCharaData(idol);
        subCharaIcon.SetCharaData(partner);
        frameSelected.Enabled = KvDialogKizunaPictureBookKizunaList.IsSelectedKizunaSet(pSet);
    }
}
