/*
 * Starts the game through Driver and checks that Opening.Needs accepts, under "assets/", those
 * paths of the initial download and the tutorial for which IsAssetExists holds.
 */
using Troupe.Client;
using Troupe.World;

namespace Troupe.Tests.WorldTests;

public sealed class OpeningTests : GameTest
{
    [Fact]
    public void Nothing_that_a_new_player_downloads_at_first_is_still_to_be_made()
    {
        Driver.Start();
        var ofTutorial = KvMasterManager.GetMasterData<KvMasterTutorialAssets>().Values.Select(asset => asset.path);
        Assert.DoesNotContain(KvDef.GenerateAssetPathsToInitialDownload().Concat(ofTutorial).Where(KvAssetDownloadManager.IsAssetExists),
            path => !Opening.Needs("assets/" + path));
    }
}
