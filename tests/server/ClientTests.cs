/*
 * Connects the game's network manager to a running test server and makes the calls of the title
 * screen. The constructor writes a world, starts the server, introduces it to the build settings
 * and only then adds the manager. Answers arrive through callbacks while Step runs frames, and
 * each leaves an entry in a log whose order is checked.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;
using static Troupe.Client.KvAPIDef;

namespace Troupe.Tests.ServerTests;

/// <summary>The game's own network against the server, over the wire.</summary>
public sealed class ClientTests : GameTest
{
    private readonly Server.Server server;

    public ClientTests()
    {
        var world = new WorldFolder(Path.Combine(Files.DataFolder, "world"));
        TestWorld.Write(world);
        server = TestServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(Files.DataFolder, "server"),
            WorldFolder = world.Path,
            Clock = new TestClock(),
        });
        server.Introduce(KvBuildSettings.I);
        var o = new SceneObject("net");
        o.Add<KvTime>();
        o.Add<KvAPIManager>();
        Step();
    }

    public override void Dispose()
    {
        // The game goes first, while the server it talks to is still there.
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public void The_titles_calls_sign_a_new_player_up_and_find_the_world()
    {
        var log = new List<string>();
        // The other calls wait inside this callback because they have to go to the server that the
        // answer names.
        KvAPIManager.ReqAPI<KvResponseChangeServer>(eAPITYPE.CHECK_CHANGE_SERVER, answer =>
        {
            KvAPIManager.OverrideServer(answer.GetServer());
            log.Add("server");
            KvAPIManager.ReqLogin(() => log.Add("login"));
            KvAPIManager.ReqAPI<KvResponseResourcep>(eAPITYPE.RESOURCEP, _ => log.Add("password"), new KvRequestGeneric());
            KvAPIManager.ReqAPI<KvResponseTutorial>(eAPITYPE.TUTORIAL_GET, tutorial => log.Add($"tutorial {tutorial.isTutee}"));
            // A list line starts with 64 hex digits, so anything longer than 64 also has a path
            // behind them.
            KvAPIManager.ReqAPI<KvResponseResource>(eAPITYPE.RESOURCE, sets =>
                KvAPIManager.Download(sets.masters.baseUrl + sets.masters.summary.path, list => log.Add($"{list.Length > 64}")));
        });
        Step(60);
        Assert.Equal(["server", "login", "password", "tutorial False", "True"], log);
        Assert.True(KvDef.IsRegistered());
        // The server got its own TestClock; a new one shows the same time as long as neither is
        // moved.
        Assert.Equal(new TestClock().Now, KvAPIManager.GetServerTime());
        Assert.Empty(Logged);
    }
}
