/*
 * Shows one reward as a thumbnail with its number. The thumbnail field goes by reference, so
 * SetData can be called again on the same row.
 */
namespace Troupe.Client;

/// <summary>One reward in a mission's row.</summary>
public class KvMissionGridItem : Component
{
    [Set] public SceneObject thumbnailParent;
    [Set] public Text numberText;

    private KvItemThumbnail? thumbnail;

    public void SetData(int sItemId, string pItemType, int sNum)
    {
        thumbnailParent.ShowThing(ref thumbnail, sItemId, pItemType);
        numberText.ShowPlain(sNum);
    }
}
