using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Tables;

/// <summary>Trust and bonds: their levels and what opens with them.</summary>
internal sealed class TrustRows : IRows
{
    public const int TrustLevels = 10, BondLevels = 10;

    /// <summary>So many idols were there when the first saves were made.</summary>
    private const int FirstCompany = 45;

    /// <summary>How many levels of a bond share a scene in lives.</summary>
    private const int LevelsOfScene = 4;

    private static readonly string[] Scenes = ["おそろいのステップ", "かけよってハイタッチ", "ふたりでひとつのハート"];

    /// <summary>The levels at which an idol tells a memory, which is a story; at the others one of her lines opens.</summary>
    public static readonly int[] MemoryLevels = [1, 9];

    /// <summary>What she says from a level on, and never before; nothing where she tells a memory.</summary>
    private static readonly string[] Opening =
        ["", "", "home3", "home4", "dream", "close", "practice", "home5", "home6", "", "secret"];

    /// <summary>The event of an idol's level.</summary>
    public static int EventOf(Idol idol, int level) => idol.Id * 100 + level;

    /// <summary>The lines that open with trust.</summary>
    public static IEnumerable<(string Occasion, int EventId)> VoicesOf(Idol idol) =>
        Enumerable.Range(1, TrustLevels).Where(x => !MemoryLevels.Contains(x)).Select(x => (Opening[x], EventOf(idol, x)));

    /// <summary>The level from which on a line is heard; -1 for those that anybody hears.</summary>
    public static int LevelOf(string occasion) => Array.IndexOf(Opening, occasion);

    public IEnumerable<KvMasterData> All() =>
    [
        .. Enumerable.Range(1, TrustLevels).Select(x => new KvMasterCharacterTrustLevel { level = x, exp = 50 * x * (x - 1) }),
        .. Roster.Idols.SelectMany(idol => Enumerable.Range(1, TrustLevels).Select(level => new KvMasterCharacterTrustEvent
        {
            keyId = EventOf(idol, level), characterId = idol.Id, level = level,
            type = MemoryLevels.Contains(level) ? "Character::Trust::Event::Drama" : "Character::Trust::Event::Voice",
            message = MemoryLevels.Contains(level) ? $"{idol.Name}の思い出がひとつ増えました" : $"{idol.Name}の新しいセリフが聞けます",
        })),
        .. Enumerable.Range(1, BondLevels).Select(x => new KvMasterCharacterFriendshipLevels { id = x, level = x, exp = 40 * x * (x - 1) }),
        .. Enumerable.Range(1, BondLevels).Select(x => new KvMasterCharacterFriendshipPerformanceCoefficient
        {
            level = x, coefficient = 1 + 0.05f * (x - 1),
        }),
        .. Pairs(),
        .. Enumerable.Range(1, BondLevels).Select(x => new KvMasterLiveCharacterFriendshipLevel
        {
            level = x, assetPath = $"Live/Kizuna/kizuna_{(x - 1) / LevelsOfScene + 1:00}",
        }),
    ];

    /// <summary>
    /// Every two idols, those of one unit first. The pairs of whoever joins the first company come after all others, since saves know a
    /// pair by its place.
    /// </summary>
    private static IEnumerable<KvMasterData> Pairs()
    {
        var pairs = from a in Roster.Idols
                    from b in Roster.Idols
                    where a.Id < b.Id
                    orderby Math.Max(b.Id, FirstCompany), a.UnitId != b.UnitId
                    select (a, b);
        int id = 0;
        foreach (var (a, b) in pairs)
        {
            id++;
            yield return new KvMasterCharacterFriendships
            {
                keyId = id, character1Id = a.Id, character2Id = b.Id, maxLevel = BondLevels, catchphrase = Lines.OfBond(a, b),
            };
            yield return new KvMasterLiveCharacterFriendship
            {
                keyId = id, characterFriendshipId = id, textImagePath = $"images/kizuna/kiz_text_ch{a.Id:000}ch{b.Id:000}_001_00.png",
            };
            foreach (var (scene, name) in Scenes.Index())
                yield return new KvMasterCharacterFriendshipEvents
                {
                    keyId = id * Scenes.Length + scene, id = id * Scenes.Length + scene, characterFriendshipId = id, name = name,
                    level = Math.Max(KvWorkPartKizunaModel.c_MIN_KIZUNA_PERFORMANCE_LEVEL, scene * LevelsOfScene + 1),
                    type = "Character::Friendship::Event::Performance",
                };
        }
    }

    public void Examine(Check check)
    {
        check.Row<KvMasterCharacterFriendships, KvMasterCharacter>(x => x.character1Id);
        check.Row<KvMasterCharacterFriendships, KvMasterCharacter>(x => x.character2Id);
        check.Row<KvMasterCharacterFriendshipEvents, KvMasterCharacterFriendships>(x => x.characterFriendshipId);
        check.Row<KvMasterLiveCharacterFriendship, KvMasterCharacterFriendships>(x => x.characterFriendshipId);
        check.Row<KvMasterCharacterTrustEvent, KvMasterCharacter>(x => x.characterId);
        int top = check.Data.Rows<KvMasterCharacterTrustLevel>().Max(x => x.level);
        check.Every<KvMasterCharacter>("an event at each level of trust", idol =>
            check.Data.Rows<KvMasterCharacterTrustEvent>().Count(x => x.characterId == idol.keyId && x.level >= 1 && x.level <= top) == top);
    }
}
