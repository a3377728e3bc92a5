using System.Diagnostics;
using Troupe.Engine;

namespace Troupe;

/// <summary>What ./play --show does with scenarios: keeps their pictures, or plays one in the window.</summary>
internal sealed class Workshop(Options options)
{
    private readonly List<(string Name, string File, bool Failed)> pictures = [];

    /// <summary>False when a scenario has failed.</summary>
    public bool Run()
    {
        Driver.RememberStatics();
        var scenarios = options.Show.SelectMany(Scenario.Named).Distinct().ToList();
        if ((options.Shot ?? options.Sheet) is null)
        {
            Watch(scenarios is [var only] ? only : throw new FormatException(
                $"The window shows one of these at a time, --sheet all of them: {string.Join(", ", scenarios.Select(one => one.Name))}"));
            return true;
        }
        Log.Output = null;
        // The graphics stay when the window goes, and no frame is drawn that nobody asks for.
        Window.Open("Troupe", options.Size.Width, options.Size.Height, unseen: true);
        Window.Close();
        int failed = scenarios.Count(scenario => !Photograph(scenario));
        if (options.Sheet is { } sheet) ContactSheet.Write(sheet, pictures).ForEach(Console.WriteLine);
        if (failed > 0) Console.WriteLine($"{failed} of {scenarios.Count} failed");
        return failed == 0;
    }

    /// <summary>A scenario that fails leaves a picture of where it did.</summary>
    private bool Photograph(Scenario scenario)
    {
        var watch = Stopwatch.StartNew();
        int first = pictures.Count;
        using var game = new Driver { Photographer = name => Keep(name == "" ? scenario.Name : $"{scenario.Name}.{name}") };
        var faults = scenario.Play(game, options.After);
        if (!game.IsFinished) Keep($"{scenario.Name}.failed");
        for (int i = first; i < pictures.Count; i++) pictures[i] = pictures[i] with { Failed = faults.Count > 0 };
        Console.WriteLine($"{(faults.Count > 0 ? "FAILED" : "ok")} {scenario.Name} ({watch.Elapsed.TotalSeconds:0.0} s)");
        foreach (string fault in faults) Console.WriteLine($"  {fault}");
        if (options.Sheet is null) pictures[first..].ForEach(picture => Console.WriteLine($"  {picture.File}"));
        return faults.Count == 0;
    }

    private void Keep(string name)
    {
        string beside = Path.ChangeExtension(options.Shot ?? options.Sheet!, null);
        string file = options.Shot is { } shot && shot.EndsWith(".png", StringComparison.OrdinalIgnoreCase)
            ? pictures.Count == 0 ? shot : $"{beside}-{pictures.Count + 1}.png"
            : Path.Combine(beside, name.Replace('/', '-') + ".png");
        var picture = Screen.Read();
        Files.Write(file, Screen.ToPng(picture));
        EngineObject.DestroyNow(picture);
        pictures.Add((name, file, false));
    }

    /// <summary>Plays the way, then leaves the game to the watcher, and begins anew whenever a shipped file is saved.</summary>
    private static void Watch(Scenario scenario)
    {
        using var files = new FileSystemWatcher(Files.ShippedFolder) { IncludeSubdirectories = true, EnableRaisingEvents = true };
        using var saved = new ManualResetEventSlim();
        files.Changed += (_, _) => saved.Set();
        files.Renamed += (_, _) => saved.Set();
        do
        {
            saved.Reset();
            using var game = new Driver { IsWatched = true };
            try { scenario.Way(game); }
            catch (DriverException e) { Console.Error.WriteLine(e.Message); }
            catch (OperationCanceledException) { return; }
            game.Watch();
            while (!saved.IsSet && Loop.Turn()) { }
            // The picture stands while the next game is stepped; no frame of that is drawn.
            Window.Freeze();
        }
        while (saved.IsSet);
    }
}
