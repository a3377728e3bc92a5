/*
 * Yields the table rows of the birthday board games. All first gives what the games share, the
 * kinds of cell and the three rings with their routes, and then for each party its game, a map for
 * each of its idols and its pages of rules. Rows refer to each other by number alone, so the
 * pattern ids made in Patterns must match those worked out in Of. Both are iterators, so rows are
 * built as the caller walks through them. Examine hands over the columns that hold pictures or
 * another table's key.
 */
using Kv.Sugoroku;
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Tables;

namespace Troupe.World.Parties;

/// <summary>The board games, their boards and their rules.</summary>
internal sealed class PartyRows : IRows
{
    /// <summary>
    /// Rings from the start on, a letter for each square of the screen's template: plain, chance, shop, and a friend's silhouette.
    /// </summary>
    private static readonly string[] Rings = ["..F.C.S.F.C..F.CS..F.C.S", "..C.F.S.C.F.C.F.S.C..F.F", ".F.C..SF.C.F..C.S.F.C.F."];

    private static readonly (string Picture, string Text)[] Rules =
    [
        ("birthday", "お誕生日の子のすごろくを、お祝いする子といっしょに進みましょう。\nあつめたパーツをならべると、バースデーメモリアルになります。"),
    ];

    public IEnumerable<KvMasterData> All() => Patterns().Concat(Party.All.SelectMany(Of));

    private static IEnumerable<KvMasterData> Of(Party party)
    {
        yield return new KvMasterBirthdaySugoroku
        {
            keyId = party.Id, memorialCustomCardId = party.Mount.Id, logoImagePath = party.Picture("logo"),
            bannerImagePath = party.Picture("door"), storyPath = party.Picture("door"),
        };
        // The remainder spreads the idols over the rings, and the 1 brings it into the range of
        // the pattern ids: idol 7 gets 7 % 3 + 1 = 2. Adding a ring moves idols to other boards.
        foreach (var idol in party.Idols)
            yield return new KvMasterBirthdaySugorokuMap
            {
                keyId = party.MapId(idol), birthdaySugorokuId = party.Id, characterId = idol.Id, patternId = idol.Id % Rings.Length + 1,
                rewardPatternId = PartyRewardRows.Pattern, title = $"{idol.Name}のお誕生日",
            };
        foreach (var (picture, text) in Rules)
            yield return new KvMasterDescriptions
            {
                eventType = KvDef.EventTypeBirthdaySugoroku, eventId = party.Id, imagePath = Pictures.Rule(picture), description = text,
            };
    }

    private static IEnumerable<KvMasterData> Patterns()
    {
        // A cell's key is its kind's own number, so the squares below can use the kind as a cell
        // id without a lookup. Max is only a bound and gets no row.
        for (var kind = CellKind.Normal; kind < CellKind.Max; kind++)
            yield return new KvMasterBirthdaySugorokuCell { keyId = (int)kind, kind = (int)kind };
        foreach (var (id, ring) in Rings.Select((ring, i) => (i + 1, ring)))
        {
            yield return new KvMasterBirthdaySugorokuMapPattern { keyId = id };
            for (int number = 1; number <= ring.Length; number++)
            {
                var kind = ring[number - 1] switch
                {
                    'C' => CellKind.Chance,
                    'S' => CellKind.Shop,
                    'F' => CellKind.Silhouette,
                    _ => CellKind.Normal,
                };
                yield return new KvMasterBirthdaySugorokuMapPatternCell
                {
                    mapPatternId = id, number = number, isStart = number == 1 ? 1 : 0, birthdaySugorokuCellId = (int)kind,
                };
                // The remainder closes the ring: of 24 squares, 23 leads to 24, and 24 to 24 % 24
                // + 1 = 1.
                yield return new KvMasterBirthdaySugorokuMapPatternRoute
                {
                    mapPatternId = id, currentNumber = number, nextNumber = number % ring.Length + 1,
                };
            }
        }
    }

    public void Examine(Check check)
    {
        check.Pictures<KvMasterBirthdaySugoroku>(x => [x.logoImagePath, x.bannerImagePath, x.storyPath]);
        check.Row<KvMasterBirthdaySugoroku, KvMasterMemorialCustomCard>(x => x.memorialCustomCardId);
        check.Row<KvMasterBirthdaySugorokuMap, KvMasterCharacter>(x => x.characterId);
        check.Row<KvMasterBirthdaySugorokuMap, KvMasterBirthdaySugorokuMapPattern>(x => x.patternId);
        check.Row<KvMasterBirthdaySugorokuMap, KvMasterBirthdaySugorokuMapRewardPattern>(x => x.rewardPatternId);
    }
}
