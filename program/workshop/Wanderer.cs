using Troupe.Client;
using Troupe.Engine;
using Troupe.World;

namespace Troupe;

/// <summary>
/// A veteran without a plan: presses whatever can be pressed, the least tried first, drags lists, goes back and lets hours pass. Now and
/// then the game is killed, an answer is lost, or the server is away, closed or brings new versions of all files.
/// Stops at an error window that is not due, a logged error, a place with no way on or out, or a balance that differs from the
/// server's. The same seed gives the same way.
/// </summary>
internal sealed partial class Wanderer(Driver game, int seed)
{
    /// <summary>A song or a story may leave nothing to press for this many seconds.</summary>
    private const double LongestShow = 240;

    /// <summary>So many steps in one place have pressed everything there, and the back key, many times over.</summary>
    private const int LongestStay = 200;

    /// <summary>The same where the guide has much to show.</summary>
    private const int LongestLecture = 1000;

    /// <summary>After so many steps in one place no mishap comes: it would hide that the place cannot be left.</summary>
    private const int BriefStay = 20;

    private readonly Random random = new(seed);

    /// <summary>So many steps lie between two mishaps, on average: some are luckier than others.</summary>
    private readonly int fortune = 12 << new Random(seed).Next(4);

    /// <summary>For so many steps she looks around, and for as many she presses on: songs and draws lie many steps from home.</summary>
    private const int Mood = 40;

    private static readonly string[] WaysBack = ["back", "close", "cancel", "header", "menu", "help", "sort", "detail", "icon"];

    /// <summary>Steps in the present place.</summary>
    private int stay;
    private readonly Dictionary<string, int> tries = [];

    /// <summary>What was done, as the lines of a scenario.</summary>
    public List<string> Way { get; } = [];

    /// <summary>The screens and dialogs that were seen.</summary>
    public SortedSet<string> Places { get; } = [];

    /// <summary>Wanders and tells of it on the console, once from each scenario if any are named; false when something is wrong.</summary>
    public static bool Run(int seed, Options options)
    {
        Log.Output = null;
        string at = options.At ?? Calendar.Ordinary;
        List<Scenario> beginnings = [.. options.Show.SelectMany(Scenario.Named).Distinct()];
        if (options.Show.Length == 0)
            beginnings.Add(options.IsNew ? new("game.StartInTutorial()", game => game.StartInTutorial())
                : new($"game.Start(Who.Veteran, \"{at}\")", game => game.Start(Who.Veteran, at)));
        return beginnings.Count(beginning => !Run(seed, options.Steps, beginning)) == 0;
    }

    private static bool Run(int seed, int steps, Scenario beginning)
    {
        using var game = new Driver();
        var wanderer = new Wanderer(game, seed);
        string? end = null;
        try
        {
            beginning.Way(game);
            // Widgets are shown without a game.
            if (KvUIManager.I is not null) end = wanderer.Wander(steps);
        }
        catch (DriverException e) { end = $"it did not begin: {e.Message}"; }
        if (end is not null) Console.WriteLine($"{beginning.Name}\n    {string.Join("\n    ", wanderer.Way)}");
        Console.WriteLine($"{wanderer.Way.Count} steps through {wanderer.Places.Count} places: {string.Join(", ", wanderer.Places)}");
        foreach (string fault in game.Faults) Console.WriteLine($"  {fault}");
        Console.WriteLine(end is null ? "Nothing stopped the wanderer." : $"STOPPED at {Sight.Whereabouts}: {end}");
        return end is null;
    }

    /// <summary>Returns what has stopped it, or null after so many steps.</summary>
    public string? Wander(int steps)
    {
        string? error = null;
        void Hear(LogEntry entry) => error ??= entry.Kind is LogKind.Warning or LogKind.Plain ? null : entry.Text;
        Log.Received += Hear;
        try
        {
            for (int i = 0; i < steps && error is null; i++)
            {
                var before = Sight.Place;
                TakeStep();
                stay = ReferenceEquals(Sight.Place, before) ? stay + 1 : 0;
                if (stay >= (KvTutorialManager.IsInTutorial() ? LongestLecture : LongestStay))
                    return error ?? "nothing here leads anywhere";
                Recover();
                if (Sight.IsErrorWindow) return error ?? $"an error window says: {Said()}";
                if (Audit() is { } difference) return error ?? difference;
                if (Sight.Place is { } place) Places.Add(place.Name);
            }
            return error;
        }
        catch (DriverException e) { return error ?? e.Message.Split('\n')[0]; }
        finally { Log.Received -= Hear; }
    }

