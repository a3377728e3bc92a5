/*
 * Lists one event's episodes and lets the player play or unlock them. OnCreated uses a given event
 * and dramas directly, or fetches them and finds the event by id; both ways lead to ReqSprite,
 * which keeps the data and loads the pictures, and OnStarted fills the list from it. The input is
 * only peeked at and is left anew by ReqSprite and SetInputParamSelf, so a return to this screen
 * finds its event. Playing and unlocking change userDramas in place.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>
/// The episodes of one event, the next locked one first. While the event runs that one keeps its secret; afterwards an item opens it.
/// </summary>
public class KvScreenEventStoryEpisodeSelect : Component
{
    private const string c_dateFormatString = "M/d H:mm";

    private static readonly KvHandover<(KvEventOpenedData? Event, KvResponseUserDramas? Dramas, int EventId, eSCREENPATHTYPE BackScreen)>
        s_input = new((null, null, -1, eSCREENPATHTYPE.EVENT_STORY_SELECT));

    [Set] public KvScrollList scrollList;
    [Set] public Image imageFocusCard;
    [Set] public Text textEventTitle, textEventTerm;

    private readonly KvStorySpritePool spritePool = new();
    /// <summary>
    /// Stays null when the event is not among the opened ones; OnStarted and OnFrame test for that.
    /// </summary>
    private KvEventOpenedData eventData;
    private KvResponseUserDramas userDramas;
    private eSCREENPATHTYPE backScreen;

    /// <summary>An event with the player's dramas, which spares the calls; or without them the id of one to fetch.</summary>
    public static void SetInputParam(KvEventOpenedData? pEventData, KvResponseUserDramas? pUserDramas, int eventId,
        eSCREENPATHTYPE backScreenType) =>
        s_input.Leave((pEventData, pUserDramas, eventId, backScreenType));

    /// <summary>
    /// The start is exclusive and the end inclusive: for an event from 100 to 200, the time 100 is
    /// outside, while 101 and 200 are inside.
    /// </summary>
    public bool CheckIsEventInSession() =>
        eventData.eventData.startAt < KvAPIManager.GetServerTime() && KvAPIManager.GetServerTime() <= eventData.eventData.endAt;

    protected override void OnCreated()
    {
        (var given, var givenDramas, int eventId, backScreen) = s_input.Peek();
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            if (given is not null && givenDramas is not null) ReqSprite(given, givenDramas);
            else
                KvScreenEventStorySelect.Fetch((dramas, opened) =>
                    ReqSprite(new KvEventsOpenedDataList(opened).events.Find(x => x.eventData.id == eventId), dramas));
        });
    }

    private void ReqSprite(KvEventOpenedData? opened, KvResponseUserDramas dramas)
    {
        if (opened is null)
        {
            // No pictures are requested on this path, so the loading is ended by hand; OnFrame
            // then leads back.
            KvLoadingManager.EndLoading();
            return;
        }
        eventData = opened;
        userDramas = dramas;
        // Leaves the id without the data, so a later visit fetches afresh unless SetInputParamSelf
        // has left the data since.
        SetInputParam(null, null, opened.eventData.id, backScreen);
        eventData.CreateEventDramas(dramas);
        eventData.GetFocusCardCostume()?.GetSpriteStanding(imageFocusCard.Expect(bNativeSize: true));
        spritePool.LoadAndShow(this, [opened.eventData.episodeImagePath]);
    }

    protected override void OnStarted()
    {
        KvStoryShelf.Furnish(Object, KvLocalizeCode.c_STORY__EVENT_STORY, () => KvUIManager.ReqScreen(backScreen));
        if (eventData?.eventData is not { } about) return;
        if (spritePool[about.episodeImagePath] is { } backdrop) KvCommonBgManager.I?.ShowImageBackground(backdrop);

        static string Date(long time) => KvDef.ConvertUnixTimeToString(time, c_dateFormatString);
        textEventTitle.Content = about.title;
        textEventTerm.Content = $"{Date(about.startAt)}〜{Date(about.endAt)}{KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__UNTIL)}";
        textEventTerm.Object.Parent!.Active = CheckIsEventInSession();
        scrollList.Fill<KvStoryEpisodeItem, KvScreenEpisodeParameter>(
            [.. eventData.nextDramas.Select(x => new KvScreenEpisodeParameter(x, false)),
                .. eventData.releasedDramas.Select(x => new KvScreenEpisodeParameter(x))],
            SetDataToItem);
    }

    /// <summary>An event that is no longer there leaves nothing to show.</summary>
    protected override void OnFrame()
    {
        // Checked in each frame, because the way back is requested only once the UI manager is
        // idle.
        if (eventData is null && KvUIManager.I?.InternalIsIdle() == true) KvUIManager.ReqScreen(backScreen);
    }

    protected override void OnDestroyed()
    {
        // The backdrop is shown by the common background manager, not by this screen, so it must
        // be hidden here, before the pool that supplied its sprite is destroyed.
        KvCommonBgManager.I?.HideImageBackground();
        spritePool.Destroy();
    }

    private void SetDataToItem(KvStoryEpisodeItem row, KvScreenEpisodeParameter entry)
    {
        int id = (int)entry.drama.keyId;
        row.Show(entry, entry.drama.label, userDramas, drama => KvStoryShelf.Play(drama, () =>
        {
            // Takes the new mark off the data held here and leaves that data as input, so the next
            // visit shows the change without a fetch.
            userDramas.newDramaIds.Remove(id);
            SetInputParamSelf();
        }));
        if (entry.isReleased) return;
        if (CheckIsEventInSession())
        {
            row.titleText.Object.Active = row.labelRoot.Active = false;
            return;
        }
        row.SetCondition("");
        // The row offers the default item because SetInputParam below passes no event, which makes
        // the dialog charge that same item at the drama's own price.
        row.OfferUnlock(KvDialogReleaseStory.c_DEFAULT_ITEM_ID, () =>
        {
            KvDialogReleaseStory.SetInputParam(entry.drama, () =>
            {
                // The release is entered by hand as both owned and new. The screen is then
                // requested again with this data, and ReqSprite passes it to CreateEventDramas
                // without another call to the server.
                userDramas.dramaIds.Add(id);
                userDramas.newDramaIds.Add(id);
                SetInputParamSelf();
                KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_STORY_EPISODE_SELECT);
            });
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.RELEASE_STORY);
        });
    }

    private void SetInputParamSelf() => SetInputParam(eventData, userDramas, eventData.eventData.id, backScreen);
}
