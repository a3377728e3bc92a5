using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;
using static Troupe.Client.KvScreenDef;

namespace Troupe;

/// <content>A whole game of its own: a fresh data folder, a fresh server on the sample world, and the way from the title to home.</content>
internal sealed partial class Driver
{
    /// <summary>What leads on in the dialogs before home, beside the blue button of a message window.</summary>
    private static readonly string[] Forward = ["agreeBtn", "buttonOK"];

    private static readonly Lazy<WorldFolder> SampleWorld = new(() => World.World.Make(World.World.Folder, new ConsoleProgress()));
    private static Statics? statics;

    /// <summary>
    /// All servers of a process share their keys. Making the one takes longer than a scenario; the world, locked with the other, need not
    /// be read again.
    /// </summary>
    private static readonly Dictionary<string, string> Keys = new() { ["world.key"] = Guid.NewGuid().ToString("N") };

    /// <summary>New players begin in the tutorial.</summary>
    private bool hasTutorial;

    private string? folder;
    private Server.Server? server;

    /// <summary>Where game and server live on after this driver; without it in a folder that goes with it.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Once the game stands, the clock runs it, for somebody who watches.</summary>
    public bool IsWatched { get; init; }

    /// <summary>Notes the client's statics for <see cref="EndGame"/>; to be called before any game has run in this process.</summary>
    public static void RememberStatics()
    {
        OfPlayerAttribute.Remember();
        KeptForPlayerAttribute.Remember();
        statics ??= new Statics(typeof(KvStartScene).Assembly);
    }

    /// <summary>As when the program ends: nothing is left but the files.</summary>
    public static void EndGame()
    {
        Scene.Clear();
        statics!.Restore();
    }

    /// <summary>Starts the game and walks to the home screen, as a player who has had today's welcome.</summary>
    /// <param name="at">A moment of the <see cref="Calendar"/>, or a date.</param>
    /// <param name="prepare">Changes the player before the client has read anything.</param>
    public Driver Start(Who who = Who.New, string at = Calendar.Ordinary, Action<Backstage>? prepare = null) =>
        SignUp(who, at, Greeted.Make + prepare).GoHome().Watch();

    /// <summary>Like <see cref="Start"/>, but the welcome is still to come: stops at the first thing that greets the player.</summary>
    public Driver Arrive(Who who = Who.New, string at = Calendar.Ordinary, Action<Backstage>? prepare = null) =>
        SignUp(who, at, prepare).Watch();

    /// <summary>
    /// Starts the game for a new player who has reached this step of the tutorial, see <see cref="Novice"/>. Ends where the next step
    /// begins.
    /// </summary>
    public Driver StartInTutorial(KvTutorialManager.eTUTORIAL step = 0, Action<Backstage>? prepare = null)
    {
        hasTutorial = true;
        return SignUp(Who.New, Calendar.Ordinary, (server => Novice.Lead(server, step)) + prepare).Watch();
    }

    /// <summary>Starts the game on a machine that has no player yet.</summary>
    /// <param name="hasTutorial">New players begin in the tutorial.</param>
    public Driver StartAtTitle(string at = Calendar.Ordinary, bool hasTutorial = false)
    {
        this.hasTutorial = hasTutorial;
        return Install(at).PassCurtain().Watch();
    }

    /// <summary>Starts game and server on what an earlier driver has left in the <see cref="DataFolder"/>. Ends at the title.</summary>
    public Driver TakeUp(DateTime now)
    {
        Begin(now);
        return StartServer().Launch().PassCurtain().Watch();
    }

    /// <summary>Closes the game, and opens it again after so long. Ends at the title.</summary>
    public Driver Sleep(TimeSpan time)
    {
        Begin(Time.Utc + time);
        return Launch().PassCurtain().Watch();
    }

    /// <summary>Shows a widget or a gallery's page on a canvas of its own, without game or server.</summary>
    public Driver Show(string template)
    {
        Begin(Calendar.Moment(Calendar.Ordinary).UtcDateTime);
        Watch();
        TemplateShow.Begin(template);
        return Listen().Step();
    }

    /// <summary>Kills the game in this very frame and starts it again; the server lives on. Ends at the title.</summary>
    public Driver Kill() => Sleep(TimeSpan.Zero);

