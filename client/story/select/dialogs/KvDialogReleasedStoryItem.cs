/*
 * Shows one idol's face and name in the grid: on start it passes itself and its scroll index to
 * the KvDialogReleasedStoryBase above it, which answers through SetData.
 */
namespace Troupe.Client;

/// <summary>An idol whose story can now be read.</summary>
public class KvDialogReleasedStoryItem : Component
{
    [Set] public KvScrollItem scrollItem;
    [Set] public Image imageCharacterFace;
    [Set] public Text textCharacterName;

    public void SetData(KvMasterCharacter pIdol)
    {
        textCharacterName.Content = pIdol.name;
        pIdol.GetSpriteThumbnailNormal(imageCharacterFace.Expect(), false);
    }

    protected override void OnStarted() => GetAbove<KvDialogReleasedStoryBase>()?.SetDataToItem(this, scrollItem.itemIndex);
}
