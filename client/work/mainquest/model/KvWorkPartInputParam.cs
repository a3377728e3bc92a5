/*
 * Holds the deck, quest type and ids that start a run, and derives the rest from them on demand.
 * Create fills it from a quest info; Validate then tells whether the ids form a whole quest and
 * the deck can be found. Lookups of quest, motivation and works go through KvWorkPartQuestInfo and
 * the quest type, and CreateStartRequest turns the same values into the server's request.
 */
namespace Troupe.Client;

/// <summary>What a run is started with.</summary>
public class KvWorkPartInputParam
{
    public ulong deckId;
    /// <summary>The story before the first week; a run that is read back has none.</summary>
    [NonSerialized] public KvCharagekiInputParam? charagekiParam;
    /// <summary>The missions that were cleared before the run.</summary>
    public List<int> clearedMissionIdsCondition = [];
    public KvDef.eQUEST_TYPE questType;
    public int eventId = -1, questId = -1;

    /// <summary>
    /// Kept from the first successful lookup, so set questType and questId before it; later changes
    /// to them do not reach this field. A failed lookup leaves null and is tried again.
    /// </summary>
    private KvMasterQuest? mbrMstQuest;

    public static KvWorkPartInputParam Create(KvWorkPartQuestInfo pQuestInfo, ulong uDeckId)
    {
        var param = new KvWorkPartInputParam
        {
            deckId = uDeckId, questType = pQuestInfo.GetQuestType(), questId = pQuestInfo.GetQuestId(), eventId = pQuestInfo.GetEventId(),
        };
        if (KvDef.TryCreateCharagekiParamByQuestId(param.questType.GetCharagekiTypeBefore(), param.questId, out param.charagekiParam))
        {
            param.charagekiParam!.nextScreen = KvScreenDef.eSCREENPATHTYPE.WORK;
            param.charagekiParam.checkIsNew = false;
        }
        return param;
    }

    /// <summary>It names a quest, and a deck that the player has.</summary>
    public bool Validate() => MakeQuestInfo().Validate() && FindUserDeckIndex() >= 0;

    /// <summary>
    /// The deck must match too. With null the first comparison is already false, so pOther is not
    /// dereferenced after it.
    /// </summary>
    public bool IsSameQuest(KvWorkPartInputParam? pOther) => pOther?.deckId == deckId && MakeQuestInfo().IsSame(pOther.MakeQuestInfo());

    /// <summary>
    /// Ids that do not suit the type come back as the shared invalid info, whose quest id of -1
    /// makes Validate fail.
    /// </summary>
    public KvWorkPartQuestInfo MakeQuestInfo() => KvWorkPartQuestInfo.CreateQuestInfo(questType, eventId, questId);

    /// <summary>A copy.</summary>
    public KvUserDeck? FindUserDeck() => Array.Find(questType.GetUserDecks(), deck => deck.id == deckId);

    public int FindUserDeckIndex() => Array.FindIndex(questType.GetUserDecks(), deck => deck.id == deckId);

    public KvMasterQuest? FindMastereQuest() => mbrMstQuest ??= MakeQuestInfo().FindMasterQuest();

    public KvMasterQuestMotivaion? FindMasterQuestMotivation() =>
        FindMastereQuest() is { } quest ? questType.FindMasterQuestMotivation(quest.motivationId) : null;

    /// <summary>The quest's works in the order by which plans and logs count them.</summary>
    public KvMasterQuestWork[] MakeWorks() =>
        [.. questType.GetMasterQuestWorks().Where(work => work.workGroupId == FindMastereQuest()?.workGroupId).OrderBy(x => x.workType)];

    public bool IsNormal() => questType.IsNormal();

    public bool IsMarathon() => questType.IsMarathon();

    public bool IsEvent() => questType.IsEvent();

    public KvRequestWorkStart CreateStartRequest()
    {
        // Outside events the request carries 0, not the -1 that this class uses.
        var request = new KvRequestWorkStart { eventId = IsEvent() ? eventId : 0, questId = questId, deckId = deckId };
        // The tutorial goes first: a normal quest played in it sends its status and sets no
        // coefficient.
        if (KvTutorialManager.IsInTutorial()) request.status = (int)KvTutorialManager.eTUTORIAL.PRODUCE_TOP;
        else if (IsNormal()) request.questCoefficientId = KvAPICacheData.GetQuestCoefficientsCache().GetCurrentCoefficientId();
        return request;
    }

    public KvRequestWorkConfirm CreateConfirmRequest() => MakeQuestInfo().CreateConfirmRequest();
}
