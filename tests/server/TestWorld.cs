/*
 * Builds on disk the small world that the server tests run on, so that a live needs nothing beyond
 * what is here. The public Write makes rows with Row and Card and hands them, one table per call,
 * to the generic Write, which encodes them into a file under the world's Masters folder. The plain
 * files for pictures, the film and help pages come last. The constants are the row ids by which
 * tests name what was written.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.World;
using Troupe.World.Movies;

namespace Troupe.Tests.ServerTests;

/// <summary>The smallest world in which a live can be played: six idols with a card each, one rare card, one song.</summary>
internal static class TestWorld
{
    public const int Idols = 6, RareCard = 100, Song = 7, Hard = 71, Drink = 1, Gift = 2, Page = 3;

    public static void Write(WorldFolder world)
    {
        // Idol and card share an id from 1 to 6, so card 3 belongs to idol 3.
        int[] idols = [.. Enumerable.Range(1, Idols)], levels = [.. Enumerable.Range(1, 10)];
        Write(world, Row(1, new KvMasterConst { key = "unchanged", value = "1" }),
            Row(2, new KvMasterConst { key = "changed", value = "2" }));
        // The rare card is a second card of idol 1, which gives one idol two cards to choose from.
        Write(world, [.. idols.Select(id => Row(id, Card(id, KvDef.eRARITY.R))), Row(RareCard, Card(1, KvDef.eRARITY.SSR))]);
        // Ids are spread by ten to leave room for two costumes a card: card 6 has 60 and 61, card
        // 100 has 1000 and 1001.
        Write(world, [.. idols.Append(RareCard).SelectMany(id => new[]
        {
            Row(id * 10, new KvMasterCardCostume { cardId = id, type = "changed" }),
            Row(id * 10 + 1, new KvMasterCardCostume { cardId = id, type = "unchanged" }),
        })]);
        Write(world, [.. idols.Select(id => Row(id, new KvMasterCardCharacterLiveCostume
        {
            cardId = id, characterLiveCostumeId = id, type = KvMasterCardCharacterLiveCostume.c_TYPE_NORMAL,
        }))]);
        // Level 1 has an exp of 0 and level 3 one of 100; the rows run to 10, beyond the levelMax
        // of 5 in Card.
        Write(world, [.. levels.Select(i => Row(i, new KvMasterCardLevel { level = i, exp = (i - 1) * 50, rarity = 1 }))]);
        Write(world, [.. levels.Select(i => Row(i, new KvMasterLevel { level = i, exp = (i - 1) * 100, apMax = 20 + i }))]);
        Write(world, Row(1, new KvMasterCharacterFriendships { character1Id = 1, character2Id = 2 }));
        // Song 8 leaves isDisplayable unset, as the counterpart to the song that may be shown.
        Write(world, Row(Song, new KvMasterSong { isDisplayable = 1 }), Row(8, new KvMasterSong()));
        Write(world, Row(Hard, new KvMasterSongDifficulty
        {
            songId = Song, difficulty = 1, rankBMinScore = 100, rankAMinScore = 200, rankSMinScore = 300, rankSsMinScore = 400,
            acquireUserExp = 120, acquireCardExp = 60, acquireFansCount = 5, acquireProducePoint = 10,
        }));
        Write(world,
            Row(Drink, new KvMasterItems { type = KvMasterItems.c_ApRecovery, value = 10 }),
            Row(Gift, new KvMasterItems { type = KvMasterItems.c_IdolGiftItem, value = 30 }),
            Row((int)KvDef.eITEM_TYPE.MEMO_DANCE_S1, new KvMasterItems { type = "Item::Memo" }));
        Files.Write(Path.Combine(world.Assets, "Sprite", "a", "b.png"), "picture");
        Files.Write(Path.Combine(world.Assets, MovieMaker.Programme), "film");
        Files.Write(Path.Combine(world.Pages, "helps", "3.html"), "<p>help</p>");
    }

    private static KvMasterCard Card(int idol, KvDef.eRARITY rarity) => new()
    {
        characterId = idol, rarity = (int)rarity, levelMax = 5, limitBreakingsMaxCount = 2, limitBreakingLevelUp = 1,
        vocalMin = 100, vocalMax = 500, danceMin = 100, danceMax = 500, visualMin = 100 * (int)rarity, visualMax = 500,
    };

    private static T Row<T>(int id, T row) where T : KvMasterData
    {
        // The id is set here because the initialisers above leave it out, and the generic Write
        // uses it as the row's key.
        row.keyId = id;
        return row;
    }

    private static void Write<T>(WorldFolder world, params T[] rows) where T : KvMasterData
    {
        // The file name follows from the row type alone, so a second call for the same type would
        // go to the same path; pass the rows of a type together.
        string name = KvDef.MasterTableName[KvDef.MasterTableType[typeof(T)]];
        Files.Write(Path.Combine(world.Masters, name + KvMasterCluster.cEXTENSION_FORMAT),
            KvMasterCluster.Encode_ToMasterCluster(rows.Select(row => KeyValuePair.Create(row.keyId, row))));
    }
}
