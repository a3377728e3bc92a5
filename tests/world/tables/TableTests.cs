using Troupe.Client;
using Troupe.World.Tables;

namespace Troupe.Tests.WorldTests;

public sealed class TableTests
{
    [Fact]
    public void All_references_between_the_tables_hold() => Assert.Empty(Check.Tables(Database.World).Take(20));

    [Fact]
    public void Every_picture_and_sound_that_the_rows_name_is_made() => Assert.Empty(Check.Files(Database.World, World.World.Makers).Take(20));

    [Fact]
    public void A_broken_row_is_named()
    {
        var broken = Check.Tables(new Database([new KvMasterCharacterTrustLevel(), new KvMasterTalks { keyId = 7, word1Id = 5 },
            new KvMasterUnit { keyId = 3 }, new KvMasterUnit { keyId = 3 }]));
        Assert.Equal(["units row 3 is there 2 times", "talks row 7, word1Id: 5 is no row of words"], broken);
    }
}
