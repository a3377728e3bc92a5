/*
 * Shows an area's name, its description and the characters in the dramas that follow its quests.
 * SetAreaId comes before the dialog is requested; OnStarted then goes from the area to its quests,
 * their dramas, the parts in them and the characters' names.
 */
namespace Troupe.Client;

/// <summary>What happens in an area, and who plays in its stories.</summary>
public class KvDialogStoryInfo : Component
{
    private static readonly KvHandover<int> s_areaId = new();

    [Set] public KvDialog thisDialog;
    [Set] public Text titleText, summaryText, castText;
    [Set] public KvButtonFast closeButton;

    private int areaId;

    public static void SetAreaId(int areaId) => s_areaId.Leave(areaId);

    protected override void OnCreated() => areaId = s_areaId.Take();

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        // An unknown area leaves the texts untouched, though closing already works.
        if (KvMasterManager.GetMasterData<KvMasterMainArea>().GetValueOrDefault(areaId) is not { } area) return;
        var dramas = KvMasterManager.GetMasterData<KvMasterMainQuest>().Values.Where(quest => quest.areaId == areaId)
            .Select(quest => KvDef.FindDramaIdByQuestId(KvDef.eCHARAGEKI.MAIN_QUEST_AFTER, (int)quest.keyId)).ToList();
        // Distinct compares names, so a character with parts in several dramas is listed once.
        var cast = KvMasterManager.GetMasterData<KvMasterDramaCharacters>().Values.Where(part => dramas.Contains(part.dramaId))
            .Select(part => KvMasterManager.GetMasterData<KvMasterCharacter>()[part.characterId].name).Distinct();
        titleText.Content = area.name;
        summaryText.Content = area.description;
        castText.Content = string.Join('/', cast);
    }
}
