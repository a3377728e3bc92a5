/*
 * Builds a wheel of stories and, beside it, the list of dramas for the story in the middle.
 * OnCreated takes what the last screen left in the static handovers and registers ReqAPI, which
 * gets the answers from there or from the server. ReqSprite then sorts and thins out the stories
 * and loads their pictures, and OnStarted fills the wheel from the result. A row that comes to the
 * middle calls ShowDramas. Before a drama is played or opened, StorePlace saves the position in
 * static fields, because the next visit is a new component.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The special stories on a wheel, and the dramas of the one in the middle: to read, or to open with items.</summary>
public class KvScreenSpecialStorySelect : KvStoryDrum
{
    /// <summary>A story's "displayType".</summary>
    public enum eSORTTYPE { DEFAULT, RELEASED_DRAMA_FIRST }

    /// <summary>
    /// Null means that nothing was handed over, and sends ReqAPI to the server.
    /// </summary>
    private static readonly KvHandover<(KvResponseUserDramas Dramas, KvResponseExtraStories Stories, KvResponseItemDramaEvents Events)?>
        s_answers = new();
    private static readonly KvHandover<KvResponseEndDrama?> s_endDrama = new();
    /// <summary>
    /// -1 stands for no choice; OnStarted turns it into the first story.
    /// </summary>
    private static readonly KvHandover<int> s_focusIndex = new(-1);
    private static readonly KvHandover<eSCREENPATHTYPE> s_backScreen = new(eSCREENPATHTYPE.STORY_FILE);
    /// <summary>
    /// Null means that there is no place to return to, and the list stays where Fill puts it.
    /// </summary>
    [OfPlayer] private static float? s_prevEpisodeSelectScrollPosition;

    [Set] public KvScrollList episodeSelectScrollList;

    /// <summary>The row of a drama, and the one for stories whose dramas have pictures.</summary>
    [Set] public KvScrollItem defaultSizeScrollItem, largeSizeScrollItem;

    private readonly KvStorySpritePool spritePool = new();
    private readonly KvReservedDialogProcessor dialogProcessor = new();
    private KvResponseUserDramas resUserDramas = new();
    private KvResponseItemDramaEvents resItemDramaEvents = new();
    private List<KvResponseExtraStory> stories = [];
    private KvResponseEndDrama? endDrama;
    /// <summary>
    /// The -1 matches no story, so the first row to reach the middle gets past the check in
    /// ShowDramas and fills the list.
    /// </summary>
    private int focusIndex, selectedDrumScrollIndex = -1;

    /// <summary>Spares the next visit its calls.</summary>
    public static void SetInputParam(KvResponseUserDramas resUserDramas, KvResponseExtraStories resExtraStories,
        KvResponseItemDramaEvents resItemDramaEvents) => s_answers.Leave((resUserDramas, resExtraStories, resItemDramaEvents));

    public static void ResetEpisodeSelectScrollPosition() => s_prevEpisodeSelectScrollPosition = null;

    public static void SetInitFocusEventIndex(int sIndex) => s_focusIndex.Leave(sIndex);

    public static void SetScreenPathTypeToBack(eSCREENPATHTYPE eScreen) => s_backScreen.Leave(eScreen);

    public static void SetOpenDialogItem(KvResponseEndDrama endDrama) => s_endDrama.Leave(endDrama);

    /// <summary>The dramas that the player has or can still get, by their priority, the highest first.</summary>
    internal static List<KvExtraDrama> Arrange(KvResponseExtraStory pStory, KvResponseUserDramas pDramas) =>
    [
        .. pStory.dramas.Where(drama => pDramas.CheckIsReleased(drama.id) || drama.CanReleaseAtNow())
            .OrderByDescending(drama => pStory.displayType == (int)eSORTTYPE.RELEASED_DRAMA_FIRST && pDramas.CheckIsReleased(drama.id))
            .ThenByDescending(drama => drama.GetPriority()),
    ];

    protected override void OnCreated()
    {
        endDrama = s_endDrama.Take();
        focusIndex = s_focusIndex.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(ReqAPI);
    }

    private void ReqAPI()
    {
        // A null does not match this pattern, so the branch runs only with all three answers at
        // hand.
        if (s_answers.Take() is var (dramas, given, events))
        {
            resItemDramaEvents = events;
            stories = given.extraStories;
            ReqSprite(dramas);
            return;
        }
        // Both callbacks have to fill their fields before ReqSprite runs, as it works on the
        // stories. Fetch sees to that by asking for the dramas last.
        var lists = new KvAPICacheCluster();
        lists.AddCache<KvResponseExtraStories>(KvAPIDef.eAPITYPE.EXTRA_STORIES, x => stories = x.extraStories, KvStoryShelf.Request);
        lists.AddCache<KvResponseItemDramaEvents>(KvAPIDef.eAPITYPE.ITEM_DRAMA_EVENTS, x => resItemDramaEvents = x, KvStoryShelf.Request);
        KvStoryShelf.Fetch(lists, ReqSprite);
    }

    private void ReqSprite(KvResponseUserDramas dramas)
    {
        resUserDramas = dramas;
        // Replaces the dramas in the answer's own stories. With displayType 1 a released drama of
        // priority 1 comes before a locked one of priority 9; with 0 the priority alone decides.
        foreach (var story in stories) story.dramas = Arrange(story, dramas);
        // Must follow the line above, which may leave a story empty. Indexes on the wheel count
        // only the stories that remain.
        stories.RemoveAll(story => story.dramas.Count == 0);
        spritePool.LoadAndShow(this, stories.Select(story => story.imagePath));
    }

    protected override void OnStarted()
    {
        // The base connects the arrow buttons, so it has to be called.
        base.OnStarted();
        KvStoryShelf.Furnish(Object, KvLocalizeCode.c_STORY__EXTRA_STORY, () => KvUIManager.ReqScreen(s_backScreen.Peek()));
        // Of five stories, index 3 stays 3, while -1 and 7 both give 0. Without this, Fill would
        // answer a wrong index with the last story.
        Fill(stories, focusIndex < stories.Count ? Math.Max(0, focusIndex) : 0, ShowStory, ShowDramas);
        // Only queued here; OnFrame works the queue off.
        if (endDrama is not null) KvStoryShelf.ReserveRewards(endDrama, dialogProcessor.AddDialog);
    }

    protected override void OnFrame()
    {
        // Moves the wheel; without the base call it would stand still.
        base.OnFrame();
        dialogProcessor.Update();
    }

    protected override void OnDestroyed() => spritePool.Destroy();

    private void ShowStory(KvStoryDrumItem row, KvResponseExtraStory story)
    {
        // Counts the story's dramas in the master data, also those that Arrange left out. With
        // three of four released the rate is 75, even if the fourth is no longer offered.
        List<int> ids = [.. KvStoryShelf.Dramas.Where(drama => drama.extraStoryId == story.id).Select(drama => (int)drama.keyId)];
        row.imageLogo.Sprite = spritePool[story.imagePath];
        row.Show(story.title, resUserDramas, ids);
        // Show withholds the complete mark while something is new. Here a full rate wins, and the
        // new mark goes out instead.
        if (resUserDramas.GetReleaseRate(ids) == 100)
        {
            row.imageCompleteLogo.Active = true;
            row.imageNewLogo.Active = false;
        }
        // Hides the rate as soon as one listed drama has ended and cannot be opened afterwards,
        // even if the player has it.
        row.releaseRateText.Object.Parent!.Active = story.dramas.TrueForAll(drama => drama.CanReleaseAtNow());
    }

    private void ShowDramas(KvResponseExtraStory story)
    {
        // The same story may come to the middle again; its list is then left as it is, with its
        // scroll position.
        if (selectedDrumScrollIndex == stories.IndexOf(story)) return;
        selectedDrumScrollIndex = stories.IndexOf(story);
        // One drama decides the row size for the whole list, and the template must be set before
        // Fill makes the rows. First throws on no match, so the story needs a drama in the master
        // data.
        episodeSelectScrollList.itemToClone = KvStoryShelf.Dramas.First(x => x.extraStoryId == story.id).thumbnailImagePath.Length > 0
            ? largeSizeScrollItem : defaultSizeScrollItem;
        episodeSelectScrollList.Fill<KvStoryEpisodeItem, KvExtraDrama>(story.dramas, ShowDrama);
        // Used once and then cleared, so that only the first story shown after a return gets the
        // stored position.
        if (s_prevEpisodeSelectScrollPosition is { } y) episodeSelectScrollList.theScrollRect!.NormalizedPosition = new Vector2(0, y);
        ResetEpisodeSelectScrollPosition();
    }

    /// <summary>While its period runs a drama opens by its condition, or with its event's item; afterwards with the common item.</summary>
    private void ShowDrama(KvStoryEpisodeItem row, KvExtraDrama drama)
    {
        bool isReleased = resUserDramas.CheckIsReleased(drama.id);
        row.Show(new(drama.GetMasterDrama(), isReleased), $"{row.thisItem.itemIndex + 1}", resUserDramas,
            master => KvStoryShelf.Play(master, StorePlace, SetOpenDialogItem));
        if (isReleased) return;

        // Null both for a drama of another kind and for an item event that is missing from the
        // answer.
        var itemEvent = drama.IsEventType(KvDef.eCHARAGEKI_EVENT.ITEM_EVENT)
            ? resItemDramaEvents.itemDramaEvents.Find(x => x.id == drama.GetEventId()) : null;
        // Three cases: an ended drama loses its condition text and gets a button; a running one
        // without an item event keeps the text that Show set and gets none; a running one with an
        // event keeps the text and gets a button.
        if (drama.IsEnd()) row.SetCondition("");
        else if (itemEvent is null) return;
        // Past the return above, itemEvent can be null only for an ended drama, which takes the
        // common item, so the "!" holds.
        row.OfferUnlock(drama.IsEnd() ? KvDialogReleaseStory.c_DEFAULT_ITEM_ID : itemEvent!.itemId, () =>
        {
            // The callback asks for this whole screen again instead of changing the row, so the
            // place is stored first.
            KvDialogReleaseStory.SetInputParam(drama.GetMasterDrama(), () =>
            {
                StorePlace();
                KvUIManager.ReqScreen(eSCREENPATHTYPE.SPECIAL_STORY_SELECT);
            }, itemEvent, drama);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.RELEASE_STORY);
        });
    }

    private void StorePlace()
    {
        // OnCreated of the next visit takes the index, and its first ShowDramas the scroll
        // position.
        SetInitFocusEventIndex(selectedDrumScrollIndex);
        s_prevEpisodeSelectScrollPosition = episodeSelectScrollList.theScrollRect!.NormalizedPosition.Y;
    }
}
