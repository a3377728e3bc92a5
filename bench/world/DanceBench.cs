/*
 * Puts each song's choreography into figures: how fast the hands move in three kinds of passage,
 * how much the other dancers differ from the first, and how far the hips travel sideways. Measure
 * films the dance, picks the frames of a kind of passage and averages the distances from Apart
 * over them, between neighbouring frames or between dancers.
 */
using System.Numerics;
using Troupe.World.Cast;
using Troupe.World.Dances;
using Troupe.World.Figures;
using Troupe.World.Music;

namespace Troupe.Bench;

/// <summary>What can be said of dances without watching them.</summary>
internal static class DanceBench
{
    [Measure("what the idols dance")]
    public static void Measure()
    {
        Console.WriteLine("hands in verse, chorus and last chorus; how far the others' are from the middle's; how far all get aside");
        foreach (var song in Roster.Songs)
        {
            var dance = new Choreography(song);
            var takes = dance.Film()[..Formation.Places];
            // Starts one frame into the passage, since the speed looks back at the frame before.
            IEnumerable<int> FramesOf(PassageKind kind) =>
                from passage in dance.Music.Passages.Where(x => x.Kind == kind)
                let first = (int)(dance.SecondsAt(passage.Bar) * Take.Rate) + 1
                from frame in Enumerable.Range(first, (int)(dance.SecondsAt(passage.EndBar) * Take.Rate) - first)
                select frame;
            float SpeedIn(PassageKind kind) =>
                FramesOf(kind).Average(frame => takes.Average(x => Apart(x.Frames[frame - 1], x.Frames[frame]))) * Take.Rate;

            float unlike = FramesOf(PassageKind.Chorus)
                .Average(frame => takes[1..].Average(x => Apart(x.Frames[frame], takes[0].Frames[frame])));
            float aside = takes.Average(x => x.Frames.Max(posture => posture.Hips.X) - x.Frames.Min(posture => posture.Hips.X));
            Console.WriteLine($"{song.Id,2} {song.Mood,-10}{SpeedIn(PassageKind.Verse):0.00} {SpeedIn(PassageKind.Chorus):0.00} "
                + $"{SpeedIn(PassageKind.LastChorus):0.00} m/s {unlike * 100,5:0.0} cm {aside,4:0.0} m");
        }
    }

    /// <summary>
    /// Hands are taken relative to the hips, so that walking across the stage counts as no movement
    /// and dancers in different places can be compared.
    /// </summary>
    private static float Apart(Posture one, Posture other) => ((Limbs[])[Skeleton.Left, Skeleton.Right])
        .Average(side => Vector3.Distance(one.PlaceOf(side.Hand) - one.Hips, other.PlaceOf(side.Hand) - other.Hips));
}
