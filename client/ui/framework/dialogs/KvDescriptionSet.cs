/*
 * Turns description rows of the master data into pages for a dialog. CreateList translates the
 * kind into the name used in the rows, FindRows picks the rows, and RequestSprites fetches their
 * pictures and pairs each with its row's text. The pages arrive through the callback, not as a
 * return value. Whoever receives them calls DestroySprite on each when done.
 */
namespace Troupe.Client;

/// <summary>One page of rules: a picture and a text.</summary>
public class KvDescriptionSet(Sprite? pSprite, string pText)
{
    /// <summary>
    /// Each value is an index into descriptionTypeDict, so a new kind needs its name at the same
    /// position there.
    /// </summary>
    public enum eDESCRIPTION_TYPE
    {
        MARATHON_TOP, MARATHON_CHALLENGE_STAGE, MARATHON_ENCORE_STAGE, MARATHON_EVENT_LIVE, MARATHON_WORK, WORK, DECK_EDIT,
        ZORVI_LIVE, SP_LESSON, LESSON, FRIEND, STORY, MISSION_LABEL_BEGINNER, MISSION_LABEL_COMEBACK, CYCLE_TOP,
        CYCLE_CHALLENGE_STAGE, CYCLE_ENCORE_STAGE, CYCLE_PARTY_LIVE, CYCLE_WORK, GASHA, OUTWORK, ZORVI_WAY, DRAMA_ON_STAGE,
        BIRTHDAY_SUGOROKU_STAGE, BIRTHDAY_SUGOROKU_TOP, CUSTOM_MEMORIAL
    }

    /// <summary>What the rows of each kind are called, in the order of the kinds.</summary>
    private static readonly string[] descriptionTypeDict =
    [
        "Marathon", "Marathon::Level::Challenge", "Marathon::Level::Encore", "Marathon::Level::EventLive", "Marathon::Work", "Work",
        "DeckEdit", "ZorviLive", "Splesson", "Lesson", "Friend", "Story", "Mission::Label::Beginner", "Mission::Label::Comeback",
        "Cycle", "Cycle::Level::Challenge", "Cycle::Level::Encore", "Cycle::PartyLive", "Cycle::Work", "Gasha", "Outwork", "ZorviWay",
        "DramaOnStage", "BirthdaySugoroku::Map", "BirthdaySugoroku", "Memorial::CustomCard",
    ];

    public Sprite? descriptionSprite = pSprite;
    public string descriptionText = pText;

    /// <summary>
    /// SP_LESSON, for example, has the value 8 and gives "Splesson". A value outside the enum
    /// throws.
    /// </summary>
    public static string ConvertDiscriptionTypeToString(eDESCRIPTION_TYPE eType) => descriptionTypeDict[(int)eType];

    /// <summary>All pages of a kind; the caller owns their pictures.</summary>
    public static void CreateList(eDESCRIPTION_TYPE eDescriptionType, Action<List<KvDescriptionSet>> pCbResponseList) =>
        RequestSprites(FindRows(ConvertDiscriptionTypeToString(eDescriptionType), null), pCbResponseList);

    /// <summary>The pages of one event.</summary>
    public static void CreateList(eDESCRIPTION_TYPE eDescriptionType, int sId, Action<List<KvDescriptionSet>> pCbResponseList) =>
        RequestSprites(FindRows(ConvertDiscriptionTypeToString(eDescriptionType), sId), pCbResponseList);

    /// <summary>
    /// A null id compares each row's id with itself and so lets every event pass; 12 keeps only
    /// rows of event 12. Zero is an id like any other, not a wildcard.
    /// </summary>
    internal static List<KvMasterDescriptions> FindRows(string pEventType, int? sEventId) =>
    [
        .. KvMasterManager.GetMasterData<KvMasterDescriptions>().Values
            .Where(row => row.eventType == pEventType && (sEventId ?? row.eventId) == row.eventId),
    ];

    /// <summary>Without rows it calls back inside the call.</summary>
    public static void RequestSprites(List<KvMasterDescriptions> pDescriptionList, Action<List<KvDescriptionSet>> pCbSuccess) =>
        RequestSprites(pDescriptionList, pCbSuccess, "");

    internal static void RequestSprites(List<KvMasterDescriptions> pDescriptionList, Action<List<KvDescriptionSet>> pCbSuccess,
        string pScreenName)
    {
        // Answered here without asking the sprite manager, so the caller must be ready for the
        // callback before this method returns.
        if (pDescriptionList.Count == 0)
        {
            pCbSuccess([]);
            return;
        }
        // Pairs go by position, so the sprites must come in the order of the paths. Zip stops at
        // the shorter list, and rows without a counterpart would give no page.
        KvSpriteManager.RequestSprites(pDescriptionList.ConvertAll(row => row.imagePath), sprites => pCbSuccess(
            [.. sprites.Zip(pDescriptionList, (sprite, row) => new KvDescriptionSet(sprite, row.description))]), pScreenName);
    }

    /// <summary>Gives the picture back.</summary>
    public void DestroySprite()
    {
        if (descriptionSprite == null) return;
        // The texture goes first because it is reached through the sprite. Don't call this while
        // another sprite still uses that texture.
        EngineObject.DestroyNow(descriptionSprite.Texture);
        EngineObject.DestroyNow(descriptionSprite);
    }
}
