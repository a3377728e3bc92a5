/*
 * Fills one banner of the event grid and opens that event's episodes. On start it gives itself to
 * KvScreenEventStorySelect, which calls SetData with the event, its banner and the player's
 * dramas.
 */
namespace Troupe.Client;

/// <summary>An event's banner, and how much of its story the player has.</summary>
public class KvScreenEventStorySelectItem : Component
{
    [Set] public KvScrollItem scrollItem;
    [Set] public KvButtonFast button;
    [Set] public Image imageBanner;
    [Set] public Text textPercentage;
    [Set] public SceneObject labelNew, labelComplete;

    public void SetData(KvEventOpenedData pEvent, Sprite? pBanner, KvResponseUserDramas pDramas)
    {
        int id = pEvent.eventData.id;
        // Each event type but CYCLE is looked up as a marathon.
        var ids = pEvent.eventType == eEVENT_TYPE.CYCLE ? KvDef.FindDramaIdsByCycleId(id) : KvDef.FindDramaIdsByMarathonId(id);
        int rate = pDramas.GetReleaseRate(ids);
        imageBanner.Sprite = pBanner;
        textPercentage.Content = $"{rate}%";
        labelNew.Active = pDramas.HasNew(ids);
        // New wins over complete: at 100% with a new drama only the new label shows.
        labelComplete.Active = rate == 100 && !pDramas.HasNew(ids);
        button.OnClickUp(() =>
        {
            if (scrollItem.IsMoved()) return;
            // The id can be -1, since the episode screen does not look at it when event and dramas
            // are given.
            KvScreenEventStoryEpisodeSelect.SetInputParam(pEvent, pDramas, -1, KvScreenDef.eSCREENPATHTYPE.EVENT_STORY_SELECT);
            KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.EVENT_STORY_EPISODE_SELECT);
        });
    }

    protected override void OnStarted() => GetAbove<KvScreenEventStorySelect>()?.SetDataToItem(this, scrollItem.itemIndex);
}
