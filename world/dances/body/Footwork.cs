using System.Numerics;
using Troupe.World.Figures;

namespace Troupe.World.Dances;

/// <summary>
/// Turns stances into steps: both feet's prints first, and the hips above them. One foot always stays on the floor, unless
/// she hops.
/// </summary>
internal sealed class Footwork(Feel feel)
{
    private const float ToesOut = 7, HopHeight = 0.11f;

    private readonly Footprints right = new(), left = new();

    /// <summary>Where the hips are over the floor and how far they are lowered; how they are turned, and who bears the weight.</summary>
    private readonly Glide hips = new(0), swing = new(feel.Snap / 2);
    private readonly List<(float Leaves, float Lands)> hops = [];
    private readonly List<Spin> spins = [];
    private (float Beat, float Weight, bool Spins)? last;

    /// <param name="place">Her place on the floor at that beat.</param>
    /// <param name="facing">Degrees to her right.</param>
    public void Add(Move.Key key, Vector3 place, float facing)
    {
        var stance = Repertoire.StanceOf(key);
        Footprints.Print PrintOf(Vector4? foot, int sign, Footprints prints) => foot is not { } at
            ? prints.Last with { At = prints.Last.At with { Y = 0 }, Heel = 0 }
            : new(place + Vector3.Transform(new Vector3(sign * at.X, at.Z, -at.Y) + Ball, Turns.Right(facing)), at.W, facing - sign * ToesOut);
        var toRight = PrintOf(stance.Right, -1, right);
        var toLeft = PrintOf(stance.Left, 1, left);
        Step(key, toRight, toLeft);

        var over = Vector3.Lerp(toLeft.At, toRight.At, 0.5f + 0.45f * stance.Weight) - Vector3.Transform(Ball, Turns.Right(facing));
        hips.Add(key.Beat, over with { Y = -stance.Lowered });
        swing.Add(key.Beat, new Vector3(stance.Turn, stance.Weight, facing));
        last = (key.Beat, stance.Weight, key.Spins);
    }

    private static Vector3 Ball => Vector3.UnitZ * Skeleton.Left.Toe.At.Z;

    private void Step(Move.Key key, Footprints.Print toRight, Footprints.Print toLeft)
    {
        float gap = key.Beat - (last?.Beat ?? key.Beat - 1), way = MathF.Min(gap, float.Lerp(0.95f, 0.62f, feel.Snap));
        (float From, float To) both = (key.Beat - way, key.Beat), rightWay = both, leftWay = both;
        if (key.Hops) hops.Add(both);
        else if (last is { } before && !toRight.IsAt(right.Last) && !toLeft.IsAt(left.Last))
        {
            // Both have to move: the free foot goes first, and the other follows when it stands.
            float half = MathF.Min(gap / 2, way);
            var first = (key.Beat - 2 * half, key.Beat - half);
            var second = (key.Beat - half, key.Beat);
            bool rightFirst = !right.Last.IsDown || left.Last.IsDown && (!toLeft.IsDown || toRight.IsDown && before.Weight <= 0);
            (rightWay, leftWay) = rightFirst ? (first, second) : (second, first);
        }
        if (last is { Spins: true } turn)
        {
            // The turn is over when the free foot comes down.
            var (pivot, ends) = turn.Weight > 0 ? (right.Last.At, leftWay.To) : (left.Last.At, rightWay.To);
            spins.Add(new(turn.Beat - 0.15f, ends, pivot, MathF.Sign(turn.Weight) * 360));
        }
        right.Add(rightWay.From, rightWay.To, toRight);
        left.Add(leftWay.From, leftWay.To, toLeft);
    }

    public Footing At(float beat)
    {
        var over = hips.At(beat + 0.1f).AsVector3();
        var turned = swing.At(beat);
        var air = Vector3.UnitY * AirAt(beat);
        var onRight = right.At(beat);
        var onLeft = left.At(beat);
        Footprints.Print Lifted(Footprints.Print print) => print with { At = print.At + air * 1.25f, Heel = print.Heel + air.Y * 260 };
        var footing = new Footing(over + air, turned.Z, turned.X, turned.Y, Lifted(onRight), Lifted(onLeft));

        int index = Sorted.LastUpTo(spins, beat, x => x.From);
        if (index < 0 || beat >= spins[index].To) return footing;
        var spin = spins[index];
        return footing.Turned(spin.Pivot, spin.Degrees * Turns.Smooth((beat - spin.From) / (spin.To - spin.From)));
    }

    private float AirAt(float beat)
    {
        int index = Sorted.LastUpTo(hops, beat, x => x.Leaves);
        if (index < 0 || beat >= hops[index].Lands) return 0;
        float part = (beat - hops[index].Leaves) / (hops[index].Lands - hops[index].Leaves);
        return HopHeight * 4 * part * (1 - part);
    }

    private readonly record struct Spin(float From, float To, Vector3 Pivot, float Degrees);
}
