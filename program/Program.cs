/*
 * Starts whatever the command line asks for and turns the outcome into an exit code. Options.Read
 * comes first, then the first matching branch runs, down to the plain game when nothing else was
 * named. Expected failures are printed and give 1, as do a wanderer, career or workshop run that
 * returns false.
 */
using Troupe;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World;
using Troupe.World.Art;
using Troupe.World.Music;

AppDomain.CurrentDomain.UnhandledException += (_, e) => Tell((Exception)e.ExceptionObject);
try
{
    var options = Options.Read(args);
    // The order decides between options given together: --wander stands before --show, so names
    // given with both reach the Wanderer through the options.
    if (options.AsksForHelp) Console.WriteLine(Options.Help);
    else if (options.ServerOnly) new Game(options).Serve();
    else if (options.MakesWorld) WorldMaking.Serve();
    else if (options.MakesSounds) ShippedSounds.Write(Files.ShippedFolder);
    else if (options.MakesTitle)
    {
        TitleArt.Write(Files.ShippedFolder);
        IconArt.Write(Files.ShippedFolder);
    }
    else if (options.Lists) List();
    else if (options.Wander is { } seed) return Wanderer.Run(seed, options) ? 0 : 1;
    else if (options.Career is { } days) return Career.Run(days, options) ? 0 : 1;
    else if (options.Show.Length > 0) return new Workshop(options).Run() ? 0 : 1;
    else new Game(options, options.Song > 0 ? PlaySong : null).Run();
    return 0;

    static void List()
    {
        foreach (var scenario in Scenario.All) Console.WriteLine(scenario.Name);
        // Padding the names to 28 columns keeps the dates below one another.
        foreach (var (name, time) in Calendar.Moments) Console.WriteLine($"--at {name,-28}{Calendar.Local(time):yyyy-MM-dd HH:mm}");
    }

    // With the player's own deck.
    void PlaySong(Driver game) =>
        game.LogIn(KvScreenDef.eSCREENPATHTYPE.BLANK)
            .RequestSong(options.Song, (ZrDef.eDIFFICULTY)(options.Difficulty - 1), options.Resume);
}
catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException
    or InvalidOperationException or AggregateException or DriverException)
{
    Console.Error.WriteLine(e.Message);
    Tell(e);
    return 1;
}

// Whoever starts the game from a menu sees no terminal; whoever gives options has one, or is a script.
void Tell(Exception e)
{
    // HasTold prevents a second message when the game's window has already shown the failure.
    if (args.Length == 0 && Console.IsInputRedirected && Console.IsErrorRedirected && !Preparation.HasTold) Desktop.Tell("Troupe", e.Message);
}
