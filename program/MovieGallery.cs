/*
 * Makes a movie of one unit at a time, always into the same file, and plays it once the player is
 * ready. MakeNext runs at the start and on each click of the next button: it closes the player,
 * writes the movie through Background.Run and then opens it. Meanwhile OnFrame leaves the state
 * text alone until the player is ready.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Cast;
using Troupe.World.Movies;

namespace Troupe;

/// <summary>Makes a movie of each unit in turn and shows it, for the gallery.</summary>
internal sealed class MovieGallery : Component
{
    [Set] private MoviePlayer player = null!;
    [Set] private KvButtonFast buttonPlay = null!, buttonPause = null!, buttonNext = null!;
    [Set] private SceneObject filled = null!;
    [Set] private Text state = null!;
    private int next;

    protected override void OnStarted()
    {
        buttonPlay.OnClickUp(player.Play);
        buttonPause.OnClickUp(player.Pause);
        buttonNext.OnClickUp(MakeNext);
        player.Ready += player.Play;
        MakeNext();
    }

    private void MakeNext()
    {
        var unit = Roster.Units[next++ % Roster.Units.Count];
        // Closed before gallery.movie is written over. The disabled button keeps a second click
        // from starting another writer on that file.
        player.Close();
        buttonNext.SetEnabled(false);
        state.Content = $"{unit.Name} …";
        Background.Run(() =>
        {
            string file = Path.Combine(Files.DataFolder, "gallery.movie");
            Files.Write(file, new StageMovie(unit).Make());
            return file;
        }, file =>
        {
            player.Open(file);
            buttonNext.SetEnabled(true);
        });
    }

    protected override void OnFrame()
    {
        if (!player.IsReady) return;
        // Wraps a position past the end: 65 seconds into a 60-second movie shows 05.0.
        double at = player.Position % player.Length;
        filled.AnchorMax = new((float)(at / player.Length), 1);
        state.Content = $"{at:00.0} / {player.Length:00.0}";
    }
}
