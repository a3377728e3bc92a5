using System.Numerics;
using Troupe.World.Figures;

namespace Troupe.World.Dances;

/// <summary>
/// One idol's part. She is told her moves in the order of their beats, legs and arms apart, and can then say how she stands at
/// any moment.
/// </summary>
/// <param name="seed">No two dance quite alike: it decides how late she is, how far she reaches, and how she breathes.</param>
internal sealed partial class Dancer(Feel feel, int seed = 0)
{
    /// <summary>In seconds: what hangs on the trunk follows it.</summary>
    private const float ChestLag = 2 / 60f, HeadLag = 4 / 60f, HandLag = 5 / 60f;

    /// <summary>Degrees that a head can be turned against the body.</summary>
    private const float FarthestLook = 55;

    private readonly Footwork footwork = new(feel);
    private readonly ArmGlides right = new(feel.Snap), left = new(feel.Snap);
    private readonly Glide chest = new(feel.Snap * 0.8f), head = new(feel.Snap * 0.6f), energy = new(0), gaze = new(0);
    private readonly float late = seed * 3 % 5 / 4f * 2 / 60, size = 1 - seed * 2 % 5 * 0.012f;

    public Feel Feel => feel;

    /// <summary>What her poses ask of her eyes, from which beat on.</summary>
    public List<(float Beat, Eyes Eyes)> Looks { get; } = [];

    /// <param name="place">Where she belongs at a beat, and how many degrees she is turned to her right; the origin without it.</param>
    /// <param name="leaps">Onto the first beat.</param>
    public void Step(Move legs, float from, float beats, bool mirrored = false, Func<float, (Vector3 At, float Facing)>? place = null,
        bool leaps = false)
    {
        foreach (var key in legs.Fill(from, beats, mirrored))
        {
            var (at, facing) = place?.Invoke(key.Beat) ?? default;
            footwork.Add(key with { Hops = key.Hops || leaps && key.Beat == from }, at, facing);
        }
    }

    /// <summary>From a beat on she looks so many degrees to the right of the audience.</summary>
    public void Look(float beat, float degrees) => gaze.Add(beat, new Vector3(0, degrees, 0));

    /// <param name="force">How much she bounces and leans: 1 is all that a song asks for, until its last chorus.</param>
    /// <param name="skipped">How many beats of the move are left out at its beginning.</param>
    public void Gesture(Move arms, float from, float beats, bool mirrored = false, float force = 1, float skipped = 0)
    {
        // At full force she throws herself into it: a small body must lean far to be read from the last row.
        // A soft dance has no bounce to show its beat, and leans sooner.
        var lean = Vector3.One + new Vector3(0.4f, 0.15f, 0.8f) * MathF.Pow(force, feel.IsSoft ? 1 : 4);
        foreach (var key in arms.Fill(from, beats, mirrored, skipped))
        {
            var pose = Repertoire.PoseOf(key);
            if (force > 1) pose = Repertoire.Widen(pose);
            right.Add(key.Beat, pose.Right);
            left.Add(key.Beat, pose.Left);
            chest.Add(key.Beat, pose.Chest * lean);
            head.Add(key.Beat, pose.Head * lean);
            energy.Add(key.Beat, new Vector3(force));
            Looks.Add((key.Beat, pose.Eyes));
        }
    }

    public Posture At(float seconds)
    {
        float beat = feel.BeatsOf(seconds - late), force = energy.At(beat).X;
        float Pulse(float lag) => force * feel.Bounce * MathF.Pow(MathF.Cos(MathF.PI * (beat - feel.BeatsOf(lag))), 4);
        float Drift(float period, float phase) => MathF.Sin(MathF.Tau * seconds / period + phase + seed * 1.7f);

        var footing = footwork.At(beat);
        // The hip over the standing leg rises, and the shoulders tilt against it.
        var hipsTurn = Turns.Of(new(-footing.Hips.Y * 40, footing.Facing + footing.Twist, -footing.Weight * (6 + 3 * force)));
        var posture = Stand(footing, hipsTurn, Pulse(0));

        var bend = chest.At(beat - feel.BeatsOf(ChestLag)).AsVector3() * size
            + new Vector3(Pulse(ChestLag) * 90 + 0.9f * Drift(3.1f, 0), footing.Twist * 0.35f + 1.2f * Drift(4.7f, 1), footing.Weight * 3);
        var chestTurn = Turns.Right(footing.Facing) * Turns.Of(bend);
        posture.TurnTo(Skeleton.Waist, Quaternion.Slerp(hipsTurn, chestTurn, 0.35f));
        posture.TurnTo(Skeleton.Spine, Quaternion.Slerp(hipsTurn, chestTurn, 0.7f));
        posture.TurnTo(Skeleton.Chest, chestTurn);

        var look = head.At(beat - feel.BeatsOf(HeadLag)).AsVector3() + gaze.At(beat).AsVector3()
            + new Vector3(Pulse(HeadLag) * 110 - 1.5f, 1.5f * Drift(3.7f, 2), footing.Weight * 2.5f + Drift(2.9f, 3));
        // Her eyes stay with the audience as far as the neck can turn: in a spin they leave it last, and are back first.
        var headTurn = Turns.Right(footing.Facing - FarthestLook * MathF.Sin(float.DegreesToRadians(footing.Facing))) * Turns.Of(look);
        posture.TurnTo(Skeleton.Neck, Quaternion.Slerp(chestTurn, headTurn, 0.45f));
        posture.TurnTo(Skeleton.Head, headTurn);

        var sag = Vector3.UnitY * (0.003f * Drift(3.1f, -0.8f) - 0.45f * Pulse(HandLag));
        Reach(posture, Skeleton.Right, right, beat, sag);
        Reach(posture, Skeleton.Left, left, beat, sag);
        return posture;
    }

    private sealed class ArmGlides(float snap)
    {
        public Glide Reach { get; } = new(snap);
        public Glide Elbow { get; } = new(snap / 2);
        public Glide Wrist { get; } = new(snap);
        public Glide Curls { get; } = new(snap / 2);
        public Glide Thumb { get; } = new(snap / 2);

        public void Add(float beat, HandPlace place)
        {
            Reach.Add(beat, place.Reach);
            Elbow.Add(beat, place.Elbow);
            Wrist.Add(beat, place.Wrist);
            Curls.Add(beat, place.Curls);
            Thumb.Add(beat, new Vector3(place.Thumb, 0));
        }
    }
}