    private static string Said() =>
        string.Join(' ', Sight.Tree(Sight.Place!).Select(Sight.TextOn).OfType<string>()).ReplaceLineEndings(" ");

    private void TakeStep()
    {
        var buttons = Sight.Pressable();
        var lists = Sight.Place?.GetAllBelow<ScrollView>() ?? [];
        int luck = random.Next(100), number = random.Next(1, 13);
        bool isEager = Way.Count / Mood % 2 == 1;
        if (stay < BriefStay && random.Next(fortune) == 0) MeetMishap(buttons);
        // Nothing but what the guide shows answers there.
        else if (KvTutorialManager.IsInTutorial() && random.Next(3) > 0) Do(".FollowGuide()", () => game.FollowGuide());
        else if (buttons.Count == 0) FindWayOn();
        // Rules that must be read to their end would keep it for ever between two pages, each way the less tried one in turn.
        else if (Sight.Place?.Get<KvDialogImageDescription>() is { closeButton.Object.Active: false } rules
            && buttons.Contains(rules.nextButton.Object)) Press(rules.nextButton.Object, isLong: false);
        else if (game.Sees("loginbonus/pull_ribbon")) Do(".Drag(\"tapScreen\", 0, -120)", () => game.Drag("tapScreen", 0, -120));
        else if (isEager && luck >= 5 && stay < BriefStay && buttons.FindAll(LeadsOn) is { Count: > 0 } onwards)
            Press(Pick(onwards), isLong: false);
        else if (luck < 10 || Sight.Matches(KvDef.ExitDialogMessage).Count > 0) Do(".Back()", () => game.Back());
        else if (luck < 12)
        {
            hasLetTimePass = true;
            Do($".Pass(TimeSpan.FromHours({number}))", () => game.Pass(TimeSpan.FromHours(number)));
        }
        else if (luck < 20 && lists.Count > 0)
        {
            int list = random.Next(lists.Count), way = (number - 4) * 40;
            string which = $"ScrollView[{list}]";
            Do($".Drag(\"{which}\", {-way}, {way})", () =>
            {
                // It may go by itself: a panel closes when what lay over it has gone.
                game.Settle();
                if (game.Sees(which)) game.Drag(which, -way, way);
            });
        }
        else Press(Pick(buttons), isLong: luck >= 95);
    }

    private SceneObject Pick(List<SceneObject> buttons) =>
        buttons.MinBy(button => tries.GetValueOrDefault(KindOf(button)) + random.NextDouble() * 2)!;

    /// <summary>As far as a name tells.</summary>
    private static bool LeadsOn(SceneObject button) =>
        !Array.Exists(WaysBack, word => Sight.PathOf(button).Contains(word, StringComparison.OrdinalIgnoreCase));

    /// <summary>The rows of a list count as one button: she would stay with her cards for ever.</summary>
    private static string KindOf(SceneObject button) => string.Concat(Sight.PathOf(button).Where(letter => !char.IsDigit(letter)));

    private void Press(SceneObject button, bool isLong)
    {
        string path = Sight.PathOf(button), kind = KindOf(button);
        tries[kind] = tries.GetValueOrDefault(kind) + 1;
        var at = Sight.Reach(button, out _)!.Value;
        float x = MathF.Round(at.X), y = MathF.Round(at.Y), seconds = isLong ? 1.2f : 0;
        Do($".TapAt({x}, {y}{(isLong ? $", {seconds}" : "")}) // {path}", () => game.TapAt(x, y, seconds));
    }

    /// <summary>Nothing looks like a button: a show that ends by itself, by a tap anywhere or by the back key.</summary>
    private void FindWayOn()
    {
        for (double end = Time.Real + LongestShow; Sight.Pressable().Count == 0;)
        {
            if (Time.Real > end) throw new DriverException("there is no way on");
            Do(".TapAt(667, 375).Back().Wait(5)", () => game.TapAt(667, 375).Back().Wait(5));
        }
    }

    private void Do(string line, Action action)
    {
        Way.Add(line);
        action();
    }
}
