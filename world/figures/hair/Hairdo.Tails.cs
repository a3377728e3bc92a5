/*
 * Builds the hair of a tied cut: tails, wound drills, braids and buns. Tied reads look.Back, gets
 * the tie from TieOf, mirrors it for cuts worn on both sides and hands each side to one builder.
 * Tails and the tuft of a braid go through Bundle, which like Drill and Bun lays its surface with
 * Lock; the lobes of a braid are skinned directly. Positive X is her left and Y grows downward.
 * Headwear places its ribbons by TieOf and BraidEnd, so ties and ribbons move together.
 */
using System.Numerics;
using static Troupe.World.Figures.HairSheet;

namespace Troupe.World.Figures;

internal sealed partial class Hairdo
{
    /// <summary>Where a cut is tied on her left side, or in its one place.</summary>
    public static Vector3 TieOf(string cut) => cut switch
    {
        "pony" => Hug(new(20, -56, -34), 1),
        "sidepony" => Hug(new(50, -30, -14), 1),
        "twin" => Hug(new(45, -42, -12), 1),
        "lowtwin" => new(33, 27, -17),
        "low" => new(0, 35, -23),
        "drill" => new(52, -8, -14),
        "twinbraid" => new(39, 24, -12),
        "bun" => Hug(new(0, -70, -26), 11),
        "twinbun" => Hug(new(40, -57, -10), 8),
        _ => new(0, -8, -55),
    };

    /// <summary>The line along which a braid on her left side hangs, over the shoulder.</summary>
    private static Vector3[] BraidLine(string cut) => cut == "braid"
        ? [new(12, 28, -30), new(31, 46, -8), new(34, 70, 19), new(29, 102, 29), new(27, 140, 28)]
        : [TieOf(cut), new(45, 48, 4), new(43, 74, 21), new(39, 100, 26), new(38, 124, 26)];

    /// <summary>The ribbon that ends a braid: where it sits and what moves it.</summary>
    public static (Vector3 At, Pull Pull) BraidEnd(Rig rig, string cut, int side) =>
        (Spline.Through(Mirrored(BraidLine(cut), side), BraidsUpTo), BraidChain(rig, cut, side).Along(BraidsUpTo));

    /// <summary>
    /// The share of a braid's line that lobes cover; ribbon and tuft start at the same place, which
    /// keeps all three joined.
    /// </summary>
    private const float BraidsUpTo = 0.86f;

    /// <summary>
    /// Braid and BraidEnd both come here, so lobes and ribbon hang by the same name and points. The
    /// points are in the measure of the head.
    /// </summary>
    private static Chain BraidChain(Rig rig, string cut, int side) =>
        rig.Chain(Named("braid", side), Skeleton.Head, Swing.Tail, Measure.Head, Mirrored(BraidLine(cut), side));

    private static Vector3[] Mirrored(Vector3[] line, int side) => [.. line.Select(p => p with { X = p.X * side })];

    private static string Named(string name, int side) => (side > 0 ? "L_" : "R_") + name;

    private void Tied()
    {
        Nape();
        // These five cuts are built twice, the rest once with side 1. A new paired cut must be
        // listed here too, or only her left side gets hair.
        foreach (int side in look.Back is "twin" or "lowtwin" or "drill" or "twinbraid" or "twinbun" ? (int[])[1, -1] : [1])
        {
            var tie = TieOf(look.Back) * new Vector3(side, 1, 1);
            string name = Named("tail", side);
            switch (look.Back)
            {
                case "low": Tail(name, tie, new(0.45f, 0, -0.7f), 112, 22); break;
                case "pony": Tail(name, tie, new(0.85f, 0, -0.75f), 132, 33); break;
                case "sidepony": Tail(name, tie, new(0.8f, 0, -0.3f), 112, 27); break;
                case "twin": Tail(name, tie, new(side * 0.92f, 0, -0.36f), 146, 29); break;
                case "lowtwin": Tail(name, tie, new(side * 0.95f, 0, -0.5f), 90, 20); break;
                case "drill": Drill(name, tie, side); break;
                case "braid" or "twinbraid": Braid(side); break;
                default: Bun(tie, look.Back == "bun" ? 22 : 17.5f); break;
            }
        }
    }