    /// <summary>Closes the window as a player does, and starts the game again. Ends at the title.</summary>
    public Driver Close()
    {
        Scene.Tell(Hook.Quit);
        KvAPIManager.Finish();
        return Kill();
    }

    /// <summary>Ends game and server, lets something happen to the data folder, and starts both again. Ends at the title.</summary>
    public Driver PowerCut(Action<string> meanwhile)
    {
        Begin(Time.Utc);
        server!.Dispose();
        meanwhile(folder!);
        return StartServer().Launch().PassCurtain().Watch();
    }

    /// <summary>Kills the game, starts it again and logs in; stops at the first thing that greets the player.</summary>
    public Driver Restart() => Kill().LogIn();

    /// <summary>From the title to the first screen after the loading; signs a player up where there is none.</summary>
    /// <param name="station">Called before each tap.</param>
    public Driver LogIn(eSCREENPATHTYPE? screen = null, Action? station = null)
    {
        PassCurtain();
        if (screen is { } wanted) KvScreenInitialLoading.s_NextScreen = wanted;
        station?.Invoke();
        Touch("titleButton");
        Until(() =>
        {
            if (WayOn() is { } button && Sight.Reach(button, out _) is { } point)
            {
                station?.Invoke();
                Press(point, 0);
            }
            return KvUIManager.GetCurrentScreenPathType()
                is not (eSCREENPATHTYPE.TITLE or eSCREENPATHTYPE.INITIAL_LOADING or eSCREENPATHTYPE.ASSET_DOWNLOAD);
        }, 120, "the login");
        Settle();
        return this;
    }

    /// <summary>Skips the story that plays, if one does, as a player would; a choice that is open is answered first.</summary>
    public Driver SkipStory()
    {
        if (Kv.CharagekiManager.I is null) return this;
        if (Kv.CharagekiSelectorDefault.I is { } choice) Tap(choice.selectTexts[0].Content);
        if (!Sees("DialogCharagekiConfirmSkip")) Back();
        return Wait(0.3).Touch("btnOK").Until(() => Kv.CharagekiManager.I is null).Rest();
    }

    /// <summary>Leaves whatever shows, by the back key or else by its buttons, until the home screen stands alone.</summary>
    public Driver GoHome() => Leave(() => KvUIManager.GetCurrentScreenPathType() == eSCREENPATHTYPE.MY_PAGE, "home");

    /// <summary>Closes all dialogs, by the back key or else by their buttons.</summary>
    public Driver CloseDialogs() => Leave(() => true, "out of the dialogs");

    public void Dispose()
    {
        Log.Received -= Hear;
        if (shape is { } before) Screen.Fit((int)before.X, (int)before.Y);
        shape = null;
        if (folder is null) return;
        EndGame();
        server?.Dispose();
        if (DataFolder is null) Directory.Delete(folder, true);
        folder = null;
        server = null;
    }

    private Driver SignUp(Who who, string at, Action<Backstage>? prepare)
    {
        Install(at, HasSignedUp ? newcomer ??= Newcomer.SignUp() : null);
        if (who == Who.Veteran) ReadAllRules();
        onLogin = backstage =>
        {
            if (who == Who.Veteran) Veteran.Make(backstage);
            prepare?.Invoke(backstage);
        };
        isOnWayIn = true;
        LogIn();
        isOnWayIn = false;
        return this;
    }

    private Driver Install(string at, Newcomer? signedUp = null)
    {
        Dispose();
        Begin(Calendar.Moment(at).UtcDateTime);
        string place = Directory.CreateDirectory(Path.Combine(folder!, "server")).FullName;
        signedUp?.CopyTo(folder!);
        foreach (var (name, key) in Keys) File.WriteAllText(Path.Combine(place, name), key);
        StartServer();
        Keys.TryAdd("exchange.key", File.ReadAllText(Path.Combine(place, "exchange.key")));
        if (signedUp is not null) Enroll(signedUp);
        return Launch();
    }

    private Driver StartServer()
    {
        server = Server.Server.Start(new ServerOptions
        {
            DataFolder = Path.Combine(folder!, "server"), WorldFolder = SampleWorld.Value.Path, Clock = new LoopClock(), Seed = 1,
            Overhear = Overhear, Refuses = kind => refused.TryRemove(kind, out var refusal) ? refusal : null,
            Log = line => Log.Warning($"the server says: {line}"), SkipsTutorial = !hasTutorial,
        });
        return this;
    }

