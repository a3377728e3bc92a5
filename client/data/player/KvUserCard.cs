namespace Troupe.Client;

/// <summary>
/// A card that somebody owns, or one built from its master card for a preview. The empty card (<see cref="IsNotSet"/>) has
/// no master card, and nothing else can be asked of it.
/// </summary>
public partial class KvUserCard
{
    public ulong id;
    public uint userId;
    public int cardId, exp, level, limitBreakingsCount;

    /// <summary>The card shows its changed form.</summary>
    public bool isChanged;

    public bool hasSpPerformance;
    public KvUserCardCostume currentCostume = new();
    public long createdAt;
    public KvUserCardSpLesson spLesson = new();

    /// <summary>Filled by <see cref="RequestCardDetail"/>.</summary>
    public List<KvUserCardCostume> costumes = [];

    /// <summary>Filled by <see cref="RequestCardDetail"/> and by limit breaks.</summary>
    public List<KvUserLimitBreakingLogs> limitBreakingLogs = [];

    public int defaultCharacterLiveCostumeId;

    private List<KvMasterSpLessonMenus> mbrCacheSpLessonMenuList = [];
    private KvMasterCard? mbrCacheMasterCard;
    private KvUserCharacter? mbrCacheUserCharacter;

    public KvUserCard() { }

    /// <summary>A card of the given master card; the empty one for an id that no master card has.</summary>
    public KvUserCard(int pMasterCardId)
    {
        if (pMasterCardId >= 1 && KvMasterManager.GetMasterData<KvMasterCard>().TryGetValue(pMasterCardId, out mbrCacheMasterCard))
            cardId = pMasterCardId;
    }

    public KvUserCard(int pMasterCardId, int pCostumeId, int sLimitBreakingCount, bool bIsChanged) : this(pMasterCardId)
    {
        if (IsNotSet()) return;
        currentCostume.cardCostumeId = pCostumeId;
        limitBreakingsCount = sLimitBreakingCount;
        isChanged = bIsChanged;
    }

    /// <param name="pResponseCharacter">The idol of another player's card.</param>
    public KvUserCard(KvResponseCard pResponseCard, KvResponseCharacter? pResponseCharacter) : this(pResponseCard.cardId)
    {
        id = pResponseCard.id;
        userId = pResponseCard.userId;
        exp = pResponseCard.exp;
        level = pResponseCard.level;
        limitBreakingsCount = pResponseCard.limitBreakingsCount;
        createdAt = pResponseCard.createdAt;
        UpdateSpLessonData(pResponseCard);
        if (pResponseCharacter is not null) mbrCacheUserCharacter = new KvUserCharacter(pResponseCharacter);
    }

    public bool IsNotSet() => cardId == 0;

    public KvMasterCard GetMasterCard() => mbrCacheMasterCard!;

    /// <summary>
    /// The idol that came with another player's card, else the player's own. She is looked up each time, since the idols
    /// are fetched after the cards and decks, and replace those of before.
    /// </summary>
    public KvUserCharacter? GetUserCharacter() => mbrCacheUserCharacter ??
        KvServiceLocator.GetOrCreateInstance().pUserDataService.GetUserCharacter(GetMasterCard().characterId);

    /// <summary>A copy without the owned costumes and the history.</summary>
    public KvUserCard Clone()
    {
        var copy = new KvUserCard { id = id, userId = userId, spLesson = Copy(spLesson) };
        copy.ReplaceCard(this);
        return copy;
    }

    /// <summary>Makes this another card in place; the player's id of it and its lessons stay.</summary>
    public void ReplaceCard(KvUserCard pSrc)
    {
        cardId = pSrc.cardId;
        exp = pSrc.exp;
        level = pSrc.level;
        limitBreakingsCount = pSrc.limitBreakingsCount;
        isChanged = pSrc.isChanged;
        hasSpPerformance = pSrc.hasSpPerformance;
        createdAt = pSrc.createdAt;
        defaultCharacterLiveCostumeId = pSrc.defaultCharacterLiveCostumeId;
        currentCostume.id = pSrc.currentCostume.id;
        currentCostume.cardCostumeId = pSrc.currentCostume.cardCostumeId;
        mbrCacheMasterCard = pSrc.mbrCacheMasterCard;
        mbrCacheSpLessonMenuList = [];
    }

    private static KvUserCardSpLesson Copy(KvUserCardSpLesson source) => new()
    {
        vocalLessonsCount = source.vocalLessonsCount, danceLessonsCount = source.danceLessonsCount,
        visualLessonsCount = source.visualLessonsCount, completedAt = source.completedAt,
    };

    /// <summary>Takes over what a special lesson changes.</summary>
    public void UpdateSpLessonData(KvResponseCard pSpLessonResult)
    {
        var lesson = pSpLessonResult.spLesson;
        spLesson.vocalLessonsCount = lesson.vocalLessonsCount;
        spLesson.danceLessonsCount = lesson.danceLessonsCount;
        spLesson.visualLessonsCount = lesson.visualLessonsCount;
        spLesson.completedAt = lesson.completedAt;
        SetCurrentCostume(pSpLessonResult);
        defaultCharacterLiveCostumeId = pSpLessonResult.defaultCharacterLiveCostume.characterLiveCostumeId;
        isChanged = pSpLessonResult.isChanged;
        hasSpPerformance = pSpLessonResult.hasSpPerformance;
    }

    private void SetCurrentCostume(KvResponseCard card)
    {
        currentCostume.id = card.currentCostume.id;
        currentCostume.cardCostumeId = card.currentCostume.cardCostumeId;
    }

    // ---- the server --------------------------------------------------------------------------------------

    /// <summary>Fetches the owned costumes and the history of limit breaks.</summary>
    public void RequestCardDetail(Action? pReqEnd) => KvAPIManager.ReqAPI<KvResponseCardDetail>(KvAPIDef.eAPITYPE.GET_CARD, response =>
    {
        costumes = [.. response.card.costumes.Select(x => new KvUserCardCostume { id = x.id, cardCostumeId = x.cardCostumeId })];
        limitBreakingLogs = [.. response.card.limitBreakingLogs.Select(x => new KvUserLimitBreakingLogs(x))];
        pReqEnd?.Invoke();
    }, new KvRequestCardDetail { userId = KvDef.GetUserID(), userCardId = id });

    /// <summary>Saves the costume that the caller has put into <see cref="currentCostume"/>.</summary>
    public void RequestChangeCurrentCostume(Action? pReqEnd) =>
        KvAPIManager.ReqAPI<KvResponseCardDetail>(KvAPIDef.eAPITYPE.CHANGE_COSTUME, response =>
        {
            SetCurrentCostume(response.card);
            pReqEnd?.Invoke();
        }, new KvRequestChangeCostume { userId = KvDef.GetUserID(), userCardId = id, costumeId = currentCostume.id });

    /// <summary>Nothing is saved; the callback runs one frame later.</summary>
    public void RequestChangeCurrentLiveCostume(Action? pReqEnd)
    {
        if (pReqEnd is not null) KvServiceLocator.GetOrCreateInstance().pWaitService.WaitFrame(1, pReqEnd);
    }
}
