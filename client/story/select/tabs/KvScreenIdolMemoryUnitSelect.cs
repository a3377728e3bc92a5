namespace Troupe.Client;

/// <summary>The units on a wheel, for choosing whose memories to read.</summary>
public class KvScreenIdolMemoryUnitSelect : KvStoryDrum
{
    [Set] public KvButtonFast buttonSelectUnit;
    [Set] public Image imageSelectedUnit;
    [Set] public KvStoryScene scene;

    private List<KvMasterUnit> masterUnit = [];
    private KvResponseUserDramas? shownDramas;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (KvScreenStoryGroup.I is not { } group) return;
        buttonSelectUnit.OnClickUp(() => group.SwitchContents(KvScreenStoryGroup.eSTORYTYPE.IDOL_MEMORY_LIST));
        masterUnit = [.. KvMasterManager.GetMasterData<KvMasterUnit>().Values.Reverse()];
        ShowUnits(group);
    }

    protected override void OnFrame()
    {
        if (KvScreenStoryGroup.I is { } group && shownDramas != group.responseDramas) ShowUnits(group);
        base.OnFrame();
    }

    protected override void OnDestroyed() => masterUnit.ForEach(unit => unit.UnloadAllSprites());

    private void ShowUnits(KvScreenStoryGroup group)
    {
        shownDramas = group.responseDramas;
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
}
