/*
 * Shows a voice line's title and, if its words belong to a character, her thumbnail.
 */
namespace Troupe.Client;

/// <summary>A released line, with the face of the idol whose it is.</summary>
public class KvDialogVoiceReleaseNotificationListItem : Component
{
    [Set] public Image characterIconImage;
    [Set] public Text voiceText;

    public void Show(KvMasterVoiceBookItem pItem)
    {
        voiceText.Content = pItem.title;
        var show = characterIconImage.Expect();
        // The targetId is a character's id just for this target type, so other lines make no
        // lookup and request no thumbnail.
        if (pItem.GetMasrterWords(KvServiceLocator.GetOrCreateInstance().pMasterDataService) is { } words
            && words.EqualsTargetType(KvMasterWords.eTARGET_TYPE.CHARACTER))
            KvMasterManager.GetMasterDataSingle<KvMasterCharacter>(words.targetId)?.GetSpriteThumbnailNormal(show, false);
    }
}
