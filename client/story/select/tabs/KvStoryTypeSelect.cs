/*
 * Offers a door for each kind of story and counts its unread ones from the responses that
 * KvScreenStoryGroup holds. ShowDoors gathers the counts and passes each door to Offer, which sets
 * its visibility, picture, badge and action. Three doors switch to another tab of the group; the
 * event and special story doors hand their responses to a screen of their own and then request it.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenStoryGroup;

namespace Troupe.Client;

/// <summary>The first tab: a door to each kind of story that there is, with the number of its new ones.</summary>
public class KvStoryTypeSelect : Component
{
    /// <summary>
    /// The value is the index into doors and the name becomes part of the picture's path, so a
    /// change here needs the same change in the list and the pictures.
    /// </summary>
    public enum eButtonType { PRODUCE, EVENT, IDOL_MEMORY, BACK_TO_ZORVI, SPECIAL_STORY }

    public const string c_B_ZORVI_BUTTON_PATH = "11_BNox/btn_bNox.png";
    private const int c_MAX_BATCH_COUNT = 99;

    /// <summary>In the order of their kinds.</summary>
    [Set] public List<KvStoryTypeSelectScrollItem> doors;

    private static KvScreenStoryGroup Group => KvScreenStoryGroup.I!;

    /// <summary>
    /// EVENT, for example, gives 11_BNox/btn_event.png.
    /// </summary>
    public static string GetPicturePath(eButtonType eType) =>
        eType == eButtonType.BACK_TO_ZORVI ? c_B_ZORVI_BUTTON_PATH : $"11_BNox/btn_{eType.ToString().ToLowerInvariant()}.png";

    /// <summary>
    /// 99 stays "99", while 100 becomes "99+".
    /// </summary>
    public static string CreateBatchString(int sNum) => sNum > c_MAX_BATCH_COUNT ? $"{c_MAX_BATCH_COUNT}+" : $"{sNum}";

    protected override void OnEnabled() => ShowDoors();

    /// <summary>Counts anew what is unread. Called whenever the tab comes into sight, and when more has come meanwhile.</summary>
    public void ShowDoors()
    {
        if (KvScreenStoryGroup.I is null) return;
        // Made into a list because two doors count from it: idol memories by eventType, special
        // stories by type.
        var unread = KvStoryShelf.Dramas.Where(drama => Group.responseDramas.CheckIsNewDrama((int)drama.keyId)).ToList();
        var special = new[] { eCHARAGEKI.LOGIN_EVENT, eCHARAGEKI.ITEM_EVENT, eCHARAGEKI.NORMAL_DRAMA }.Select(ConvertCharagekiTypeToString);
        string trust = ConvertCharagekiEventTypeToString(eCHARAGEKI_EVENT.CHARACTER_TRUST);
        var voices = Group.responseVoiceDramas.voiceDramas;

        // Its count is fixed at 0, so this door has no badge.
        Offer(eButtonType.PRODUCE, true, 0, () => Group.SwitchContents(eSTORYTYPE.NORMAL));
        Offer(eButtonType.EVENT, Group.responseEvents.IsExist(), Group.responseEvents.GetNewDramaCount(Group.responseDramas.newDramaIds),
            CbOnClickedEventStoryButton);
        Offer(eButtonType.IDOL_MEMORY, true, unread.Count(x => x.eventType == trust), () => Group.SwitchContents(eSTORYTYPE.IDOL_MEMORY));
        // Hidden when there are no voice dramas, as the tab behind it would then send the player
        // to the title.
        Offer(eButtonType.BACK_TO_ZORVI, voices.Count > 0, voices.Count(x => x.isNew),
            () => Group.SwitchContents(eSTORYTYPE.BACK_TO_THE_ZORVI));
        // The pattern looks at the first extra story: the door shows if that one has a drama, and
        // is hidden if the list is empty.
        Offer(eButtonType.SPECIAL_STORY, Group.responseExtraStories.extraStories is [{ dramas.Count: > 0 }, ..],
            unread.Count(x => special.Contains(x.type)), CbOnClickedSpecialStoryButton);
    }

    /// <summary>
    /// A hidden door is filled too. The empty text for a count of 0 makes SetData hide the badge,
    /// and SetData clears the button first, so repeated calls don't pile up actions.
    /// </summary>
    private void Offer(eButtonType eType, bool isOffered, int newCount, Action open)
    {
        doors[(int)eType].Object.Active = isOffered;
        doors[(int)eType].SetData(Group.GetPooledSprite(GetPicturePath(eType)), newCount > 0 ? CreateBatchString(newCount) : "", open);
    }

    private static void CbOnClickedEventStoryButton()
    {
        // The input has to be in place before the screen is requested.
        KvScreenEventStorySelect.SetInputParam(Group.responseDramas, Group.responseEvents, KvScreenDef.eSCREENPATHTYPE.STORY_FILE);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.EVENT_STORY_SELECT);
    }

    private static void CbOnClickedSpecialStoryButton()
    {
        KvScreenSpecialStorySelect.ResetEpisodeSelectScrollPosition();
        KvScreenSpecialStorySelect.SetInputParam(Group.responseDramas, Group.responseExtraStories, Group.responseItemDramaEvents);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.SPECIAL_STORY_SELECT);
    }
}
