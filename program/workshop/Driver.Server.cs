using System.Collections.Concurrent;
using Newtonsoft.Json;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using static Troupe.Client.KvAPIDef;

namespace Troupe;

/// <content>The server's side of a game that the driver has started, and time.</content>
internal sealed partial class Driver
{
    private readonly ConcurrentQueue<eAPITYPE> calls = [];
    private readonly ConcurrentDictionary<eAPITYPE, bool> lost = [];
    private readonly ConcurrentDictionary<eAPITYPE, Refusal> refused = [];
    private Action<Backstage>? onLogin;
    private int losesNext;

    /// <summary>On a new player's way home. A call not served there would fail every scenario, so only a restart tells of it.</summary>
    private bool isOnWayIn;

    /// <summary>The kinds of all calls that the server has got, in their order.</summary>
    public IReadOnlyCollection<eAPITYPE> Calls => calls;

    /// <summary>The next answer will be lost, see <see cref="LoseNextAnswer"/>.</summary>
    public bool LosesNextAnswer => losesNext != 0;

    /// <summary>Reads the player on the server.</summary>
    public T Ask<T>(Func<Backstage, T> question)
    {
        var staff = server?.Staff ?? throw Failure("the driver has started no server");
        uint id = KvDef.GetUserIDFromPersistent();
        long now = new DateTimeOffset(Time.Utc).ToUnixTimeSeconds();
        return staff.Get<PlayerStore>().Run(players =>
            question(new Backstage(staff, new Visit(players.Find(id) ?? throw Failure("there is no player yet"), players, now))));
    }

    /// <summary>Changes the player on the server; the client learns of it only from its next call.</summary>
    public Driver Change(Action<Backstage> change) => Ask(backstage =>
    {
        change(backstage);
        return this;
    });

    /// <summary>The server carries out the next call of this kind, but its answer never arrives.</summary>
    public Driver LoseAnswer(eAPITYPE kind)
    {
        lost[kind] = true;
        return this;
    }

    /// <summary>The same for the next call of all.</summary>
    public Driver LoseNextAnswer()
    {
        losesNext = 1;
        return this;
    }

    /// <summary>The server is away for so long, and comes back at the same addresses.</summary>
    public Driver WithoutServer(Action meanwhile)
    {
        server!.Dispose();
        try { meanwhile(); }
        finally { StartServer(); }
        return this;
    }

    /// <summary>The server refuses the next call of this kind.</summary>
    public Driver Refuse(eAPITYPE kind, Refusal refusal)
    {
        refused[kind] = refusal;
        return this;
    }

    /// <summary>What a maintainer does while the server runs.</summary>
    public Driver Switch(Switches switches)
    {
        Files.Write(Path.Combine(folder!, "server", Switches.FileName), JsonConvert.SerializeObject(switches));
        return this;
    }

    /// <summary>The window is put away for this long, while the server's time goes on.</summary>
    public Driver Pass(TimeSpan time)
    {
        Scene.Tell(Hook.Paused, true);
        Scene.Tell(Hook.Paused, false);
        if (Loop.ByHand) Loop.Step(skipped: time.TotalSeconds);
        else Time.Advance(0, time.TotalSeconds);
        if (!Loop.ByHand) Time.Utc += time;
        Settle();
        return this;
    }

    /// <summary>Runs on a thread of the server, which has carried the call out; says whether its answer goes back.</summary>
    private bool Overhear(eAPITYPE kind, bool isServed)
    {
        calls.Enqueue(kind);
        if (!isServed && !isOnWayIn) Log.Warning($"the server does not serve {kind}");
        if (kind == eAPITYPE.LOGIN && Interlocked.Exchange(ref onLogin, null) is { } prepare) Background.Post(() => Change(prepare));
        // The last call before the first download.
        if (kind == eAPITYPE.DEFAULT_LIVE_SETTING && isOnWayIn) Background.Post(LinkFirstDownload);
        return !lost.TryRemove(kind, out _) & Interlocked.Exchange(ref losesNext, 0) == 0;
    }
}
