/*
 * Runs Check over the database for broken references and for files that no maker makes, pins the
 * ids of a few rows, and gives Check a broken database to see that it names the faults. Check
 * answers with messages, so empty means that all is well; Take(20) keeps a failure short.
 */
using Troupe.Client;
using Troupe.World.Tables;

namespace Troupe.Tests.WorldTests;

public sealed class TableTests
{
    [Fact]
    public void All_references_between_the_tables_hold() => Assert.Empty(Check.Tables(Database.World).Take(20));

    [Fact]
    public void Every_picture_and_sound_that_the_rows_name_is_made() => Assert.Empty(Check.Files(Database.World, World.World.Makers).Take(20));

    /// <summary>Whoever adds a row adds it where no other one's id moves.</summary>
    [Fact]
    public void Rows_that_saves_know_keep_their_ids()
    {
        var bond = Row<KvMasterCharacterFriendships>(990);
        var prize = Row<KvMasterMarathonIteratingPointsRewards>(20);
        Assert.Equal((43, 45), (bond.character1Id, bond.character2Id));
        Assert.Equal((104, 3001), (prize.pointId, prize.itemId));
        Assert.Equal(4534, Row<KvMasterVoiceBookItem>(1125).wordId);
        Assert.Equal("Song", Row<KvMasterExchangeItems>(116).distItemType);

        // If an id has moved, this finds a row with other fields or none. Single also throws when
        // an id is there twice.
        static T Row<T>(int id) where T : KvMasterData => Database.World.Rows<T>().Single(row => row.keyId == id);
    }

    [Fact]
    public void A_broken_row_is_named()
    {
        // The 5 leads nowhere because this database has no words at all; the doubled unit is
        // reported once, with its count.
        var broken = Check.Tables(new Database([new KvMasterCharacterTrustLevel(), new KvMasterTalks { keyId = 7, word1Id = 5 },
            new KvMasterUnit { keyId = 3 }, new KvMasterUnit { keyId = 3 }]));
        Assert.Equal(["units row 3 is there 2 times", "talks row 7, word1Id: 5 is no row of words"], broken);
    }
}
