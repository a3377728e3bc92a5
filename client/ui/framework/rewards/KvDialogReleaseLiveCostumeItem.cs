/*
 * Looks up its dress id in the open KvDialogReleaseLiveCostume, then the dress in the master data,
 * and fills in names and icon. The dialog must still be alive when the item starts.
 */
namespace Troupe.Client;

/// <summary>One released dress and whose it is.</summary>
public class KvDialogReleaseLiveCostumeItem : Component
{
    [Set] public KvScrollItem scrollItemComponent;
    [Set] public Text costumeNameText, characterNameText;
    [Set] public SceneObject liveCostumeIconParent;

    protected override void OnStarted()
    {
        var dialog = KvDialogReleaseLiveCostume.I!;
        // The single view stands outside the list, so it reads entry 0 instead of a scroll index.
        int id = dialog.GetCharacterLiveCostumeId(dialog.IsSingle() ? 0 : scrollItemComponent.itemIndex);
        var costumes = KvServiceLocator.GetOrCreateInstance().pMasterDataService.GetMasterData<KvMasterCharacterLiveCostume>();
        if (!costumes.TryGetValue(id, out var costume)) return;
        costumeNameText.Content = costume.name;
        characterNameText.Content = KvDef.GetMasterCharacterByMasterCharacterId(costume.characterId).name;
        var icon = KvLiveCostumeIcon.Create(liveCostumeIconParent, true);
        icon.SetClickUpSoundON(false);
        icon.SetData(costume);
    }
}
