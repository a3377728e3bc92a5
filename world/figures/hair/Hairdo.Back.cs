using System.Numerics;
using static Troupe.World.Figures.HairSheet;

namespace Troupe.World.Figures;

internal sealed partial class Hairdo
{
    /// <summary>The locks of the back reach this far round the head on each side.</summary>
    private const float Reach = 1.88f;

    /// <summary>What hangs below the ball, by y: half its width and depth, and how far it is swept back over the shoulders.</summary>
    /// <param name="Length">Where a lock ends, by its angle from the middle of the back.</param>
    /// <param name="Taper">The length over which a lock runs to its point.</param>
    private sealed record Mane(Func<float, float> Length, Func<float, float> Wide, Func<float, float> Deep, float Taper)
    {
        public float Wave { get; init; }
        public bool Falls { get; init; }
    }

    private void Back()
    {
        switch (look.Back)
        {
            case "hip": Fall(190, 58, 0); break;
            case "long": Fall(146, 57, 0); break;
            case "halfup": Fall(118, 61, 0); Tail("tail", new(0, -8, -56), new(0, 0, -0.3f), 76, 19); break;
            case "wavy": Fall(138, 66, 6); break;
            case "fluffy": Cloud(); break;
            case "bob": Bob(54, 60, -11); break;
            case "flip": Bob(54, 56, 15); break;
            case "short": Bob(38, 56, -6); break;
            default: Tied(); break;
        }
    }

    private void Fall(float length, float spread, float wave) => Locks(new Mane(
        angle => length * (1.02f - 0.05f * angle * angle),
        y => Spline.Value(y, (-19, Radii.X), (15, 60), (length * 0.62f, spread + 13), (length, spread + 5)),
        y => Spline.Value(y, (-19, Radii.Z), (15, 50), (70, 39), (130, 36), (190, 47)), 52)
    { Wave = wave, Falls = true });

    private void Cloud() => Locks(new Mane(
        angle => 92 - 5 * angle * angle,
        y => Spline.Value(y, (-19, Radii.X), (10, 65), (45, 74), (70, 73), (92, 54)),
        y => Spline.Value(y, (-19, Radii.Z), (10, 56), (45, 55), (70, 50), (92, 34)), 26)
    { Wave = 5, Falls = true });

    private void Bob(float length, float half, float flick) => Locks(new Mane(
        angle => length + 2 - 1.5f * angle * angle,
        y => Spline.Value(y, (-19, Radii.X), (4, half + 1), (length * 0.6f, half - 1), (length, half + flick)),
        y => Spline.Value(y, (-19, Radii.Z), (4, 52), (length * 0.6f, 47), (length, 45 + flick)), flick < -8 ? 17 : 26));

    /// <summary>Close to the head, leaving the ears free.</summary>
    private void Nape() => Locks(new Mane(
        angle => Spline.Value(MathF.Abs(angle), (0, 44), (0.7f, 42), (1.15f, 33), (1.4f, 4), (1.9f, -4)),
        y => Spline.Value(y, (-19, Radii.X), (4, 52), (22, 43), (44, 19)),
        y => Spline.Value(y, (-19, Radii.Z), (4, 46.5f), (22, 35), (44, 14)), 14));

    private void Locks(Mane mane)
    {
        int count = shell.Pick(11, 9);
        float share = 2 * Reach / count;
        for (int k = 0; k < count; k++)
        {
            float angle = (k + 0.5f) * share - Reach;
            float length = mane.Length(angle) + (random.NextSingle() - 0.5f) * mane.Taper * 0.22f;
            ManeLock(mane, angle, share * 0.6f, length, k % 2, k % 2 == 0 ? Strip.Lock : Strip.OtherLock);
        }
        if (mane.Length(Reach) < 20) return;
        // A dark layer within closes the gaps between the tips.
        for (int k = 1; k < count; k += shell.Pick(1, 2))
        {
            float angle = (k + shell.Pick(0, 0.5f)) * share - Reach;
            ManeLock(mane, angle * 0.96f, share * shell.Pick(0.62f, 1.1f), mane.Length(angle) * 0.95f, -4, Strip.Lock);
        }
    }

