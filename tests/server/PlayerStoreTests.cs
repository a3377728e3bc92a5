using System.Text;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World.Tables;

namespace Troupe.Tests.ServerTests;

public sealed class PlayerStoreTests : IDisposable
{
    private const uint Id = 100_000_001;

    private readonly string folder = Directory.CreateTempSubdirectory("troupe-players-").FullName;

    [Fact]
    public void Stars_that_were_saved_by_place_are_those_of_the_same_missions_for_good()
    {
        Assert.Equal([1000, 3002, 4002, 5000, 60_002, 9_999_000, 9_999_002], Stars([1, 9, 10, 11, 178, 179, 181]));

        // Each of the places then was one mission's, which is still there.
        var all = Stars([.. Enumerable.Range(1, 181)]);
        Assert.Equal(181, all.Distinct().Count());
        Assert.Subset(Database.World.Rows<KvMasterMainQuestConditionMission>().Select(row => (int)row.keyId).ToHashSet(), all.ToHashSet());

        // Those that have been written since are left alone, and so are any that this game does not know.
        Assert.Equal([.. all, 7001, 182, 0], Stars([.. all, 7001, 182, 0]));
    }

    [Fact]
    public void A_score_that_was_saved_without_its_rank_has_the_one_that_it_earned_then()
    {
        var chart = Database.World.Rows<KvMasterSongDifficulty>().First(row => row is { songId: 1, difficulty: 2 });
        Assert.Equal([0, 1, 4], ((int[])[45_000, 45_500, 202_500])
            .Select(score => Ranks.Best(new() { BestScores = { [(int)chart.keyId] = score } }, chart)));
    }

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>A player's stars after her file was read and written, and read again.</summary>
    private List<int> Stars(int[] saved)
    {
        new KeptFile(Path.Combine(folder, $"{Id}.json"))
            .Write(Encoding.UTF8.GetBytes($$"""{"Id":{{Id}},"ClearedQuestMissions":[{{string.Join(',', saved)}}]}"""));
        Open().Run(players => players.Find(Id)!.Exp = 1);
        return Open().Run(players => players.Find(Id)!.ClearedQuestMissions);

        PlayerStore Open() => new(folder, Assert.Fail);
    }
}
