using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;
using static Troupe.World.Figures.HairSheet;

namespace Troupe.World.Figures;

/// <summary>
/// Hair with volume, in the measure of the head: a cap, on it the drawn fringe and side locks, and behind them whatever her cut
/// asks for. All is made of locks that lie on some surface.
/// </summary>
internal sealed partial class Hairdo(Shell shell, Rig rig, Look look)
{
    /// <summary>The ball on which the hair lies.</summary>
    public static readonly Vector3 Centre = new(0, -19, -2), Radii = new(55, 52, 51.5f);

    private readonly Hair drawn = new(new Pen(null!), look);
    private readonly Random random = new(look.Seed * 7919);
    private readonly Paint paint = Paint.Pictured(look.Hair);

    /// <summary>A point of a lock before it is given any thickness.</summary>
    /// <param name="Along">Its place on the strip.</param>
    /// <param name="Free">0 where the lock lies on others, 1 where it hangs by itself and needs an outline.</param>
    private readonly record struct Spot(Vector3 At, Vector3 Outward, float Thickness, float Along, float Free, Pull Pull);

    public void Build() => shell.In(Measure.Head, () =>
    {
        Cap();
        Back();
        foreach (var (index, line) in drawn.SideLines().Index()) SideLock(line, index);
        Fringe();
        if (look.Wears("ahoge")) StrayHair();
    });

    /// <summary>The point of the ball's front that lies behind one of the drawing; below its middle, of a wall that leans in.</summary>
    public static Vector3 OnBall(float x, float y)
    {
        float up = Math.Min(0, y - Centre.Y) / Radii.Y, aside = x / Radii.X;
        float depth = Radii.Z - 0.13f * Math.Clamp(y - Centre.Y, 0, 40);
        return new Vector3(x, y, Centre.Z + depth * MathF.Sqrt(Math.Max(0.07f, 1 - up * up - aside * aside)));
    }

    public static Vector3 Outward(Vector3 at) => Vector3.Normalize((at - Centre) with { Y = Math.Min(at.Y - Centre.Y, 0) });

    /// <summary>The place on the strip that keeps the shine level all round the head.</summary>
    private static float AlongAt(Vector3 at, float below) => at.Y < Centre.Y
        ? Rim * MathF.Acos(Math.Clamp(-Outward(at).Y, 0, 1)) / (MathF.PI / 2) : Rim + (1 - Rim) * (at.Y - Centre.Y) / below;

    /// <summary>A lock is a roof over its surface; it has an underside only from <paramref name="closedFrom"/> on.</summary>
    /// <param name="spot">By the row and the place across, from -1 to 1.</param>
    private void Lock(float[] rows, float closedFrom, Strip strip, Func<float, float, Spot> spot, bool broad = false, float dark = 0)
    {
        const float under = 2, closing = 3;
        float[] roof = shell.Fine && broad ? [-1, -0.5f, 0, 0.5f, 1] : [-1, 0, 1];
        shell.Skin(rows, [.. roof, under, closing], (row, column) =>
        {
            float across = column switch { under => 0, closing => -1, _ => column };
            var at = spot(row, across);
            bool inside = column == under;
            float height = inside ? -0.5f * at.Thickness - 1.2f * Math.Min(at.Thickness, 1) : at.Thickness * (1 - across * across);
            var looks = paint with
            {
                Tint = SKColors.White.Shade(inside ? 0.16f : dark * 0.22f),
                Shade = inside ? 1 : Math.Max(dark, 0.14f),
                Line = Spline.Ramp(0.03f, 0.14f, at.Along),
                Ink = paint.Ink.Mix(look.Hair, 0.22f * (1 - at.Free)),
            };
            return new Corner(at.At + at.Outward * height, looks, at.Pull)
            {
                Uv = At(strip, across, at.Along), Round = inside ? -at.Outward : at.Outward, RoundLight = 0.72f, RoundLine = 1 - at.Free,
                IsGap = inside && row < closedFrom,
            };
        });
    }

