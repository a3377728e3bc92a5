namespace Troupe.Client;

/// <summary>What happens in an area, and who plays in its stories.</summary>
public class KvDialogStoryInfo : Component
{
    private static int s_areaId;

    [Set] public KvDialog thisDialog;
    [Set] public Text titleText, summaryText, castText;
    [Set] public KvButtonFast closeButton;

    public static void SetAreaId(int areaId) => s_areaId = areaId;

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        if (KvMasterManager.GetMasterData<KvMasterMainArea>().GetValueOrDefault(s_areaId) is not { } area) return;
        var dramas = KvMasterManager.GetMasterData<KvMasterMainQuest>().Values.Where(quest => quest.areaId == s_areaId)
            .Select(quest => KvDef.FindDramaIdByQuestId(KvDef.eCHARAGEKI.MAIN_QUEST_AFTER, (int)quest.keyId)).ToList();
        var cast = KvMasterManager.GetMasterData<KvMasterDramaCharacters>().Values.Where(part => dramas.Contains(part.dramaId))
            .Select(part => KvMasterManager.GetMasterData<KvMasterCharacter>()[part.characterId].name).Distinct();
        titleText.Content = area.name;
        summaryText.Content = area.description;
        castText.Content = string.Join('/', cast);
    }
}
