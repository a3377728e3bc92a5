/*
 * Ranks the player among the producers by points and serves cuts of that one list: the top, her
 * neighbourhood, the borders and her friends. Places works the list out anew for each request, and
 * Show builds entries only for the places that a cut keeps. Collect goes another way: it walks
 * through the player's stored progress, takes her rank from Rivals and sends what it earns.
 * Marathons calls it too, before a new round replaces the old progress.
 */
using Troupe.Client;
using Troupe.World;
using Troupe.World.Events;

namespace Troupe.Server;

/// <summary>An event's four rankings, and what a rank earns. Only those with points are ranked.</summary>
internal sealed class Rankings(GameData data, Marathons marathons, Producers producers, Levels levels)
{
    private const int TopRanks = 30, Neighbours = 10;

    /// <param name="Rival">Null for the player.</param>
    private readonly record struct Place(Producer? Rival, int Points, int Rank);

    [Serves(MARATHON_RANKING_TOP)]
    public KvResponseEventRanking Top(Visit visit, KvRequestEventRanking request) => Show(visit, Places(visit, request).Take(TopRanks));

    [Serves(MARATHON_RANKING_MYSELF)]
    public KvResponseEventRanking AroundPlayer(Visit visit, KvRequestEventRanking request)
    {
        var places = Places(visit, request);
        // Place is a struct, so if she has no points and thus no place, Find gives the default
        // with rank 0, and the test of own leaves the list empty. At rank 4 she sees ranks 1 to
        // 14.
        int own = places.Find(place => place.Rival is null).Rank;
        return Show(visit, places.Where(place => own > 0 && Math.Abs(place.Rank - own) <= Neighbours));
    }

    /// <summary>The last who gets each range's reward.</summary>
    [Serves(MARATHON_RANKING_BORDER)]
    public KvResponseEventRanking Borders(Visit visit, KvRequestEventRanking request) => Show(visit,
        Places(visit, request).Where(place => RangesOf(request.marathonId).Any(range => range.endValue == place.Rank)));

    /// <summary>The friends in the event and the player among them; nobody where no friend takes part.</summary>
    [Serves(MARATHON_RANKING_FRIEND)]
    public KvResponseEventRanking Friends(Visit visit, KvRequestEventRanking request)
    {
        // The places keep their rank among all, so three friends may stand at 3, 17 and 40.
        var places = Places(visit, request).FindAll(place => place.Rival is null || visit.Player.Friends.Contains(place.Rival.Id));
        return Show(visit, places.Exists(place => place.Rival is not null) ? places : []);
    }

    /// <summary>Sends the reward of every rank that is final, once, however long ago the event was.</summary>
    [Serves(MARATHON_RANKING_REWARD_COLLECT)]
    public KvResponseEventRankingRewardCollect Collect(Visit visit)
    {
        var answer = new KvResponseEventRankingRewardCollect();
        foreach (var progress in visit.Player.Events.Values.Where(progress => !progress.HasRankingReward))
        {
            // The event is found by the stored round, because Marathons.Find knows only the
            // current event and the one before.
            var holding = Holding.Of(Calendar.Events[progress.Round]);
            // Left unmarked until the points are counted, so that a later call can still pay.
            if (visit.Now < holding.CountedAt) continue;
            // Marked even if the rank turns out to earn nothing; such an event is not looked at
            // again.
            progress.HasRankingReward = true;
            int rank = Rivals.RankOf(progress.Points, holding, visit.Now);
            var range = RangesOf(holding.Id).FirstOrDefault(row => row.startValue <= rank && rank <= row.endValue);
            // If no range holds the rank, the key is null and matches no row, so nothing is sent.
            foreach (var won in data.Rows<KvMasterMarathonRankingRangesRewards>().Where(row => row.rangeId == range?.keyId))
            {
                // A medal carries the rank itself in place of a level.
                int level = won.itemType == "Medal" ? rank : won.level;
                visit.Player.Send(won.itemType, won.itemId, won.quantity, $"「{holding.Event.Title}」{rank}位の報酬です。", visit.Now, level);
                answer.rewards.Add(new() { itemType = won.itemType, itemId = won.itemId, quantity = won.quantity, level = level });
            }
        }
        return answer;
    }

    private IEnumerable<KvMasterMarathonRankingRanges> RangesOf(int id) =>
        data.Rows<KvMasterMarathonRankingRanges>().Where(row => row.marathonId == id);

    private List<Place> Places(Visit visit, KvRequestEventRanking request)
    {
        var holding = marathons.Find(visit, request.marathonId);
        // She is put in first and the sort is stable, so she stands before rivals with equal
        // points, in agreement with Rivals.RankOf. With 500 points against 700 and 500 she is
        // second, and the equal rival is third.
        return
        [
            .. Producers.All.Select(rival => new Place(rival, Rivals.PointsOf(rival, holding, visit.Now), 0))
                .Prepend(new(null, Marathons.Entered(visit.Player, holding)?.Points ?? 0, 0))
                .Where(place => place.Points > 0).OrderByDescending(place => place.Points)
                .Select((place, i) => place with { Rank = i + 1 }),
        ];
    }

    private KvResponseEventRanking Show(Visit visit, IEnumerable<Place> places) => new()
    {
        rankers = [.. places.Select(place =>
        {
            var ranker = place.Rival is { } rival ? Show(visit, rival) : Show(visit.Player);
            ranker.competition = new() { totalPoint = place.Points, ranking = place.Rank };
            return ranker;
        })],
    };

    private KvResponseEventRanker Show(Visit visit, Producer rival)
    {
        var detail = producers.Detail(visit, rival);
        return new()
        {
            id = (int)rival.Id, name = rival.Name, level = detail.level, card = detail.deckFriend.GetCenterCard() ?? new(),
            configuredMedals = Medals.WornBy(rival, visit.Now),
        };
    }

    private KvResponseEventRanker Show(Player player)
    {
        // The middle slot of the first event deck. If its card is not among hers, her first card
        // stands in, so she must own at least one.
        ulong centre = player.EventDecks[0].Slots[KvUserDeck.DefaultMaxCardCount / 2].CardId;
        return new()
        {
            id = (int)player.Id, name = player.Name, level = levels.OfPlayer(player.Exp).level,
            card = player.Cards.Find(card => card.id == centre) ?? player.Cards[0], configuredMedals = Medals.WornBy(player),
        };
    }
}
