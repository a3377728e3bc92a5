/*
 * Turns a screen link into a KvScreenBannerLink: the screen, a callback that gives the screen its
 * input, and the tab shown on the banner. Links without an id get a fixed preparation, links with
 * one get a preparation built from its value, and many screens need none. For the two event
 * screens the id is also looked up in the cached event data, which decides validity and tab.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Links to screens, with what each one has to know first.</summary>
public class KvScreenBannerLinkCreater : KvBannerLinkCreaterBase
{
    /// <summary>
    /// The prefix is added here because a link is split at colons, so a value cannot carry it:
    /// "gasha_type=abc" becomes "Gasha::abc".
    /// </summary>
    private const string c_GASHA_ID = "gasha_id", c_GASHA_TYPE = "gasha_type", c_GASHA_TYPE_PREFIX = "Gasha::";

    public override KvBannerLinkBase Create(string pLinkTo)
    {
        var link = new KvScreenBannerLink { callbackType = KvBannerLinkBase.eCALLBACK_TYPE.REQ_SCREEN };
        // A malformed text returns early with isValid still false.
        if (!TryCut(pLinkTo, out string path, out string? idString)) return link;
        link.isValid = true;
        link.screenPath = GetScreenPassType(path);
        // isValid must be true before this call, since the method changes it through ref for event
        // links and otherwise leaves it alone.
        link.transitionCallback = CreateBannerLinkTransitionCallback(link.screenPath, ref link.isValid, idString ?? "");
        if (idString is not null) link.bannerTabType = GetBannerTabType(link.screenPath, idString);
        return link;
    }

    /// <summary>0 for what is no number.</summary>
    public ulong ExtractionUserItemIdByIdString(string pIdString) =>
        ulong.TryParse(ExtractionStringByIdString(pIdString), out ulong id) ? id : 0;

    /// <summary>What to do before the change, if anything. A link to an event that is not held is not valid.</summary>
    public Action? CreateBannerLinkTransitionCallback(eSCREENPATHTYPE eScreen, ref bool isValid, string pIdString)
    {
        // An empty id means the link had no question mark. Such a link is not checked against the
        // events, even when it names an event screen.
        if (pIdString.Length == 0) return Prepare(eScreen);
        int id = ExtractionIdByIdString(pIdString);
        // Text that is no number gives id 0, which is looked up like another id. An event that is
        // found keeps the link valid whatever its phase; the phase matters just for the tab.
        if (IsEvent(eScreen)) isValid = FindEvent(id) is not null;
        return PrepareWith(eScreen, id, pIdString);
    }

    private static Action? Prepare(eSCREENPATHTYPE eScreen) => eScreen switch
    {
        eSCREENPATHTYPE.IDOL_LIST => () => KvScreenIdolList.SetInputParam(new()
        {
            eScreenMode = KvScreenIdolList.eSCREEN_MODE.IDOL_LIST, eBackScreen = eSCREENPATHTYPE.MY_PAGE,
        }),
        eSCREENPATHTYPE.PRODUCER => () => KvScreenProducer.SetInputParam(KvDef.GetUserID(), eSCREENPATHTYPE.MENU),
        eSCREENPATHTYPE.STORY_FILE => () =>
            KvScreenStoryGroup.SetInputParam(KvScreenStoryGroup.eSTORYTYPE.BACK_TO_THE_ZORVI, false, false, -1),
        eSCREENPATHTYPE.MENU => () =>
            KvScreenMenu.AddStartCallback(() => KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TRANSFER_SETTING)),
        _ => null,
    };

    /// <summary>
    /// The value is read now and captured, while the setters run at the tap. The key matters for
    /// GASHA alone, where it chooses between a number and a text; other screens accept whatever key
    /// precedes the value. ITEM_LIST reads the value again as ulong, because an id beyond the range
    /// of int would arrive here as 0.
    /// </summary>
    private Action? PrepareWith(eSCREENPATHTYPE eScreen, int id, string pIdString) => eScreen switch
    {
        eSCREENPATHTYPE.EXCHANGE => () => KvScreenExchange.SetCategoryId(id),
        eSCREENPATHTYPE.DECK_EDIT => () => KvScreenDeckEditGroup.SetInputParam((KvScreenDeckEditGroup.eSCREEN_MODE)id),
        eSCREENPATHTYPE.GASHA => ExtractionKey(pIdString) switch
        {
            c_GASHA_ID => () => KvScreenGasha.SetInputParam(id),
            c_GASHA_TYPE => () => KvScreenGasha.SetInputParam(c_GASHA_TYPE_PREFIX + ExtractionStringByIdString(pIdString)),
            _ => null,
        },
        eSCREENPATHTYPE.IDOL_FILE => () => KvScreenIdolFileGroup.SetSelectedCharacterId(id),
        eSCREENPATHTYPE.MARATHON_TOP or eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP => () => KvEventContainer.I.CurrentEventId = id,
        eSCREENPATHTYPE.ZORVI_LIVE_TOP => () => KvScreenZorviLiveTop.SetDefaultSelectSong(id),
        eSCREENPATHTYPE.PRODUCE_SELECT => () =>
            KvScreenProduceSelectGroup.SetStartIndex(KvScreenProduceSelectGroup.eSCREEN_INDEX.STORY_SELECT, id),
        eSCREENPATHTYPE.PURCHASE_SHOP => () => KvScreenPurchaseShop.SetInitailScreenKind((KvScreenPurchaseShop.eShopKind)id),
        eSCREENPATHTYPE.STORY_FILE => () => KvScreenStoryGroup.SetInputParam((KvScreenStoryGroup.eSTORYTYPE)id, false, false, -1),
        eSCREENPATHTYPE.ITEM_LIST => () => KvScreenItemList.SetUseItemFlag(ExtractionUserItemIdByIdString(pIdString), true),
        _ => null,
    };

    /// <summary>What the event is doing now, or that a scout is meant.</summary>
    public KvBannerLinkBase.eBANNER_TAB GetBannerTabType(eSCREENPATHTYPE eScreen, string pIdString)
    {
        if (eScreen == eSCREENPATHTYPE.GASHA) return KvBannerLinkBase.eBANNER_TAB.GASHA;
        if (!IsEvent(eScreen) || FindEvent(ExtractionIdByIdString(pIdString)) is not { } held) return KvBannerLinkBase.eBANNER_TAB.NONE;
        // Phases are told by the server's clock, and each end time already belongs to the next
        // phase. With ends at 100, 200 and 300, time 99 gives EVENT, 100 gives EVENT_COLLECTION,
        // 200 gives EVENT_REWARD and 300 gives NONE. The tests rely on the three ends being in
        // ascending order. The result is stored in the link and does not move on by itself.
        long now = KvAPIManager.GetServerTime();
        return now < held.endAt ? KvBannerLinkBase.eBANNER_TAB.EVENT
            : now < held.collectingEndAt ? KvBannerLinkBase.eBANNER_TAB.EVENT_COLLECTION
            : now < held.openCloseEndAt ? KvBannerLinkBase.eBANNER_TAB.EVENT_REWARD
            : KvBannerLinkBase.eBANNER_TAB.NONE;
    }

    private static bool IsEvent(eSCREENPATHTYPE eScreen) =>
        eScreen is eSCREENPATHTYPE.MARATHON_TOP or eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP;

    private static KvResponseMarathonData? FindEvent(int id) => KvAPICacheData.GetMarathonCache().SearchMarathonData(id);
}