    private void Begin(DateTime now)
    {
        RememberStatics();
        EndGame();
        folder ??= DataFolder ?? Directory.CreateTempSubdirectory("troupe-driven-").FullName;
        Files.DataFolder = Path.Combine(folder, "game");
        Loop.Begin(byHand: true);
        Time.Utc = now;
        Log.Received -= Hear;
        Log.Received += Hear;
    }

    private Driver Launch()
    {
        server!.Introduce(KvBuildSettings.I);
        KvStartScene.Begin();
        return Listen();
    }

    private Driver Listen()
    {
        KvLocalizeManager.I!.UnknownCode += HearOfUnknown;
        return this;
    }

    /// <summary>Hands the game to the window and the clock, if somebody watches.</summary>
    public Driver Watch()
    {
        if (!IsWatched || !Loop.ByHand) return this;
        Window.Open("Troupe");
        Loop.FollowClock();
        return this;
    }

    private Driver PassCurtain()
    {
        Expect("ScreenTitle").Rest();
        return Sees("headsUpAnimEndButton") ? Tap("headsUpAnimEndButton") : this;
    }

    /// <summary>Fetching these files would take longer than all the rest of a scenario. Later ones are downloaded as ever.</summary>
    private static void LinkFirstDownload()
    {
        foreach (string path in KvDef.GenerateAssetPathsToInitialDownload().Where(KvAssetDownloadManager.IsAssetExists))
        {
            var link = new FileInfo(KvDef.AssetsCstFilePath + path);
            link.Directory!.Create();
            if (!link.Exists) link.CreateAsSymbolicLink(Path.Combine(SampleWorld.Value.Assets, path));
        }
    }

    /// <summary>No screen explains itself to a veteran.</summary>
    private static void ReadAllRules()
    {
        foreach (string screen in Directory.EnumerateFiles(Path.Combine(Files.ShippedFolder, KvUIManager.c_BASE_SCREEN_PATH)))
            KvLocalDataManager.Set(Path.GetFileNameWithoutExtension(screen), false, KvDef.KeyRuleReadFlag);
        KvLocalDataManager.Save(KvDef.KeyRuleReadFlag);
    }

    private SceneObject? WayOn()
    {
        if (!IsAtRest || !KvUIManager.IsDialogExistOnScreen()) return null;
        if (Sight.IsErrorWindow) throw Failure("an error window has opened");
        return Sight.Place!.GetAllBelow<KvButtonFast>().LastOrDefault(button => Forward.Contains(button.Object.Name)
            || button.Get<KvDialogCommonButton>() is not null && button.objectA!.Active)?.Object;
    }

    private Driver Leave(Func<bool> isThere, string where)
    {
        bool IsDone() => isThere() && !KvUIManager.IsDialogExistOnScreen();
        for (int tries = 0; tries < 60; tries++)
        {
            // A greeting may take a moment to begin.
            if (Settle() && IsDone() && !Within(0.7, () => !IsDone() || !IsAtRest)) return this;
            if (IsDone()) continue;
            if (Sight.IsErrorWindow) throw Failure("an error window has opened");
            var place = Sight.Place;
            if (Kv.CharagekiManager.I is not null)
            {
                SkipStory();
                continue;
            }
            // In the rules the back key turns a page back.
            if (place?.Get<KvDialogImageDescription>() is { } rules)
            {
                Press(Sight.Reach((rules.closeButton.Object.Active ? rules.closeButton : rules.nextButton).Object, out _) ?? default, 0).Wait(0.5);
                continue;
            }
            // On a screen without a way back the key would ask whether to quit.
            if (KvUIManager.IsDialogExistOnScreen() || KvUIManager.GetCurrentScreen() is { HasBackAction: true }) Back();
            if (!ReferenceEquals(Sight.Place, place)) continue;
            if (Sees("loginbonus/pull_ribbon")) Slide(Screen.Size / 2, new(0, -100), false);
            var point = Sight.Pressable() is [.., var last] ? Sight.Reach(last, out _)!.Value : Screen.Size / 2;
            Press(point, 0).Wait(0.5);
        }
        throw Failure($"there is no way {where}");
    }
}