    /// <summary>It springs out from where it is tied, falls, and flicks at its end.</summary>
    private void Tail(string name, Vector3 tie, Vector3 away, float length, float width)
    {
        Vector3 P(float reach, float down) => tie + away * width * reach + Measure.Down * down;
        // High ties lift the second point, low ones drop it. For pony, away is 1.13 long and
        // spring 0.34, so the point moves by -33 * 0.34 + 132 * 0.04, about 6 upward; for low it
        // goes about 8 down.
        float spring = away.Length() * (tie.Y < -20 ? 0.3f : -0.2f);
        Vector3[] line = [P(-0.12f, 2), P(0.62f, -width * spring + length * 0.04f), P(1.18f, length * 0.32f), P(0.98f, length * 0.66f),
            P(1.2f, length)];
        // The chain leaves out the root: the line has five points, the chain four. So t * 4 - 1
        // gives 0 at the second point, where t is 0.25, and 3 at the tip.
        var chain = rig.Chain(name, Skeleton.Head, Swing.Tail, shell.Frame, line[1..]);
        Bundle(line, Vector3.Cross(away, Measure.Down), shell.Pick(7, 5), shell.Pick(15, 10), 0.7f, t => chain.At(t * 4 - 1),
            t => width * Spline.Value(t, (0, 0.17f), (0.1f, 0.24f), (0.28f, 0.54f), (0.52f, 0.7f), (0.78f, 0.52f), (1, 0.2f)));
    }

    /// <summary>Locks round a line, twisting, whose tips part.</summary>
    private void Bundle(Vector3[] line, Vector3 aside, int count, int steps, float twist, Func<float, Pull> pull, Func<float, float> radius)
    {
        float[] rows = [.. Spline.Steps(steps).Select(t => MathF.Pow(t, 1.25f))];
        for (int k = 0; k < count; k++)
        {
            // The first lock runs the full length and draws no random number; the others end
            // between 0.86 and 0.99. An added or moved draw changes the locks built after it.
            float angle = k * MathF.Tau / count, end = k == 0 ? 1 : 0.86f + 0.13f * random.NextSingle();
            Lock(rows, 0.6f, k % 2 == 0 ? Strip.Lock : Strip.OtherLock, (row, across) =>
            {
                // Up to row 0.68, t equals row; beyond it t lags, so that row 1 lands on end. With
                // end 0.9, row 0.84 gives tip 0.5, t 0.79 and width 0.71.
                float tip = Math.Max(0, row - 0.68f) / 0.32f, t = row - (1 - end) * tip, width = 1 - MathF.Pow(tip, 1.8f);
                var along = Spline.Along(line, t);
                // Aside must not run parallel to the line, or nothing is left here to normalize.
                var u = Vector3.Normalize(aside - along * Vector3.Dot(aside, along));
                // Each lock covers its share of the circle, 36 degrees either way for 5 locks, so
                // neighbours meet while width is 1 and part as it shrinks.
                var (sin, cos) = MathF.SinCos(angle + twist * t + across * width * MathF.PI / count);
                var outward = u * cos + Vector3.Cross(along, u) * sin;
                float strip = Spline.Value(row, (0, 0.12f), (0.3f, Shine), (0.5f, 0.48f), (1, 1));
                return new Spot(Spline.Through(line, t) + outward * (radius(t) * 0.86f), outward, radius(t) * 0.13f * width, strip,
                    Spline.Ramp(0, 0.4f, tip), pull(t));
            });
        }
    }

