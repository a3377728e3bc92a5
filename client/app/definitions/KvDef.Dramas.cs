/*
 * Finds the stories attached to quests, events and idols by searching the rows of the
 * KvMasterDrama table. A row names its owner by eventType and eventId together, and its moment by
 * type; the two Convert methods turn the enums into those words. The single-quest lookup does the
 * matching, and the story player's input and the marathon and cycle lists are built on it. Nothing
 * is cached, so every lookup runs through the table again.
 */
namespace Troupe.Client;

/// <content>The stories that belong to quests, events and idols.</content>
public static partial class KvDef
{
    /// <summary>
    /// Stands for "not found". It is the default result of the lookups and what
    /// TryCreateCharagekiParamByQuestId tests for, so it must never equal a real story's key.
    /// </summary>
    private const int c_NO_DRAMA = -1;

    /// <summary>
    /// Fetched on every use, so a lookup after the master data has been replaced does not see old
    /// rows.
    /// </summary>
    private static IEnumerable<KvMasterDrama> Dramas => KvMasterManager.GetMasterData<KvMasterDrama>().Values;

    /// <summary>The database's word for what a story belongs to.</summary>
    public static string ConvertCharagekiEventTypeToString(eCHARAGEKI_EVENT eEvent) => eEvent switch
    {
        eCHARAGEKI_EVENT.MAIN_QUEST => "Main::Quest",
        eCHARAGEKI_EVENT.MARATHON_QUEST => "Marathon::Quest",
        eCHARAGEKI_EVENT.CYCLE_QUEST => "Cycle::Quest",
        eCHARAGEKI_EVENT.CHARACTER_TRUST => "Character::Trust::Event::Drama",
        eCHARAGEKI_EVENT.LOGIN_EVENT => "LoginDramaEvent",
        eCHARAGEKI_EVENT.ITEM_EVENT => "ItemDramaEvent",
        _ => "",
    };

    /// <summary>The database's word for when a story plays.</summary>
    public static string ConvertCharagekiTypeToString(eCHARAGEKI eType) => eType switch
    {
        eCHARAGEKI.MAIN_QUEST_BEFORE => "Drama::Main::Quest::Before",
        eCHARAGEKI.MAIN_QUEST_AFTER => "Drama::Main::Quest::After",
        eCHARAGEKI.MARATHON_QUEST_BEFORE => "Drama::Marathon::Quest::Before",
        eCHARAGEKI.MARATHON_QUEST_AFTER => "Drama::Marathon::Quest::After",
        eCHARAGEKI.CYCLE_QUEST_BEFORE => "Drama::Cycle::Quest::Before",
        eCHARAGEKI.CYCLE_QUEST_AFTER => "Drama::Cycle::Quest::After",
        eCHARAGEKI.LOGIN_EVENT => "Drama::LoginEvent",
        eCHARAGEKI.ITEM_EVENT => "Drama::ItemEvent",
        eCHARAGEKI.NORMAL_DRAMA => "Drama::NormalEvent",
        _ => "",
    };

    /// <summary>
    /// Owner kind, owner id and moment must all match; the first such row wins, and without one the
    /// caller gets defaultId. For quest 12 and MAIN_QUEST_BEFORE the row needs eventId 12,
    /// eventType Main::Quest and type Drama::Main::Quest::Before.
    /// </summary>
    public static int FindDramaIdByQuestId(eCHARAGEKI_EVENT eEvent, eCHARAGEKI eType, int questId, int defaultId = c_NO_DRAMA)
    {
        string eventType = ConvertCharagekiEventTypeToString(eEvent), type = ConvertCharagekiTypeToString(eType);
        var drama = Dramas.FirstOrDefault(x => x.eventId == questId && x.eventType == eventType && x.type == type);
        return (int)(drama?.keyId ?? defaultId);
    }

    /// <summary>As above, of the kind of quest that the story's type names; of a main quest for any other.</summary>
    public static int FindDramaIdByQuestId(eCHARAGEKI eType, int questId, int defaultId = c_NO_DRAMA) =>
        FindDramaIdByQuestId(eType switch
        {
            eCHARAGEKI.MARATHON_QUEST_BEFORE or eCHARAGEKI.MARATHON_QUEST_AFTER => eCHARAGEKI_EVENT.MARATHON_QUEST,
            eCHARAGEKI.CYCLE_QUEST_BEFORE or eCHARAGEKI.CYCLE_QUEST_AFTER => eCHARAGEKI_EVENT.CYCLE_QUEST,
            _ => eCHARAGEKI_EVENT.MAIN_QUEST,
        }, eType, questId, defaultId);

