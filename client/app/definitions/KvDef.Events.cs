/*
 * Tells whether a marathon is running or still open, and finds the cards, costumes, lesson cells
 * and conditions that belong to events and special lessons. The running times come from the
 * marathon data cached from the server, while the rest is searched in the master tables. A
 * featured card is reached in two steps: level set, level and stage type give a card number, and
 * marathon id and number give the card row, from which the costume follows. Nothing is stored
 * here, so the tables and the cache must be loaded before a call.
 */
namespace Troupe.Client;

/// <content>Events, their featured cards, and special lessons.</content>
public static partial class KvDef
{
    /// <summary>MARATHON for a word that it does not know.</summary>
    public static eEVENT_TYPE ConvertEventTypeFromString(string? eventType) => eventType switch
    {
        EventTypeBirthdaySugoroku => eEVENT_TYPE.BIRTHDAY_SUGOROKU,
        EventTypeMarathonDramaOnStage => eEVENT_TYPE.MARATHON_DRAMA_ON_STAGE,
        _ => eEVENT_TYPE.MARATHON,
    };

    /// <summary>The marathon can be opened: it is being held, or its results are shown.</summary>
    public static bool CheckAccessibleMarathonEvent(int sMarathonsId) => IsMarathonBefore(sMarathonsId, x => x.openCloseEndAt);

    /// <summary>The marathon is being held.</summary>
    public static bool CheckHoldingMarathonEvent(int sMarathonId) => IsMarathonBefore(sMarathonId, x => x.endAt);

    /// <summary>
    /// The start counts as inside and the end as outside: with startAt 100 and an end of 200, times
    /// 100 to 199 pass and 200 does not. A marathon missing from the cache gives false. The caller
    /// picks the end, which is the only difference between holding and accessible.
    /// </summary>
    private static bool IsMarathonBefore(int id, Func<KvResponseMarathonData, long> end)
    {
        long now = GetCurrentClientTime();
        var marathon = KvAPICacheData.GetMarathonCache().SearchMarathonData(id);
        return marathon is not null && marathon.startAt <= now && now < end(marathon);
    }

    /// <summary>
    /// Null when the table has no such pair; of several matching rows the first one wins.
    /// </summary>
    public static KvMasterMarathonFocusCard? GetMarathonFocusCard(int marathonId, int number) =>
        KvMasterManager.GetMasterData<KvMasterMarathonFocusCard>().Values
            .FirstOrDefault(x => x.marathonId == marathonId && x.number == number);

    /// <summary>The featured card of a stage at a level, which must be in the table.</summary>
    public static KvMasterMarathonFocusCard? GetMarathonFocusCard(int marathonId, int levelSetId, int marathonLevel,
        eEVENT_STAGE_TYPE eStageType) =>
        GetMarathonFocusCard(marathonId, GetFocusCardNumber(levelSetId, marathonLevel, eStageType));

    /// <summary>
    /// Both ends of a level range belong to it, so with rows for 1 to 10 and 11 to 20, level 10
    /// takes the first row and 11 the second. First throws when no row fits.
    /// </summary>
    private static int GetFocusCardNumber(int levelSetId, int marathonLevel, eEVENT_STAGE_TYPE eStageType) =>
        KvMasterManager.GetMasterData<KvMasterMarathonFocusCardLevel>().Values.First(x => x.setId == levelSetId
            && x.startLevel <= marathonLevel && marathonLevel <= x.endLevel && x.targetType == (int)eStageType).focusCardNumber;

    /// <summary>The costume in which a featured card is shown.</summary>
    public static KvMasterCardCostume? GetMarathonFocusCardCostume(KvMasterEventFocusCard pFocusCard) =>
        GetCardCostumeFromMasterCard(GetMasterCardByCardID(pFocusCard.cardId), pFocusCard.GetChengeState());

    /// <summary>
    /// The featured card must exist, because its card id is read at once; only the costume may be
    /// missing, which gives null.
    /// </summary>
    public static KvMasterCardCostume? GetMarathonFocusCardCostume(int marathonId, int number) =>
        GetMarathonFocusCardCostume(GetMarathonFocusCard(marathonId, number)!);

    public static KvMasterCardCostume? GetMarathonLevelFocusCardCostume(int marathonId, int levelSetId, int marathonLevel,
        eEVENT_STAGE_TYPE eStageType) =>
        GetMarathonFocusCardCostume(marathonId, GetFocusCardNumber(levelSetId, marathonLevel, eStageType));

    /// <summary>
    /// Keyed by the cell's own keyId, not by its position in the lesson. A lesson without cells
    /// gives an empty dictionary.
    /// </summary>
    public static Dictionary<int, KvMasterSpLessonCells> GetSpLessonCellDictBySpLessonId(int spLessonId) =>
        KvMasterManager.GetMasterData<KvMasterSpLessonCells>().Values
            .Where(x => x.spLessonId == spLessonId).ToDictionary(x => (int)x.keyId);

    /// <summary>
    /// Goes through the relation table that joins sets to conditions, and keeps its order. A
    /// relation whose condition is not in the table is skipped, so the list can be shorter than the
    /// set, or empty.
    /// </summary>
    public static List<KvMasterSpLessonCellCond> FindCellConditionsList(int conditionSetId)
    {
        var conditions = KvMasterManager.GetMasterData<KvMasterSpLessonCellCond>();
        return
        [
            .. from relation in KvMasterManager.GetMasterData<KvMasterSpLessonCellCondSetRelations>().Values
            where relation.conditionSetId == conditionSetId && conditions.ContainsKey(relation.conditionId)
            select conditions[relation.conditionId],
        ];
    }
}