    /// <param name="half">Half of the angle that it covers.</param>
    /// <param name="lift">Above the mane's surface; what lies within begins only below the ball.</param>
    private void ManeLock(Mane mane, float angle, float half, float length, float lift, Strip strip)
    {
        // Rows up to 0 are angles from the ball's rim to its crown, rows beyond are shares of the length below the rim.
        float below = length - Centre.Y, turn = (random.NextSingle() - 0.5f) * 0.16f;
        float[] over = lift < 0 ? []
            : shell.Pick<float[]>([-1.55f, -1.3f, -1.08f, -0.86f, -0.64f, -0.42f, -0.21f], [-1.55f, -1.2f, -0.9f, -0.6f, -0.3f]);
        int steps = (int)Math.Clamp(below / (mane.Wave > 2 ? 11 : 17) * (shell.Fine && lift >= 0 ? 1 : 0.55f), 3, 13)
            + (shell.Fine ? 1 : 0);
        float[] rows = [.. over, .. Spline.Steps(steps, lift < 0 ? 0.15f : 0).Select(t => 1 - MathF.Pow(1 - t, 1.3f))];
        bool atEdge = MathF.Abs(angle) > Reach - 2 * half;
        float closedFrom = lift < 0 || atEdge ? -1.2f : Math.Max(0, 1 - mane.Taper * 1.6f / below);
        Lock(rows, closedFrom, strip, (row, across) =>
        {
            float y = Centre.Y + Math.Max(row, 0) * below, tip = Math.Clamp(1 - (length - y) / Math.Min(mane.Taper, below), 0, 1);
            float width = 1 - MathF.Pow(tip, 1.9f);
            var at = OnMane(mane, angle + across * half * width + turn * tip * tip, row < 0 ? row : 0, y);
            var outward = Outward(at with { Z = at.Z + (mane.Falls ? 9 * Spline.Ramp(20, 70, y) : 0) });
            float body = Spline.Ramp(-1.5f, -0.2f, Math.Min(row, 0));
            // Light follows the swell of the hair, so that waves and turned ends show.
            float slope = mane.Wide(y + 3) - mane.Wide(y - 3) + Ripple(mane, y + 3) - Ripple(mane, y - 3);
            var tilted = row <= 0 ? outward : Vector3.Normalize(outward - Measure.Down * slope / 7);
            return new Spot(at + outward * (lift * 1.3f + 0.6f) * body, tilted, 2.2f * width * body, AlongAt(at, Math.Max(below, 75)),
                Math.Max(Spline.Ramp(0, 0.3f, tip), atEdge ? Spline.Ramp(0, 0.2f, row) : 0), ManePull(mane, at));
        }, broad: lift >= 0, dark: lift < 0 ? 0.8f : 0);
    }

    private static float Ripple(Mane mane, float y) => mane.Wave * 0.75f * MathF.Sin((y - 5) / 12) * Spline.Ramp(-5, 40, y);

    /// <param name="up">The angle from the ball's rim, 0 or less.</param>
    private static Vector3 OnMane(Mane mane, float angle, float up, float y)
    {
        float swept = mane.Falls ? Spline.Ramp(5, 80, y) : 0, ripple = Ripple(mane, y);
        var (sin, cos) = MathF.SinCos(angle * (1 - 0.3f * swept) + 0.012f * mane.Wave * MathF.Sin(y / 12) * Spline.Ramp(-5, 40, y));
        float round = MathF.Cos(up);
        return new Vector3(
            (mane.Wide(y) + ripple) * sin * round, y + Radii.Y * MathF.Sin(up),
                Centre.Z - 11 * swept - (mane.Deep(y) + ripple) * cos * round);
    }

    /// <summary>Three chains share the back between them.</summary>
    private Pull ManePull(Mane mane, Vector3 at)
    {
        const float top = 5;
        float end = mane.Length(0);
        if (mane.Length(Reach) < 20) return Skeleton.Head;
        Pull Of(string name, float angle) => rig.Chain(name, Skeleton.Head, mane.Falls ? Swing.LooseHair : Swing.Spring, shell.Frame,
            [.. Spline.Steps(mane.Falls ? 3 : 1, top, end).Select(y => OnMane(mane with { Wave = 0 }, angle, 0, y))])
            .Along((at.Y - top) / (end - top));
        return Of("hair", 0).Then(at.X > 0 ? Of("L_hair", 1.45f) : Of("R_hair", -1.45f), 4, 48, MathF.Abs(at.X));
    }
}
