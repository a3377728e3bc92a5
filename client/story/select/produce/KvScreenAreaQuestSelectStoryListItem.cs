/*
 * Fills one row of the wheel of areas. On start the row hands itself and its index to
 * KvScreenAreaQuestSelect; SetStory gives it title, picture and progress. Each frame copies the
 * selection mark to the progress display, and coming to the centre reports the index as the
 * selected one.
 */
namespace Troupe.Client;

/// <summary>An area on the wheel.</summary>
public class KvScreenAreaQuestSelectStoryListItem : KvDramScrollViewItemBase
{
    [Set] public Image imageChapter;
    [Set] public Text textTitle;
    [Set] public KvProduceProgress progress;

    protected override void OnStarted()
    {
        KvScreenAreaQuestSelect.I!.SetStoryItem(item.itemIndex, this);
        OnFrame();
    }

    protected override void OnFrame()
    {
        UpdateGUI();
        progress.imageStatus.Active = imageSelected!.Object.Active;
    }

    protected override void ItemCentered()
    {
        base.ItemCentered();
        KvScreenAreaQuestSelect.I!.SetSelectedStoryIndex(item.itemIndex);
    }

    public void SetStory(KvMasterMainArea area, Sprite sprite)
    {
        var group = KvScreenProduceSelectGroup.I!;
        int areaId = (int)area.keyId;
        textTitle.Content = area.name;
        imageChapter.Sprite = sprite;
        // Total first, then cleared: 4 of 10 quests done passes 10 and 4.
        progress.Show(group.GetQuestsByAreaId(areaId).Length, group.GetClearedQuestIdsByAreaId(areaId).Count,
            group.GetConditionMissionsByAreaId(areaId));
    }
}
