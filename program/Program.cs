using Troupe;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Music;

try
{
    var options = Options.Read(args);
    if (options.AsksForHelp) Console.WriteLine(Options.Help);
    else if (options.ServerOnly) new Game(options).Serve();
    else if (options.MakesSounds) ShippedSounds.Write(Files.ShippedFolder);
    else if (options.Show is { } template && !Samples.NeedsGame(template)) TemplateShow.Run(options);
    else new Game(options, options switch
    {
        { Song: > 0 } => PlaySong,
        { Show: not null } => () => Samples.Show(options),
        _ => null,
    }).Run();
    return 0;

    // With the player's own deck.
    async Task PlaySong()
    {
        await Guide.WalkTo(KvScreenDef.eSCREENPATHTYPE.BLANK);
        KvSongOpener.Open(options.Song, (ZrDef.eDIFFICULTY)(options.Difficulty - 1), options.Resume, Loop.Quit);
    }
}
catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException
    or InvalidOperationException or AggregateException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
