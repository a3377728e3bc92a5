/*
 * Shows the events as a grid of banners that lead to their episodes. OnCreated uses the answers
 * left through SetInputParam, or else calls Fetch, which the episode screen shares. Both end in
 * ReqSprite, which keeps the dramas and events and loads the banners. The grid's items then ask
 * SetDataToItem for their event by index, so the list has to be there before OnStarted creates the
 * grid.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The events whose stories can be read, each by its banner.</summary>
public class KvScreenEventStorySelect : Component
{
    private static readonly KvHandover<(KvResponseUserDramas Dramas, KvResponseEventsOpened Events)?> s_answers = new();
    private static readonly KvHandover<eSCREENPATHTYPE> s_backScreen = new(eSCREENPATHTYPE.STORY_FILE);

    [Set] public KvScrollGrid scrollGrid;

    private readonly KvStorySpritePool spritePool = new();
    private KvResponseUserDramas responseDramas = new();
    private List<KvEventOpenedData> events = [];

    /// <summary>Spares the next visit its calls, and says where its back key leads.</summary>
    public static void SetInputParam(KvResponseUserDramas resUserDramas, KvResponseEventsOpened resEvents, eSCREENPATHTYPE eScreen)
    {
        s_answers.Leave((resUserDramas, resEvents));
        s_backScreen.Leave(eScreen);
    }

    internal static void Fetch(Action<KvResponseUserDramas, KvResponseEventsOpened> cbDone)
    {
        var list = new KvAPICacheCluster();
        var opened = new KvResponseEventsOpened();
        // The callback replaces the captured variable, and cbDone reads it only when the shelf
        // hands over the dramas, so the event answer has to arrive before that.
        list.AddCache<KvResponseEventsOpened>(KvAPIDef.eAPITYPE.EVENT_OPENED, answer => opened = answer, KvStoryShelf.Request);
        KvStoryShelf.Fetch(list, dramas => cbDone(dramas, opened));
    }

    public void SetDataToItem(KvScreenEventStorySelectItem pItem, int sIndex) =>
        pItem.SetData(events[sIndex], spritePool[events[sIndex].eventData.banner.imagePath], responseDramas);

    protected override void OnCreated() => KvLoadingManager.SetLoadingProcessOnAwake(() =>
    {
        if (s_answers.Take() is var (dramas, opened)) ReqSprite(dramas, opened);
        else Fetch(ReqSprite);
    });

    private void ReqSprite(KvResponseUserDramas dramas, KvResponseEventsOpened opened)
    {
        responseDramas = dramas;
        events = new KvEventsOpenedDataList(opened).events;
        spritePool.LoadAndShow(this, events.Select(x => x.eventData.banner.imagePath));
    }

    protected override void OnStarted()
    {
        // The target is read when the action runs, not when the screen starts; it is STORY_FILE
        // until SetInputParam leaves another.
        KvStoryShelf.Furnish(Object, KvLocalizeCode.c_STORY__EVENT_STORY, () => KvUIManager.ReqScreen(s_backScreen.Peek()));
        scrollGrid.itemNumPerGroup = events.Count;
        scrollGrid.Create(0);
    }

    protected override void OnDestroyed() => spritePool.Destroy();
}