    /// <summary>What shows between the locks, from the hairline over the ears down to the nape.</summary>
    private void Cap() => shell.Skin([.. Spline.Steps(shell.Pick(7, 4)), 1.1f], shell.Ring(20, 12), (t, angle) =>
    {
        float aside = MathF.Abs(angle), x = 50 * MathF.Sin(angle);
        float forehead = float.Lerp(drawn.Parting.Y - 4, -28, Spline.Ramp(0, 34, MathF.Abs(x - drawn.Parting.X)));
        float edge = aside < 1 ? forehead : Spline.Value(aside, (1, -28), (1.35f, -6), (1.75f, 0), (2.2f, 26), (MathF.PI, 36));
        float end = MathF.Acos(Math.Clamp((Centre.Y - edge) / 60, -1, 1)) - (edge < Centre.Y ? 0.05f : 0);
        var (sin, cos) = MathF.SinCos(end * Math.Min(t, 1));
        var way = new Vector3(sin * MathF.Sin(angle), -cos, sin * MathF.Cos(angle));
        var radii = (Radii - new Vector3(1.6f)) * (t > 1 ? 0.8f : 1)
            * (cos < 0 ? new Vector3(1 + cos * 0.2f, 1.1f, 1 + cos * 0.3f) : Vector3.One);
        var at = Centre + way * radii;
        return new Corner(at, paint with { Shade = Spline.Ramp(-30, 0, at.Y), Line = 0.8f }, Skeleton.Head)
        {
            Uv = At(Strip.Plain, 0, AlongAt(at, 200)), Round = way, RoundLight = 1, RoundLine = 1,
        };
    });

    /// <summary>Each lock lies flat, and clear of those below it: where two cut through each other their lines break up.</summary>
    private void Fringe()
    {
        var laid = new List<(Hair.LockLine Blade, int Layer)>();
        foreach (var blade in drawn.FringeLines().Where(blade => shell.Fine || blade.Width > 12))
        {
            var under = laid.Where(x => MathF.Abs(x.Blade.Line[2].X - blade.Line[2].X) < (x.Blade.Width + blade.Width) * 0.75f);
            laid.Add((blade, under.Select(x => x.Layer + 1).DefaultIfEmpty().Max()));
        }
        foreach (var (blade, layer) in laid) FringeLock(blade, (float)layer / laid.Max(x => x.Layer));
    }

    /// <param name="layer">From 0 for the undermost to 1.</param>
    private void FringeLock(Hair.LockLine blade, float layer)
    {
        var drawnLine = Curve.Sample(blade.Line, 6).Select(p => OnBall(p.X, p.Y)).Select(p => p.Y < Centre.Y ? Hug(p) : p).ToArray();
        // The drawing begins above the forehead; the hair itself at the crown.
        var crown = Hug(new Vector3(drawn.Parting.X * 0.3f, -70, 0));
        Vector3[] line = [crown, Hug(Vector3.Lerp(crown, drawnLine[0], 0.55f) + Vector3.UnitX * blade.Line[^1].X * 0.06f), .. drawnLine];
        float[] rows = shell.Pick<float[]>([0, 0.12f, 0.25f, 0.33f, 0.41f, 0.5f, 0.6f, 0.7f, 0.8f, 0.9f, 1],
            [0, 0.14f, 0.27f, 0.37f, 0.47f, 0.57f, 0.68f, 0.84f, 1]);
        Lock(rows, 0.65f, Strip.Fringe, (t, across) =>
        {
            float fading = Math.Max(0, t - 0.5f) / 0.5f;
            float width = Spline.Value(t, (0, 0.1f), (0.25f, 0.6f), (0.52f, 1))
                * (blade.Blunt ? 1 - 0.16f * fading : 1 - MathF.Pow(fading, 1.4f));
            var spot = Beside(line, t, across * blade.Width * 0.56f * width);
            float lift = (0.2f + 3.8f * layer) * Spline.Ramp(0, 0.5f, t);
            return spot with
            {
                At = Laid(spot.At) + spot.Outward * lift,
                Thickness = t == 1 ? 0 : 0.3f * Spline.Ramp(0.6f, 0.8f, t),
                Along = AlongAt(spot.At, 60),
                Free = Spline.Ramp(0.62f, 0.82f, t),
            };
        }, broad: blade.Width > 12);
    }

