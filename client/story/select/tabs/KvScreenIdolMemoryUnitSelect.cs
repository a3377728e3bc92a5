/*
 * Builds a wheel of all master units and leaves the id of the one in the middle with
 * KvIdolMemoryIdolSelect, which lists that unit's idols. Since the choice is handed over as the
 * wheel turns, the button has only to switch the tab.
 */
namespace Troupe.Client;

/// <summary>The units on a wheel, for choosing whose memories to read.</summary>
public class KvScreenIdolMemoryUnitSelect : KvStoryDrum
{
    [Set] public KvButtonFast buttonSelectUnit;
    [Set] public Image imageSelectedUnit;
    [Set] public KvStoryScene scene;

    private List<KvMasterUnit> masterUnit = [];
    private KvResponseUserDramas? shownDramas;

    public override void ShowDramas()
    {
        // Builds again only when the group holds another response than the one last shown.
        if (KvScreenStoryGroup.I is not { } group || shownDramas == group.responseDramas) return;
        shownDramas = group.responseDramas;
        masterUnit = [.. KvMasterManager.GetMasterData<KvMasterUnit>().Values.Reverse()];
        // Starts at the unit chosen last; FindIndex gives -1 when no unit has that id.
        Fill(masterUnit, masterUnit.FindIndex(unit => unit.keyId == KvIdolMemoryIdolSelect.UnitId), (row, unit) =>
        {
            unit.GetSpriteLogo(row.imageLogo.Expect());
            row.Show(unit.name, group.responseDramas, KvScreenStoryGroup.GetDramaIdsFromUnitId((int)unit.keyId));
        }, unit =>
        {
            KvIdolMemoryIdolSelect.SetUnitId((int)unit.keyId);
            unit.GetSpriteGroup(imageSelectedUnit.Expect());
            scene.Show(KvScreenStoryGroup.HomeOf((int)unit.keyId));
        });
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        buttonSelectUnit.OnClickUp(() => KvScreenStoryGroup.I?.SwitchContents(KvScreenStoryGroup.eSTORYTYPE.IDOL_MEMORY_LIST));
    }

    /// <summary>
    /// The sprites were loaded through the master units, which outlast this wheel, so they are
    /// released here. The list is empty if no wheel was built.
    /// </summary>
    protected override void OnDestroyed() => masterUnit.ForEach(unit => unit.UnloadAllSprites());
}
