/*
 * Builds the reward rows of each event: a ladder of points, a set of prizes that repeats, and
 * prizes by rank. All walks the events and yields ForPoints and then ForRanks, which put the
 * event's own cards among the prizes that all events share. A reward row refers to its step or
 * range by an id computed from the event's id, so both rows must be given the same one. Examine
 * has the type and id of the prizes checked.
 */
using Troupe.Client;
using Troupe.World.Gachas;
using Troupe.World.Stories;
using Troupe.World.Tables;
using static Troupe.Client.KvDef;
using static Troupe.Client.KvDef.eITEM_TYPE;

namespace Troupe.World.Events;

/// <summary>What points and ranks earn. All events climb the same ladder, with their own cards on it.</summary>
internal sealed class MarathonRewardRows : IRows
{
    private const int RepeatsEvery = 2000, FirstRepeating = 5;
    private const int RiceBall = 2001, Lunch = 2002, Flowers = 4002, Cake = 4003, SilverStep = 50002;

    /// <summary>
    /// Id means something only together with Type: a card, a medal, an item or, for "Point", a kind
    /// of points whose amount is Quantity.
    /// </summary>
    private readonly record struct Prize(string Type, int Id, int Quantity);

    private static readonly (int Points, Prize Prize)[] Ladder =
    [
        (100, Item(RiceBall, 1)), (300, Stones(25)), (600, Item(MarathonProgramme.Megaphone, 1)), (1500, Money(3000)), (2000, Stones(50)),
        (2500, Item(RiceBall, 2)), (3000, Item(GachaProgramme.Invitation, 1)), (5000, Item(MarathonProgramme.Megaphone, 2)),
        (6000, Item((int)MEMO_VOCAL_S2, 3)), (7000, Stones(100)), (8500, Item(Lunch, 1)), (12_000, Item(Archive.Bookmark, 2)),
        (14_000, Item((int)MEMO_DANCE_S3, 2)), (16_000, Item(SilverStep, 1)), (18_000, Stones(150)), (22_000, Item((int)MEMO_PLATINUM, 1)),
        (25_000, Item(Cake, 2)), (27_000, new("Medal", Honour.EventPoints, 1)), (30_000, Item(GachaProgramme.GoldenInvitation, 1)),
    ];

    /// <summary>
    /// In her second month a player reaches most of these, and the ladder's cards are hers: what she lacks then is draws. New ones come
    /// last, for saves know them by their places.
    /// </summary>
    private static readonly (Prize Prize, int Weight)[] Repeating =
    [
        (Money(2000), 5), (Item(Flowers, 1), 3), (Item(RiceBall, 1), 2), (Stones(25), 3), (Item(GachaProgramme.Invitation, 1), 1),
    ];

    public IEnumerable<KvMasterData> All() => MarathonProgramme.All.SelectMany(marathon => ForPoints(marathon).Concat(ForRanks(marathon)));

    /// <summary>In rising order, which is how the game finds the next one.</summary>
    private static IEnumerable<KvMasterData> ForPoints(Marathon marathon)
    {
        // The event's cards join the shared ladder at their own points. The sort is stable, so a
        // shared step comes before a card at equal points.
        var cards = marathon.Awards.Select(award => (award.Points, Prize: new Prize("Card", award.Card.Id, 1)));
        foreach (var (i, (points, (type, item, quantity))) in Ladder.Concat(cards).OrderBy(step => step.Points).Index())
        {
            // Event 101 gets 10100, 10101 and so on, and 102 starts at 10200, so an event has room
            // for a hundred steps. A step put in between moves the ids of all that follow.
            int id = marathon.Id * 100 + i;
            yield return new KvMasterMarathonPoints { keyId = id, marathonId = marathon.Id, requiringPoint = points };
            yield return new KvMasterMarathonPointRewards { pointId = id, itemType = type, itemId = item, quantity = quantity };
        }
        yield return new KvMasterMarathonIteratingPoints { keyId = marathon.Id, marathonId = marathon.Id, iteratingPoint = RepeatsEvery };
        // The weights add up to 14, so they are shares and not percent: money has 5 of 14.
        foreach (var (i, ((type, item, quantity), weight)) in Repeating.Index())
            yield return new KvMasterMarathonIteratingPointsRewards
            {
                keyId = FixedId.Of(marathon.Id - MarathonProgramme.FirstId, i, FirstRepeating), pointId = marathon.Id,
                itemType = type, itemId = item, quantity = quantity, weight = weight,
            };
    }

    private static IEnumerable<KvMasterData> ForRanks(Marathon marathon)
    {
        // The award is the last in the event's list, whatever its points, so the order of that
        // list matters. An event without stars or awards throws here.
        Prize star = new("Card", marathon.Gacha.Stars[0].Id, 1), award = new("Card", marathon.Awards.Last().Card.Id, 1);
        Prize medal = new("Medal", marathon.IsDrama ? Honour.DramaOnStageRank : Honour.MarathonRank, 1);
        (int Last, Prize[] Prizes)[] ranges =
        [
            (1, [star, Stones(1000), award, Item(GachaProgramme.GoldenInvitation, 2), medal]), (3, [star, Stones(700), award, medal]),
            (10, [award, Stones(500), Item(GachaProgramme.GoldenInvitation, 1), medal]), (25, [award, Stones(300), medal]),
            (50, [Stones(150), Item(GachaProgramme.Invitation, 1)]), (75, [Stones(100)]), (101, [Stones(50)]),
        ];
        // Each range starts one past the end of the one before, so the list must rise: 1, then 2
        // to 3, 4 to 10, and at last 76 to 101. Ranks after that have no row.
        foreach (var (i, (last, prizes)) in ranges.Index())
        {
            int id = marathon.Id * 100 + i;
            yield return new KvMasterMarathonRankingRanges
            {
                keyId = id, marathonId = marathon.Id, startValue = i == 0 ? 1 : ranges[i - 1].Last + 1, endValue = last,
            };
            foreach (var (type, item, quantity) in prizes)
                yield return new KvMasterMarathonRankingRangesRewards { rangeId = id, itemType = type, itemId = item, quantity = quantity };
        }
    }

    private static Prize Item(int id, int quantity) => new("Item", id, quantity);

    private static Prize Stones(int quantity) => new("Point", (int)ePOINT_TYPE.STONE_FREE, quantity);

    private static Prize Money(int quantity) => new("Point", (int)ePOINT_TYPE.PRODUCE_POINT, quantity);

    public void Examine(Check check)
    {
        check.Thing<KvMasterMarathonPointRewards>(x => x.itemType, x => x.itemId);
        check.Thing<KvMasterMarathonIteratingPointsRewards>(x => x.itemType, x => x.itemId);
        check.Thing<KvMasterMarathonRankingRangesRewards>(x => x.itemType, x => x.itemId);
    }
}