    /// <summary>The point of the ball, or of the wall below it, that lies over or under another.</summary>
    private static Vector3 Laid(Vector3 at)
    {
        if (at.Y < Centre.Y) return Hug(at);
        var radii = Radii with { Z = Radii.Z - 0.13f * Math.Min(at.Y - Centre.Y, 40) };
        return (Centre + Vector3.Normalize((at - Centre) with { Y = 0 } / radii) * radii) with { Y = at.Y };
    }

    private void SideLock(Hair.LockLine side, int index)
    {
        int sign = MathF.Sign(side.Line[0].X);
        float length = side.Line[^1].Y;
        bool inner = side.Width < 11.5f && look.Sides != "none";
        var hanging = Curve.Sample(side.Line, 4).Skip(1)
            .Select(p => new Vector3(p.X + sign * (1.5f - 0.14f * Math.Max(0, p.Y - 10)), p.Y,
                (inner ? 18 : 11) + 0.13f * Math.Max(p.Y, 0))).ToArray();
        Vector3[] line =
            [Hug(new(sign * 16, -68, 3)), Hug(new(sign * 39, -52, 11)), Hug(new(sign * 49, -26, inner ? 17 : 11)), .. hanging];
        var chain = length < 45 ? null : rig.Chain(sign > 0 ? "L_side" : "R_side", Skeleton.Head, Swing.LooseHair, shell.Frame,
            new(sign * 49, 10, 15), new(sign * 48, 44, 19), new(sign * 46, 78, 23));
        Lock(Spline.Steps(shell.Pick(13, 9)), 0.1f, index % 2 == 0 ? Strip.Lock : Strip.OtherLock, (t, across) =>
        {
            float width = Spline.Ramp(-0.1f, 0.3f, t) * (side.Blunt ? 1 : MathF.Pow(1 - MathF.Pow(t, 4), 0.9f));
            var spot = Beside(line, t, across * side.Width * 0.62f * width);
            return spot with
            {
                At = spot.At + spot.Outward * (inner ? 4 : 2.8f) * Spline.Ramp(-0.05f, 0.3f, t),
                Thickness = side.Blunt && t == 1 ? 0 : (0.8f + 2 * Spline.Ramp(0.3f, 0.6f, t)) * width,
                Along = AlongAt(spot.At, Math.Max(length + 19, 80)),
                Free = Spline.Ramp(0.4f, 0.55f, t),
                Pull = chain?.At((spot.At.Y - 10) / 34) ?? Skeleton.Head,
            };
        });
    }

    /// <summary>A spot beside a line that runs over the head, bent round it.</summary>
    private static Spot Beside(Vector3[] line, float t, float aside)
    {
        var middle = Spline.Through(line, t);
        var outward = Outward(middle);
        var across = Vector3.Normalize(Vector3.Cross(Spline.Along(line, t), outward));
        // What runs round the side of the head is as wide from the front as it was drawn.
        aside *= 1 + 0.3f * outward.X * outward.X;
        var at = middle + across * aside - outward * (aside * aside / (2 * Radii.X));
        return new Spot(at, Outward(at), 0, 0, 0, Skeleton.Head);
    }

    /// <summary>The nearest point of the ball, or so far above it.</summary>
    public static Vector3 Hug(Vector3 at, float above = 0) =>
        Centre + Vector3.Normalize((at - Centre) / Radii) * (Radii + new Vector3(above));

    private void StrayHair()
    {
        var chain = rig.Chain("stray", Skeleton.Head, Swing.Spring, shell.Frame, new(2, -70, 10), new(6, -94, 16));
        Wisp(3.6f, new(2, -66, 8), new(-3, -83, 10), new(8, -94, 17), new(23, -85, 25));
        Wisp(2.1f, new(3, -66, 8), new(6, -78, 4), new(16, -82, -3));

        void Wisp(float width, params Vector3[] line) => Lock(Spline.Steps(shell.Pick(9, 5)), 0, Strip.Plain, (t, across) =>
        {
            float size = width * Spline.Value(t, (0, 0.5f), (0.4f, 1), (1, 0));
            var aside = Vector3.Normalize(Vector3.Cross(Spline.Along(line, t), Measure.Out));
            var outward = Vector3.Cross(aside, Spline.Along(line, t));
            return new Spot(Spline.Through(line, t) + aside * across * size, outward, size * 0.8f, 0.2f + t * 0.2f, 1, chain.At(t * 2));
        });
    }
}
