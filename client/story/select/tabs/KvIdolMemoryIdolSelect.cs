namespace Troupe.Client;

/// <summary>
/// The idols of a unit on a wheel, and the memories of the one in the middle. Back from one, it shows what that has earned.
/// </summary>
public class KvIdolMemoryIdolSelect : KvStoryDrum
{
    private static readonly KvHandover<KvResponseEndDrama?> s_endDrama = new();
    private static readonly KvHandover<int> s_unitId = new(), s_restoreCharacterId = new(-1);

    [Set] public KvScrollList storyScrollList;

    /// <summary>The one in the middle, at full height.</summary>
    [Set] public Image standingImage;
    [Set] public KvStoryScene scene;

    /// <summary>The ground of an idol's row, by her element.</summary>
    public List<Color> elementColors = [];

    private (int UnitId, KvResponseUserDramas Dramas)? shown;
    private int centeredId;

    private static KvScreenStoryGroup Group => KvScreenStoryGroup.I!;

    /// <summary>The one that was chosen last; 0 before any.</summary>
    public static int UnitId => s_unitId.Peek();

    public static void SetUnitId(int unitId) => s_unitId.Leave(unitId);

    /// <summary>Who stands in the middle when the list is next built.</summary>
    public static void SetRestoreCharacterId(int characterId) => s_restoreCharacterId.Leave(characterId);

    public static void SetOpenDialogItem(KvResponseEndDrama endDrama) => s_endDrama.Leave(endDrama);

    protected override void OnStarted()
    {
        base.OnStarted();
        if (KvScreenStoryGroup.I is not null) KvStoryShelf.ReserveRewards(s_endDrama.Take(), Group.AddOpenDialogProcess);
    }

    /// <summary>Makes the wheel anew for another unit or other dramas; for the latter it stays where it is.</summary>
    public override void ShowDramas()
    {
        int unitId = UnitId;
        if (KvScreenStoryGroup.I is null || shown == (unitId, Group.responseDramas)) return;
        shown = (unitId, Group.responseDramas);
        scene.Show(KvScreenStoryGroup.HomeOf(unitId));
        var idols = KvMasterManager.GetMasterData<KvMasterCharacter>().Values.Where(x => x.unitId == unitId).Reverse().ToList();
        int chosenId = s_restoreCharacterId.Take() is > 0 and var restoredId ? restoredId : centeredId;
        Fill(idols, idols.FindIndex(idol => idol.masterCharacterId == chosenId), ShowIdol, ShowMemories);
    }

    private void ShowIdol(KvStoryDrumItem row, KvMasterCharacter idol)
    {
        var place = KvMasterManager.GetMasterData<KvMasterCharacterPositions>().GetValueOrDefault(idol.masterCharacterId);
        row.characterImage.Object.AnchoredPosition += new Vector2(place?.storyFileRight ?? 0, place?.storyFileTop ?? 0);
        row.imageLogo.Enabled = false;
        idol.GetSpriteStanding(row.characterImage.Expect(bNativeSize: true), false);
        if (idol.element >= 0 && idol.element < elementColors.Count) row.ground.Color = elementColors[idol.element];
        row.Show(idol.name, Group.responseDramas, KvScreenStoryGroup.GetDramaIdsFromCharacterId(idol.masterCharacterId));
    }

    private void ShowMemories(KvMasterCharacter idol)
    {
        centeredId = idol.masterCharacterId;
        idol.GetSpriteStandingSmile(standingImage.Expect(), false);
        List<KvMasterDrama> all = [.. KvDef.FindDramaByCharacterId(idol.masterCharacterId).Values.OrderBy(drama => drama.keyId)];
        var episodes = KvScreenEpisodeParameter.ListOf(all.FindAll(x => Group.responseDramas.CheckIsReleased((int)x.keyId)), all,
            all.FirstOrDefault());
        KvStoryEpisodeItem.Fill(storyScrollList, episodes, Group.responseDramas, drama => KvStoryShelf.Play(drama, () =>
        {
            KvScreenStoryGroup.SetInputParam(KvScreenStoryGroup.eSTORYTYPE.IDOL_MEMORY_LIST, false, false, -1);
            SetRestoreCharacterId(idol.masterCharacterId);
        }, SetOpenDialogItem));
    }
}