    /// <summary>One broad lock wound round a dark core.</summary>
    private void Drill(string name, Vector3 tie, int side)
    {
        const float turns = 5.5f;
        Vector3[] line =
            [tie, tie + new Vector3(side * 12, 34, 0), tie + new Vector3(side * 13, 72, -7), tie + new Vector3(side * 10, 112, -12)];
        var chain = rig.Chain(name, Skeleton.Head, Swing.Tail, shell.Frame, line);
        static float Radius(float t) => Spline.Value(t, (0, 8), (0.16f, 15.5f), (0.5f, 13), (1, 3.5f));
        Lock(Spline.Steps(shell.Pick(72, 42)), 0, Strip.Lock, (t, across) =>
        {
            // Across runs along the line, not round it. One turn advances 1 / 5.5 of the line and
            // the lock takes 0.47 / 5.5 to either side, 0.94 of the turn, so the core shows
            // through a narrow gap.
            float width = Spline.Ramp(-0.06f, 0.06f, t) * (1 - MathF.Pow(t, 14)), down = t + across * width * 0.47f / turns;
            var (sin, cos) = MathF.SinCos(t * turns * MathF.Tau);
            var outward = new Vector3(side * sin, 0, cos);
            // Each turn passes through the shine where it looks forward.
            return new Spot(Spline.Through(line, down) + outward * Radius(down), outward, 3.6f * width,
                0.5f - 0.25f * MathF.Pow(cos, 4) + 0.3f * t * t, 1,
                chain.Along(down));
        });
        shell.Skin(Spline.Steps(5, 0, 0.94f), shell.Ring(7, 5), (t, angle) => new Corner(
            Spline.Through(line, t) + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * Radius(t) * 0.8f,
            paint with { Shade = 1, Line = 0 }, chain.Along(t))
        { Uv = At(Strip.Plain, 0, 0.5f) });
    }

    /// <summary>Lobes that lean together from left and right, and a tuft.</summary>
    private void Braid(int side)
    {
        var line = Mirrored(BraidLine(look.Back), side);
        var chain = BraidChain(rig, look.Back, side);
        int lobes = shell.Pick(15, 11);
        for (int k = 0; k < lobes; k++)
        {
            float t = BraidsUpTo * (k + 0.2f) / lobes, size = 1 - 0.34f * t, lean = k % 2 * 2 - 1;
            var along = Spline.Along(line, t);
            var aside = Vector3.Normalize(Vector3.UnitX - along * along.X);
            var axis = Vector3.Normalize(along - aside * lean * 0.5f);
            var u = Vector3.Normalize(aside - axis * Vector3.Dot(aside, axis));
            var v = Vector3.Cross(along, aside);
            var middle = Spline.Through(line, t) + aside * lean * 3.6f * size;
            shell.Skin(Spline.Steps(shell.Pick(5, 3), 0, MathF.PI), shell.Ring(6, 4), (down, angle) =>
            {
                var round = (u * MathF.Sin(angle) * 6.2f + v * MathF.Cos(angle) * 6.8f) * MathF.Sin(down) * size;
                // Length ignores size, so only the girth tapers. Where there are 11 lobes instead
                // of 15, each is longer to bridge the wider spacing.
                var at = middle + round - axis * MathF.Cos(down) * shell.Pick(12.5f, 16);
                // The pull is taken at the lobe's own t, the same for all its corners, so a lobe
                // swings as one stiff piece.
                return new Corner(at, paint with { Line = 0.8f }, chain.Along(t))
                { Uv = At(Strip.Lock, MathF.Sin(angle) * 0.9f, 0.4f + down * 0.09f) };
            });
        }
        var knot = Spline.Through(line, BraidsUpTo);
        // The whole tuft takes the pull of the braid's end, so it does not bend by itself.
        Bundle([knot, knot + Measure.Down * 14, knot + new Vector3(side * 3, 30, 0)], Vector3.UnitX, shell.Pick(4, 3), shell.Pick(5, 3),
            0.4f,
            _ => chain.Along(1), t => Spline.Value(t, (0, 3), (0.45f, 7.4f), (1, 3)));
    }

    /// <summary>Locks wound to a ball.</summary>
    private void Bun(Vector3 middle, float radius) => shell.In(Measure.Facing(middle, middle - Centre), () =>
    {
        int count = shell.Pick(6, 4);
        for (int k = 0; k < count; k++)
        {
            float angle = k * MathF.Tau / count;
            // Down is the angle from the pole that faces away from the head; it stops at 2.5,
            // short of pi, which leaves the ball open where it sits on the hair. A closedFrom of 9
            // lies beyond every row, so the whole underside is a gap.
            Lock(Spline.Steps(shell.Pick(8, 4), 0, 2.5f), 9, Strip.Lock, (down, across) =>
            {
                var (sin, cos) = MathF.SinCos(angle + down * 0.8f + across * MathF.PI / count);
                var outward = new Vector3(MathF.Sin(down) * sin, MathF.Sin(down) * cos, MathF.Cos(down));
                return new Spot(outward * (radius - 1.5f), outward, 2.6f * MathF.Sin(down), 0.16f + down * 0.13f, 0, Skeleton.Head);
            });
        }
    });
}
