/*
 * Turns each radio scene into one sheet with a single cue, by joining speech, effects and silence
 * in the order of the beats.
 */
using System.Text.RegularExpressions;
using Troupe.Engine;
using Troupe.World.Music;

namespace Troupe.World.Stories;

/// <summary>The voice dramas: each scene as one recording.</summary>
internal sealed partial class RadioMaker : IMaker
{
    public IEnumerable<WorldFile> List() => Screenplay.AllEpisodes.Where(x => x.Kind == EpisodeKind.Radio).Select(episode =>
        WorldFile.Asset(Archive.RadioFile(episode.Number) + ".acb", () => Record(episode), 3000) with { Source = episode.Text });

    private static byte[] Record(Episode episode)
    {
        var sound = new List<float>();
        foreach (var (i, beat) in episode.Beats.Index())
        {
            // Speakers without a voice add only the silence below. The last number differs for
            // each phrase of a scene: a line has at most 90 characters, so the phrase at 15 in
            // beat 2 gives 215 and cannot reach beat 3.
            if (beat is Speech { Speaker.Voice: { } idol } speech)
                foreach (Match phrase in Phrase().Matches(speech.Words))
                    sound.AddRange(Talk.Say(idol, phrase.Value, i * 100 + phrase.Index));
            else if (beat is Direction { Kind: "sound", Word: var effect }) sound.AddRange(StorySounds.Play(effect).Left);
            sound.AddRange(new float[beat is Direction { Kind: "pause" } ? Mixer.Rate : Mixer.Rate / 3]);
        }
        return CueSheetWriter.Write([new CueSource("drama", 0, [.. sound]) { BitRate = 36_000 }], withBank: false).Sheet;
    }

    // Of a longer text only the beginning would be spoken.
    [GeneratedRegex(@"\w[^、。！？…♪]*[、。！？…♪]*")]
    private static partial Regex Phrase();
}
