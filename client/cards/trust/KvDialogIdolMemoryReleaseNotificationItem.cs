/*
 * Shows the character that a lookup function returns for the cell's index, and redraws when the
 * scroll item reports another index.
 */
namespace Troupe.Client;

/// <summary>An idol who has a new memory to tell.</summary>
public class KvDialogIdolMemoryReleaseNotificationItem : Component
{
    [Set] public KvScrollItemFast scrollItem;
    [Set] public Image characterThumbnail;
    [Set] public Text characterName;

    private Func<int, KvMasterCharacter?> getMasterCharacter;

    public void Initialize(Func<int, KvMasterCharacter?> getMasterCharacter)
    {
        this.getMasterCharacter = getMasterCharacter;
        scrollItem.cb_OnItemIndexChanged = Refresh;
        // Draws the index the cell already has, without waiting for a change.
        Refresh(scrollItem.itemIndex);
    }

    public void Refresh(int index)
    {
        // An index without a character leaves the previous picture and name in place.
        if (getMasterCharacter(index) is not { } character) return;
        character.GetSpriteThumbnailNormal(characterThumbnail.Expect(), false);
        characterName.Content = character.name;
    }
}
