/*
 * Makes one bundle for each manner and set, holding a body clip and a face clip that both loop.
 * List only names the files and hands over Pack as the way to make them; Pack writes steps and
 * gestures as strings of moves, lets a Dancer perform them and records the result.
 */
using Troupe.Engine;
using Troupe.World.Cast;
using Troupe.World.Dances;

namespace Troupe.World.Figures;

/// <summary>What an idol does in the 3D view, by her manner: she waits, greets, or shows her favourite pose. Each is a loop.</summary>
internal sealed class EmoteMaker : IMaker
{
    public const int Sets = 3;
    private const int Beats = 16;
    /// <summary>
    /// Sixteen beats at 80 a minute last 12 seconds.
    /// </summary>
    private const float Tempo = 80, Seconds = Beats * 60 / Tempo;

    public static string PathOf(Manner manner, int set) => $"Live/Emote/{manner.Name}_emote{set}";

    public IEnumerable<WorldFile> List() =>
        from manner in Manner.All
        from set in Enumerable.Range(1, Sets)
        select WorldFile.OfBundle("Resources/" + PathOf(manner, set), () => Pack(manner, set));

    private static byte[] Pack(Manner manner, int set)
    {
        // Each string must split into two gestures, as set 1 uses both; "wavein/waveout" has no
        // space and counts as one.
        string[] waiting = (manner.Temper switch
        {
            Temper.Sunny => "flare wavein/waveout",
            Temper.Lively => "hips peace",
            Temper.Gentle => "skirt chest",
            Temper.Cool => "hips think",
            Temper.Mischievous => "flare hush",
            Temper.Shy => "pray cheeks",
            Temper.Calm => "rest chest",
            Temper.Dreamy => "skirt think",
            _ => "hips welcome",
        }).Split(' ');
        // Each string begins and ends on the same gesture, which helps the loop to join.
        string arms = set switch
        {
            1 => $"{waiting[0]} . . . {waiting[0]}' . . . {waiting[1]} {waiting[1]} {waiting[1]} . {waiting[0]} . . .",
            2 => "rest . . wavein waveout wavein waveout . chest . bow . rest . . .",
            _ => $"rest . . {manner.Signature} . . . . rest . . .",
        };
        var dancer = new Dancer(Feel.Of("ballad", Tempo));
        dancer.Step(new Move("easy . . . easy' . . . stand . . . easy . . ."), 0, Beats);
        dancer.Gesture(new Move(arms), 0, Beats, force: 0.15f);
        // The moves must be in before the recording, and the loop closed before the clip is taken.
        var take = new Take(dancer, Seconds);
        take.CloseLoop();
        return Bundle.Pack(
        [
            ("emote.clip", ClipFile.Write(take.ToClip(wrap: ClipWrap.Loop))),
            ("emote_face.clip", ClipFile.Write(new Acting(dancer, Seconds, set).ToClip(ClipWrap.Loop))),
        ]);
    }
}
