namespace Troupe.Client;

/// <content>What the result screens count up.</content>
public static partial class KvDef
{
    private const int c_DECK_SIZE = 5;

    /// <summary>
    /// The counters from the player's present state to the answer's. Make them before the answer is taken over; the deck
    /// holds five cards. One that the answer lacks, or whose idol it lacks, stays as it is.
    /// </summary>
    public static KvRhythmResultExpParams? CreateExpParams(KvResponseLiveEnding? pResponse, KvUserDeck pDeck)
    {
        if (pResponse is null) return null;
        var common = KvUserData.GetUserDataCommon();
        var result = new KvRhythmResultExpParams
        {
            pProducerExpCounter = new(common.Exp.Value, pResponse.user.exp, 1),
            pProducerPointCounter = CountUp(common.ProducePoint.Value, pResponse.user.producePoint),
        };
        for (int i = 0; i < c_DECK_SIZE; i++)
        {
            var card = pDeck.GetCard(i);
            var master = card.GetMasterCard();
            var newCard = pResponse.user.cards.Find(x => x.cardId == card.cardId);
            var level = new KvLvAndExp<KvMasterCardLevel>(card.exp, master.rarity, card.CalculateMaxLevel(), master.categoryId);
            result.pIdolExpCounterList.Add(new(level, newCard?.exp ?? card.exp, 1));
            var idol = card.GetUserCharacter()!;
            var newIdol = pResponse.user.characters.Find(x => x.characterId == idol.characterId);
            result.pIdolFansCounterList.Add(CountUp(idol.fansCount, newIdol?.fansCount ?? idol.fansCount));
        }
        return result;
    }

    private static KvFromToValue CountUp(int from, int to)
    {
        var counter = new KvFromToValue { sFrom = from, sNow = from, sTo = to };
        counter.Reset();
        return counter;
    }

    /// <summary>The idols' motivation after work by card id: from the answer, else from the work saved on this machine.</summary>
    public static Dictionary<int, float> MakeMotivationDict(KvResponseWorkEnd? pResponse)
    {
        if (pResponse is null)
        {
            return KvScreenWorkGroup.LoadIdolModelsByLocal()!
                .ToDictionary(x => x.GetUserCard().cardId, x => (float)x.GetMotivation().Get(true));
        }
        return (
            from card in KvScreenWorkGroup.LoadInputParamByLocal()!.FindUserDeck()!.GetCards()
            where !card.IsNotSet()
            let idol = pResponse.characters.Find(x => x.id == card.GetMasterCard().characterId)
            where idol is not null
            select (card.cardId, (float)idol.motivation)).ToDictionary();
    }
}
