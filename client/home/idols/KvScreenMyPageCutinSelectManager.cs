namespace Troupe.Client;

/// <summary>
/// Decides what the idols of the home deck say during one visit: who is shown first, and which of them, one at most, has a talk with
/// others of the deck. All others say a single line.
/// </summary>
/// <param name="myDeskCards">The deck without its empty places.</param>
public partial class KvScreenMyPageCutinSelectManager(List<KvUserCard> myDeskCards)
{
    public enum eWORD_TYPE { WORD_TALK, WORD_SINGLE }

    /// <summary>Whether a talk belongs to an idol or to one of her cards.</summary>
    public enum eTALK_TYPE { CHARACTER, CARD }

    private const int c_MAX_CUTIN_NUM = 2, c_CENTER_INDEX = 2;

    /// <summary>The place in the deck of the idol who was shown first; -1 before any was.</summary>
    [OfPlayer] public static int s_PREV_FIRST_VIEW_CARD_INDEX = -1;

    private bool isDecidedTalk;

    private static IEnumerable<KvMasterWords> MyDeskWords =>
        KvMasterManager.GetMasterData<KvMasterWords>().Values.Where(word => word.EqualsScene(KvMasterWords.eSCENE.MY_DESK));

    /// <summary>A group for each card, in the deck's order. The idol who is shown first has the first chance of the talk.</summary>
    public List<KvScreenMyPageCutinGroup> CreateCutinDataList()
    {
        var groups = new KvScreenMyPageCutinGroup[myDeskCards.Count];
        SelectFirstViewIndex();
        for (int i = 0; i < groups.Length; i++)
        {
            int place = (s_PREV_FIRST_VIEW_CARD_INDEX + i) % groups.Length;
            groups[place] = isDecidedTalk ? CreateSingleTalk(myDeskCards[place]) : CreateCutin(myDeskCards[place]);
        }
        return [.. groups];
    }

    /// <summary>For the tutorial: the idol in the middle is shown first, and nobody has a talk.</summary>
    public List<KvScreenMyPageCutinGroup> CreateCutinDataListFixedCenter()
    {
        s_PREV_FIRST_VIEW_CARD_INDEX = Math.Min(c_CENTER_INDEX, myDeskCards.Count - 1);
        return myDeskCards.ConvertAll(CreateSingleTalk);
    }

    /// <summary>Another idol than the last time, where there is another.</summary>
    private void SelectFirstViewIndex()
    {
        List<int> places = [.. Enumerable.Range(0, myDeskCards.Count)];
        if (places.Count > 1) places.Remove(s_PREV_FIRST_VIEW_CARD_INDEX);
        s_PREV_FIRST_VIEW_CARD_INDEX = places.Count == 0 ? -1 : places[Loop.Random.Next(places.Count)];
    }

    private KvScreenMyPageCutinGroup CreateCutin(KvUserCard card)
    {
        if (CalcWordType() == eWORD_TYPE.WORD_SINGLE) return CreateSingleTalk(card);
        var ofCard = CalcTalkType() == eTALK_TYPE.CARD ? CalcTalk(card, eTALK_TYPE.CARD) : null;
        return ofCard ?? CalcTalk(card, eTALK_TYPE.CHARACTER) ?? CreateSingleTalk(card);
    }

    private static eWORD_TYPE CalcWordType() => (eWORD_TYPE)DrawByConsts("talks_weight", "speaks_weight");

    private static eTALK_TYPE CalcTalkType() => (eTALK_TYPE)DrawByConsts("talks_characters_weight", "talks_cards_weight");

    /// <summary>Draws one of the talks in which she has a line and whose other speakers are in the deck; null when there is none.</summary>
    public KvScreenMyPageCutinGroup? CalcTalk(KvUserCard card, eTALK_TYPE eTalkType)
    {
        var target = eTalkType == eTALK_TYPE.CARD ? KvMasterWords.eTARGET_TYPE.CARD : KvMasterWords.eTARGET_TYPE.CHARACTER;
        var hers =
            MyDeskWords.Where(word => word.EqualsTargetType(target) && IsWordOf(card, word)).Select(word => (int)word.keyId).ToHashSet();
        var talks = KvMasterManager.GetMasterData<KvMasterTalks>().Values.Where(talk => IsValidNow(talk.startAt, talk.endAt)
            && hers.Overlaps([talk.word1Id, talk.word2Id, talk.word3Id])
            && talk.GetCharacterWordList().TrueForAll(word => word is null || myDeskCards.Exists(other => IsWordOf(other, word))));
        if (Draw([.. talks], talk => talk.weight) is not { } drawn) return null;
        isDecidedTalk = true;
        return GetTalkCutinGroup(card, drawn);
    }

    /// <summary>She has one bubble: of two lines of hers the later one is said.</summary>
    private KvScreenMyPageCutinGroup GetTalkCutinGroup(KvUserCard card, KvMasterTalks talk)
    {
        var cuts = talk.GetCharacterWordList().OfType<KvMasterWords>()
            .Select((word, order) => new KvScreenMyPageCutinData(FindCard(word, card), word, order)).ToList();
        return new(cuts.Last(cut => cut.cardData == card))
        {
            wordType = eWORD_TYPE.WORD_TALK,
            subCutData = [.. cuts.Where(cut => cut.cardData != card).Take(c_MAX_CUTIN_NUM)],
        };
    }

    /// <summary>The card that says a line: the main one if it can, else any of the deck that can.</summary>
    private KvUserCard FindCard(KvMasterWords word, KvUserCard mainCard)
    {
        if (IsWordOf(mainCard, word)) return mainCard;
        var speakers = myDeskCards.FindAll(card => IsWordOf(card, word));
        return speakers[Loop.Random.Next(speakers.Count)];
    }

    private static bool IsWordOf(KvUserCard card, KvMasterWords word) =>
        word.EqualsTargetType(KvMasterWords.eTARGET_TYPE.CARD) ? word.targetId == card.cardId
        : word.EqualsTargetType(KvMasterWords.eTARGET_TYPE.CHARACTER) && word.targetId == card.GetMasterCard().characterId;

    private static bool IsValidNow(long startAt, long endAt) =>
        startAt <= KvAPIManager.GetServerTime() && KvAPIManager.GetServerTime() < endAt;

    /// <summary>The place of one of the constants, which are percentages; the first has what they leave over.</summary>
    private static int DrawByConsts(params string[] keys)
    {
        int rest = Loop.Random.Next(100);
        return Math.Max(0, Array.FindIndex(keys, key =>
            (rest -= KvMasterManager.GetMasterDataConst().GetValueOrDefault(key)?.GetValueToInt() ?? 0) < 0));
    }

    /// <summary>One by its weight; the last where none has any.</summary>
    private static T? Draw<T>(List<T> candidates, Func<T, int> weightOf) where T : class
    {
        int rest = Loop.Random.Next(Math.Max(0, candidates.Sum(weightOf)));
        return candidates.Find(candidate => (rest -= weightOf(candidate)) < 0) ?? candidates.LastOrDefault();
    }
}
