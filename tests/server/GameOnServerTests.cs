/*
 * Plays the game's own client against a local server, stops both, and checks that the same player
 * returns. The constructor starts a server and then the client, since StartGame introduces the
 * running server to the client's settings. Both servers share one folder, so only what is on the
 * disk carries the player over.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.ServerTests;

/// <summary>The game's own client on the local server, as it is played.</summary>
public sealed class GameOnServerTests : GameTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("troupe-server-").FullName;
    private readonly TestClock clock = new();
    private readonly List<string> log = [];
    private Server.Server server;

    public GameOnServerTests()
    {
        server = Start(0);
        StartGame();
    }

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void New_player_comes_back_as_the_same()
    {
        KvAPIManager.ReqLogin(() => log.Add("in"));
        Step(20);
        uint id = KvDef.GetUserID();
        Assert.NotEqual(0u, id);

        server.Dispose();
        server = Start(0);
        StartGame();
        // No ReqLogin comes before this read, so the answer shows that the restarted client finds
        // its player by itself.
        Read();
        Step(30);
        Assert.Equal(["in", "read"], log);
        Assert.Equal(id, KvDef.GetUserID());
        Assert.Single(Directory.GetFiles(Path.Combine(folder, "players"), "*.json"));
    }

    private void Read() => KvAPIManager.ReqAPI<KvResponseCards>(GET_CARDS, _ => log.Add("read"),
        new KvRequestGeneric { user_id = KvDef.GetUserID() });

    private Server.Server Start(int port) =>
        TestServer.Start(new ServerOptions { DataFolder = folder, Port = port, Clock = clock });

    private void StartGame()
    {
        EndGame();
        // Has to run again for each server and before KvAPIManager is added, so that the client
        // calls the server now running.
        server.Introduce(KvBuildSettings.I);
        var o = new SceneObject("net");
        o.Add<KvTime>();
        o.Add<KvAPIManager>();
        Step();
    }
}
