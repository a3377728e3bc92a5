/*
 * Builds the table rows for what players win in the board games. One ladder of points, with a
 * repeating step, serves all boards; where a prize depends on the idol, the ladder holds only a
 * placeholder number, and Placeholders gives the real item for that number on each idol's map.
 * ForLaps adds prizes for each idol's laps. The numbers used by Hers and by Placeholders must
 * therefore agree.
 */
using Troupe.Client;
using Troupe.World.Cast;
using Troupe.World.Tables;
using static Troupe.Client.KvMasterMemorialCustomItem.Expression;

namespace Troupe.World.Parties;

/// <summary>What points and laps earn. All boards climb one ladder, with placeholders for the birthday idol's own things.</summary>
internal sealed class PartyRewardRows : IRows
{
    public const int Pattern = 1;

    /// <summary>
    /// HerCard shares one range of placeholder numbers with the values of the faces, so it must
    /// differ from each of them.
    /// </summary>
    private const int RepeatsEvery = 500, RiceBall = 2001, Cake = 4003, FeverTicket = 7001, HerCard = 10;

    private readonly record struct Prize(string Type, int Id, int Quantity = 1);

    /// <summary>
    /// Each face that the ladder promises through Hers must be listed here, or its placeholder
    /// would have no row to stand for it.
    /// </summary>
    private static readonly KvMasterMemorialCustomItem.Expression[] Faces = [Normal1, Normal2, Enjoy, Surprise, Wink, Zorvi];

    /// <summary>No two steps are so close that one frame of the count could pass both.</summary>
    private static readonly (int Points, Prize Prize)[] Ladder =
    [
        (50, Hers((int)Normal1)), (150, new("Item", FeverTicket)), (300, Part("大きなリボン")), (450, Hers((int)Enjoy)),
        (600, new("Item", RiceBall, 2)), (800, Part("おめでとう")), (1000, Hers(HerCard)), (1250, Part("王冠")), (1500, Hers((int)Normal2)),
        (1800, Stones(50)), (2100, Part("花ふぶき")), (2400, Hers((int)Surprise)), (2800, new("Item", FeverTicket, 2)), (3200, Part("虹")),
        (3600, Hers((int)Wink)), (4000, new("Item", Cake, 2)), (4500, Stones(100)), (5000, Hers((int)Zorvi)),
    ];

    private static readonly Prize[] Repeating = [Part("そらいろの風船"), Part("しゃぼん玉"), Part("スポットライト"), new("Item", RiceBall)];

    public IEnumerable<KvMasterData> All() => [.. ForPoints(), .. Placeholders(), .. Roster.Idols.SelectMany(ForLaps)];

    private static IEnumerable<KvMasterData> ForPoints()
    {
        yield return new KvMasterBirthdaySugorokuMapRewardPattern { keyId = Pattern };
        foreach (var (points, (type, id, quantity)) in Ladder)
        {
            // The points serve as the row's key and as the link from its reward, so no two steps
            // may have the same number.
            yield return new KvMasterBirthdaySugorokuMapPoint { keyId = points, rewardPatternId = Pattern, requiringPoint = points };
            yield return new KvMasterBirthdaySugorokuMapPointReward { pointId = points, itemType = type, itemId = id, quantity = quantity };
        }
        // A single row with key 1 carries the interval, and the prizes in Repeating all point to
        // it.
        yield return new KvMasterBirthdaySugorokuMapIteratingPoint { keyId = 1, rewardPatternId = Pattern, iteratingPoint = RepeatsEvery };
        foreach (var (type, id, quantity) in Repeating)
            yield return new KvMasterBirthdaySugorokuMapIteratingPointReward
            {
                iteratingPointId = 1, itemType = type, itemId = id, quantity = quantity,
            };
    }

    private static IEnumerable<KvMasterData> Placeholders() =>
        from party in Party.All
        from idol in party.Idols
        from hers in Faces.Select(face => (Id: (int)face, Prize: new Prize(Piece.ItemType, Piece.OfIdol(idol.Id, face))))
            .Append((Id: HerCard, Prize: new("Card", idol.Cards.First(card => card.Rarity == Rarity.R).Id)))
        select new KvMasterBirthdaySugorokuFlexibleItem
        {
            // Each idol gets seven rows for each party she is in: six faces and her first card of
            // rarity R, without which First throws. The map number keeps parties apart: idol 7 in
            // party 123 has map 12307.
            birthdaySugorokuMapId = party.MapId(idol), flexibleItemId = hers.Id, itemType = hers.Prize.Type, itemId = hers.Prize.Id,
        };

    /// <summary>Each stands at the celebration level that its lap brings: the first at 2.</summary>
    private static IEnumerable<KvMasterData> ForLaps(Idol idol)
    {
        Prize[] prizes =
        [
            new(Piece.ItemType, Piece.OfIdol(idol.Id, Enjoy)), new("Item", FeverTicket), new(Piece.ItemType, Piece.OfIdol(idol.Id, Wink)),
            Stones(10),
        ];
        // Position sets both key and level: idol 12 gets keys 120 to 123 for levels 2 to 5. More
        // than ten prizes would run into the next idol's keys.
        return prizes.Select((prize, i) => new KvMasterBirthdaySugorokuCharacterReward
        {
            keyId = idol.Id * 10 + i, characterId = idol.Id, lapsLevel = i + 2, itemType = prize.Type, itemId = prize.Id,
            quantity = prize.Quantity, level = 1,
        });
    }

    private static Prize Hers(int placeholder) => new(KvMasterBirthdaySugorokuFlexibleItem.FlexibleItemType, placeholder);

    /// <summary>
    /// Single throws if no piece or more than one has the name. The static ladders call this, so a
    /// renamed piece stops the whole class from loading.
    /// </summary>
    private static Prize Part(string name) => new(Piece.ItemType, Piece.All.Single(piece => piece.Name == name).Id);

    private static Prize Stones(int quantity) => new("Point", (int)KvDef.ePOINT_TYPE.STONE_FREE, quantity);

    public void Examine(Check check)
    {
        // A prize is known only by type and id together, so the two columns are handed over as a
        // pair.
        check.Thing<KvMasterBirthdaySugorokuFlexibleItem>(x => x.itemType, x => x.itemId);
        check.Thing<KvMasterBirthdaySugorokuCharacterReward>(x => x.itemType, x => x.itemId);
        check.Thing<KvMasterBirthdaySugorokuMapIteratingPointReward>(x => x.itemType, x => x.itemId);
    }
}
