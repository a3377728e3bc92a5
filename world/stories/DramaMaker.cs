/*
 * Lists the gallery script, a bundle for each episode that is no radio drama, and a voice sheet
 * for each voiced one. Contents are made inside the callbacks, so listing builds and rehearses
 * nothing.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Music;

namespace Troupe.World.Stories;

/// <summary>A bundle for each episode, and the voices of those that are voiced. No script is packed before it was rehearsed.</summary>
internal sealed class DramaMaker : IMaker
{
    public static Drama Gallery => new(Drama.GalleryId, Screenplay.ReadText("stories/gallery/commands.txt"),
        [
            "parts.txt", "lines.csv", StoryPictures.Place("stage"), StorySounds.EffectSheet, StorySounds.MusicSheet("show"),
            StorySounds.CallSheet(Cast.Roster.Idol(1)),
            .. new[] { Mood.Normal, Mood.Smile }.Select(face => StoryPictures.Figure(Speaker.Of(Cast.Roster.Idol(1)), face)),
        ],
        new()
        {
            ["parts.txt"] = Screenplay.ReadText("stories/gallery/parts.txt"),
            ["lines.csv"] = Screenplay.ReadText("stories/gallery/lines.txt"),
        })
    { Origin = "stories/gallery/commands.txt" };

    public IEnumerable<WorldFile> List()
    {
        yield return WorldFile.OfBundle(Drama.BundleOf(Drama.GalleryId), () => Rehearsed(Gallery));
        // Radio scenes have no script; RadioMaker records them.
        foreach (var episode in Screenplay.AllEpisodes.Where(x => x.Kind != EpisodeKind.Radio))
        {
            // The shelf's title is added because Text holds only the scene's own title and rows.
            string source = $"{episode.Play.Shelf?.Title} {episode.Text}";
            var drama = WorldFile.OfBundle(Drama.BundleOf(episode.Id), () => Rehearsed(new Staging(episode).Drama), 5);
            yield return drama with { Source = source };
            if (!episode.IsVoiced) continue;
            // The name must be the one that the script's staging refers to, hence
            // StorySounds.VoiceSheet with the same episode id.
            var voices = WorldFile.Asset(KvScreenCharageki.c_AUDIO_FOLDER + StorySounds.VoiceSheet(episode.Id),
                () => VoiceMaker.Make(new Staging(episode).Voices), 400);
            yield return voices with { Source = source };
        }
    }

    /// <summary>
    /// A mistake throws in Run, so a faulty script yields no bundle.
    /// </summary>
    private static byte[] Rehearsed(Drama drama)
    {
        Rehearsal.Run(drama);
        return drama.Pack();
    }
}