    /// <summary>
    /// Looks at no story type, so a quest with only an "after" story also gives true. A lookup for
    /// its "before" story can still find nothing.
    /// </summary>
    public static bool CheckIfQuestHasDrama(int questId, eCHARAGEKI_EVENT eEvent)
    {
        string eventType = ConvertCharagekiEventTypeToString(eEvent);
        return Dramas.Any(x => x.eventId == questId && x.eventType == eventType);
    }

    /// <summary>The story player's input for a quest's story; false when it has none.</summary>
    public static bool TryCreateCharagekiParamByQuestId(eCHARAGEKI eType, int questId, out KvCharagekiInputParam? pParam)
    {
        int dramaId = FindDramaIdByQuestId(eType, questId);
        // A miss leaves pParam null, and the result below is taken from that, so true always comes
        // with a usable input.
        pParam = dramaId == c_NO_DRAMA ? null : new KvCharagekiInputParam
        {
            charagekiType = KvScreenCharageki.eCHARAGEKITYPE.DRAMA_ID,
            characterId = -1,
            dramaId = dramaId,
            nextScreen = KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT,
            hasVoice = KvMasterManager.GetMasterData<KvMasterDrama>()[dramaId].HasVoice(),
            checkIsNew = true,
        };
        return pParam is not null;
    }

    /// <summary>The stories that an idol's trust opens.</summary>
    public static Dictionary<int, KvMasterDrama> FindDramaByCharacterId(int characterId)
    {
        // A story refers to the trust event and not to the idol, so the idol's events are
        // collected first, as a set for quick tests.
        var events = KvMasterManager.GetMasterData<KvMasterCharacterTrustEvent>().Values
            .Where(x => x.characterId == characterId).Select(x => (int)x.keyId).ToHashSet();
        string eventType = ConvertCharagekiEventTypeToString(eCHARAGEKI_EVENT.CHARACTER_TRUST);
        // The event type has to be tested as well, because ids are only meaningful within one
        // kind: a main quest may share its number with a trust event. An idol without stories
        // gives an empty dictionary; two rows with one key would throw.
        return Dramas.Where(x => x.eventType == eventType && events.Contains(x.eventId)).ToDictionary(x => (int)x.keyId);
    }

    public static List<int> FindDramaIdsByMarathonId(int marathonId) => FindDramaIds(
        KvMasterManager.GetMasterData<KvMasterMarathonQuest>().Values.Where(x => x.marathonId == marathonId),
        eCHARAGEKI_EVENT.MARATHON_QUEST, eCHARAGEKI.MARATHON_QUEST_BEFORE, eCHARAGEKI.MARATHON_QUEST_AFTER);

    public static List<int> FindDramaIdsByCycleId(int cycleId) => FindDramaIds(
        KvMasterManager.GetMasterData<KvMasterCycleQuest>().Values.Where(x => x.cycleId == cycleId),
        eCHARAGEKI_EVENT.CYCLE_QUEST, eCHARAGEKI.CYCLE_QUEST_BEFORE, eCHARAGEKI.CYCLE_QUEST_AFTER);

    /// <summary>
    /// Goes quest by quest in table order, and within a quest in the order of eTypes: quests 3 and
    /// 4 give 3 before, 3 after, 4 before, 4 after. Missing stories come back as -1 and are
    /// dropped, so the list may be shorter than two per quest. Each pair searches the story table
    /// again: 50 quests with two types make 100 searches.
    /// </summary>
    private static List<int> FindDramaIds(IEnumerable<KvMasterData> pQuests, eCHARAGEKI_EVENT eEvent, params eCHARAGEKI[] eTypes) =>
    [
        .. from quest in pQuests
        from type in eTypes
        let id = FindDramaIdByQuestId(eEvent, type, (int)quest.keyId)
        where id > 0
        select id,
    ];
}
