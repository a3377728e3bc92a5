/*
 * Builds the mesh of a dressed body below the chin. Build sets the body's measure and adds the
 * parts to the shared shell, so the part methods rely on being called inside it. Trunk, neck bands
 * and bows take their places from OnTrunk, a surface wrapped round the heights of the drawing, and
 * their bone weights from TrunkPull, so that skin and cloth bend together. Colour comes plain from
 * a Paint or from a swatch, a small picture looked up through the Uv of a corner.
 */
using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Figures;

/// <summary>All of her below the chin, dressed, in the measure of the body.</summary>
internal sealed partial class Costume(Shell shell, Swatches sheet, Rig rig, Look look, Outfit outfit)
{
    private readonly Trims trims = new(shell, sheet);
    private readonly Paint skin = Paint.Skin(look);

    public void Build() => shell.In(Measure.Body, () =>
    {
        Trunk();
        Neckwear();
        Skirts();
        // Neckwear adds its bow at 165 whenever there is no belt, so a grand outfit without one
        // gets both.
        if (outfit.Belt || outfit.Grand) BackBow();
        foreach (var limbs in (Limbs[])[Skeleton.Left, Skeleton.Right])
        {
            Arm(limbs);
            Hand(limbs);
            Leg(limbs);
        }
    });

    /// <summary>
    /// The pattern binds before the &amp;&amp;: None or Ruffle, and in either case puffed sleeves.
    /// The swatches, DrawnWide and Trunk all move the edge of the skin by it.
    /// </summary>
    private bool IsLowCut => outfit.Collar is Collar.None or Collar.Ruffle && outfit.Sleeve == Sleeve.Puff;

    /// <summary>The skin of the trunk at a height of the drawing; angle 0 is in front.</summary>
    private static Vector3 OnTrunk(float y, float angle, float off = 0)
    {
        float wide =
            Spline.Value(y, (40, 10.5f), (58, 9.6f), (70, 10.2f), (76, 14.5f), (81, 25), (87, 32.5f), (97, 32), (112, 29), (130, 26.2f),
            (151, 20), (172, 20.4f));
        float front =
            Spline.Value(y, (40, 12), (70, 9), (81, 12.5f), (97, 17.5f), (112, 22.5f), (124, 25), (138, 20.5f), (151, 17), (172, 17));
        float back = Spline.Value(y, (40, 9), (70, 10.4f), (81, 14.5f), (97, 17.5f), (120, 17), (151, 14), (172, 16));
        var (sin, cos) = MathF.SinCos(angle);
        float depth = MathF.CopySign(MathF.Pow(MathF.Abs(cos), 0.85f), cos) * ((cos > 0 ? front : back) + off);
        // At the sides rounding leaves cos tiny and of either sign; a depth of exactly 0 lets
        // front and back corners coincide.
        return new Vector3((wide + off) * sin, Measure.Raised(y), MathF.Abs(cos) < 1e-4f ? 0 : depth);
    }

    /// <summary>
    /// Hands the weight on from bone to bone as y grows, each step blending over the result before
    /// it, so the calls must stay in order of height. From 82 to 112 the chest holds the middle
    /// alone.
    /// </summary>
    private static Pull TrunkPull(Vector3 at)
    {
        Pull pull = Skeleton.Head;
        pull = pull.Then(Skeleton.Neck, 48, 64, at.Y).Then(Skeleton.Chest, 68, 82, at.Y).Then(Skeleton.Spine, 112, 134, at.Y)
            .Then(Skeleton.Waist, 134, 152, at.Y).Then(Skeleton.Hip, 150, 176, at.Y);
        // The neck, about 10 wide, stays inside 14 and is free of this. At x = 32 and y = 94 the
        // shoulder takes 0.85 and the chest keeps 0.15.
        float shoulder = Spline.Ramp(14, 32, MathF.Abs(at.X)) * Spline.Ramp(118, 94, at.Y);
        return Pull.Mix(pull, Skeleton.Side(MathF.Sign(at.X)).Shoulder, shoulder * 0.85f);
    }

    private void Trunk()
    {
        float[] rows = shell.Pick<float[]>([40, 56, 65, 71, 76, 81, 87, 97, 110, 122, 132, 142, 153, 170],
            [40, 62, 71, 77, 86, 102, 123, 150, 170]);
        var front = FrontSwatch();
        var back = BackSwatch();
        // The angles at the sides come twice: once for the picture of the front, once for that of the back.
        float[] half = Spline.Steps(shell.Pick(10, 6), -0.5f, 0.5f);
        // Columns count half turns: -0.5 to 0.5 in front, 2.5 to 3.5 behind. As 2.5 is 0.5 plus a
        // full turn, both corners at a side share one place, and column < 1 chooses their picture.
        shell.Skin(rows, [.. half, .. half.Select(x => x + 3)], (y, column) =>
        {
            var at = OnTrunk(y, column * MathF.PI);
            bool bare = y < (IsLowCut ? 100 : 76);
            var paint = Paint.Pictured(outfit.A) with { Ink = bare ? Paint.SkinInk : outfit.A.Ink(), Shade = y < 66 ? 0.5f : -0.1f };
            // Short of the drawn contour, which would run down her side.
            float x = Math.Clamp(at.X * 0.95f, -DrawnWide(y), DrawnWide(y));
            return new Corner(at, paint, TrunkPull(at)) { Uv = (column < 1 ? front : back)(x, y) };
        });
    }

    /// <summary>
    /// At 81 the body is 25 wide; 0.95 of that is 23.75, which this limit cuts to 22, or to 20 when
    /// low cut.
    /// </summary>
    private float DrawnWide(float y) => IsLowCut && y < 112
        ? Spline.Value(y, (70, 9.4f), (76, 13), (81, 20), (87, 25.5f), (104, 24), (112, 27))
        : Spline.Value(y, (70, 9.4f), (76, 13), (81, 22), (87, 31), (112, 28.6f), (130, 25), (151, 18), (170, 18.4f));

    /// <summary>
    /// Skin goes down first, to show wherever the body drawing leaves the neck open. Fur, cape and
    /// ruffle are kept out of the picture because Neckwear builds them as solid shapes.
    /// </summary>
    private Swatches.Swatch FrontSwatch() => sheet.Get("front", 360, 600, new SKRect(-36, 52, 36, 172), outfit.A, pen =>
    {
        pen.Fill(Shapes.Box(-40, 40, 80, IsLowCut ? 68 : 38, 0), look.Skin);
        new Body(pen, look, outfit, Pose.Quiet)
            .DrawBareFront(withCollar: outfit.Collar is not (Collar.Fur or Collar.Cape or Collar.Ruffle));
    });

    /// <summary>
    /// Painted from the lowest layer up, so that later pieces hide the ends of earlier ones: in a
    /// low cut the collar strip, from 100 to 108, covers the feet of the straps at 104.
    /// </summary>
    private Swatches.Swatch BackSwatch() => sheet.Get("back", 216, 360, new SKRect(-36, 52, 36, 172), outfit.A, pen =>
    {
        var a = outfit.A;
        var b = outfit.B;
        var c = outfit.C;
        void Piece(SKPath path, SKColor colour)
        {
            pen.Fill(path, colour);
            pen.Line(path, colour.Ink(), 1.1f);
        }

        float top = IsLowCut ? 103 : 78;
        pen.Fill(Shapes.Box(-50, 40, 100, 140, 0), a.Light(0.14f), a.Shade(0.12f), 80, 172);
        pen.Fill(Shapes.Box(-50, 40, 100, top - 40, 0), look.Skin);
        foreach (int s in (int[])[-1, 1]) pen.Taper(a.Ink().Fade(0.5f), 1.4f, (s * 18, 110), (s * 13, 140), (s * 11, 172));
        if (outfit.Collar != Collar.Kimono)
        {
            Piece(Curve.Mirror((0, 112, 1), (7, 112, 1), (4.5f, 176, 1), (0, 176, 1)), b);
            for (int i = 0; i < 4; i++)
                foreach (int s in (int[])[-1, 1]) pen.Line(Curve.Line((s * 6.4f, 115 + i * 11), (-s * 5.8f, 126 + i * 11)), c, 1.5f);
        }
        if (IsLowCut)
            foreach (int s in (int[])[-1, 1]) Piece(Curve.Ribbon([(s * 22, 104), (s * 24, 92), (s * 21, 78)], _ => 2.6f, 6), c);
        Piece(Shapes.Box(-50, top - 3, 100, outfit.Collar == Collar.Round ? 12 : 8, 0), outfit.Collar == Collar.None && !IsLowCut ? a : b);
        if (outfit.Collar == Collar.Sailor)
        {
            Piece(Shapes.Box(-27, 75, 54, 40, 2), b);
            pen.Line(Shapes.Box(-23, 60, 46, 51, 1), SKColors.White, 1.8f);
        }
        if (outfit.Belt) Piece(Shapes.Box(-50, outfit.Collar == Collar.Kimono ? 143 : 157, 100, 40, 0), c);
    });

    private void Neckwear()
    {
        var light = outfit.B.Light(0.45f);
        void Bow(float y, float size, float off = 0)
        {
            var at = OnTrunk(y, 0, off);
            // Crossing the x axis with a step down the surface gives a normal that points forward,
            // so the bow leans with the body; size 0.5 measures the slope over 15 units.
            var facing = Vector3.Cross(Vector3.UnitX, OnTrunk(y + size * 30, 0) - OnTrunk(y, 0));
            trims.Bow(Measure.Facing(at, facing, 0, size * 1.2f), outfit.Ribbon, TrunkPull(at), ends: 32);
        }

        switch (outfit.Collar)
        {
            case Collar.Sailor: Bow(118, 0.56f); break;
            case Collar.Round: Bow(91, 0.44f); break;
            case Collar.Bow: NeckBand(light, 71); Bow(90, 0.62f); break;
            case Collar.Tie: NeckBand(light, 70); break;
            case Collar.Stand: NeckBand(outfit.D, 64); break;
            case Collar.Kimono: NeckBand(outfit.B, 72); break;
            case Collar.Ruffle: Ruff(light); Bow(94, 0.42f, 2); break;
            case Collar.Fur: Fur(light); Bow(104, 0.5f, 2); break;
            case Collar.Cape: Cape(); NeckBand(light, 68, 1.5f); Bow(88, 0.5f, 4); break;
        }
        if (!outfit.Belt) Bow(165, 0.4f, 2.5f);
    }

    /// <summary>A collar that stands round the neck, open in front.</summary>
    private void NeckBand(SKColor colour, float top, float off = 0) =>
        shell.Skin([0, 1, 2], Spline.Steps(shell.Pick(14, 8), 0.35f, MathF.Tau - 0.35f), (row, angle) =>
        {
            float dip = 7 * MathF.Pow(Math.Max(0, MathF.Cos(angle)), 2);
            // Row 0 is the inner rim, row 1 the outer rim at the same height, row 2 the lower
            // edge. With the cape's off of 1.5 that edge rises by 1.5 and stands 4 out instead of
            // 1.
            var at = row == 2 ? OnTrunk(78.5f + dip - off, angle, 1 + 2 * off)
                : OnTrunk(70, angle, row == 0 ? -1 : 2.6f + dip * 0.3f) with { Y = top + dip };
            return new Corner(at, new Paint(colour, colour.Ink(), 0.7f), TrunkPull(at));
        });

    private void Ruff(SKColor colour)
    {
        const int folds = 14;
        var frill = FrillSwatch();
        // Whole steps to a fold put corners on each crease, where swell is 0, and each crest,
        // where it is 1. Using swell as the picture's x mirrors the half fold.
        shell.Skin([0, 0.5f, 1], Spline.Steps(folds * shell.Pick(4, 2), 0, folds), (t, fold) =>
        {
            float angle = fold * MathF.Tau / folds, swell = MathF.Abs(MathF.Sin(fold * MathF.PI)), front = Math.Max(0, MathF.Cos(angle));
            var at = OnTrunk(72 + t * (7 + 9 * front + 1.5f * swell) + 4 * front, angle, 0.8f + t * (2 + 2 * swell));
            return new Corner(at, new Paint(colour, colour.Ink(), 0.6f, -0.3f), TrunkPull(at)) { Uv = frill(swell, t) };
        });
    }

    /// <summary>Half a fold of a frill, from its crease at x = 0, for any colour.</summary>
    private Swatches.Swatch FrillSwatch() => sheet.Get("frill", 48, 96, new SKRect(0, 0, 1, 1), SKColors.White, pen =>
        pen.At(0, 0, 0, 0.01f, 0.01f, () =>
        {
            pen.Fill(Curve.Loop((-30, 10, 1), (0, 10, 1), (26, 110, 1), (-30, 110, 1)), SKColors.White.Shade(0.34f));
            pen.Fill(Shapes.Box(-30, 93, 160, 30, 0), SKColors.White.Shade(0.6f));
        }));

    private void Fur(SKColor colour) =>
        shell.Skin(Spline.Steps(shell.Pick(52, 26), 0, 13), shell.Ring(7, 4), (puff, round) =>
        {
            float angle = puff * MathF.Tau / 13, swell = MathF.Abs(MathF.Sin(puff * MathF.PI));
            var (sin, cos) = MathF.SinCos(angle);
            var middle = new Vector3(21.5f * sin, 80 + 4 * cos + 4 * Math.Max(cos, 0), 15 * cos);
            var at = middle + (new Vector3(sin, 0, cos) * MathF.Cos(round) + Measure.Down * MathF.Sin(round)) * (6.4f + 2.6f * swell);
            // Weights are taken at the middle of the tube, so each ring of fur moves as one piece
            // and keeps its shape.
            return new Corner(at, new Paint(colour.Shade(0.14f * (1 - swell)), colour.Ink(), 0.7f, -0.15f), TrunkPull(middle));
        });

    /// <summary>It lies on the upper arms, and rises with them.</summary>
    private void Cape()
    {
        var colour = outfit.D.Mix(outfit.A, 0.25f);
        var cloth = sheet.Get("cape", 128, 128, new SKRect(0, 0, 100, 100), colour, pen =>
        {
            pen.Fill(Shapes.Box(-20, -20, 140, 140, 0), colour.Light(0.14f), colour);
            pen.Fill(Shapes.Box(-20, 88, 140, 40, 0), outfit.C);
            pen.Fill(Shapes.Box(-20, 81, 140, 2.4f, 0), outfit.C);
            pen.Fill(Shapes.Box(-20, 0, 22.4f, 100, 0), outfit.C);
            pen.Fill(Shapes.Box(-20, 98, 140, 40, 0), outfit.C.Ink());
        });
        Corner At(float t, float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            float wide = Spline.Value(t, (0, 12), (0.3f, 33), (0.55f, 47), (1, 65)), fold = 1 + 0.035f * t * MathF.Cos(angle * 10);
            float deep = Spline.Value(t, (0, 11.5f), (0.3f, 19), (0.55f, 25), (1, cos > 0 ? 31 : 27));
            // The second curve is the height over the arms; the cube of sin keeps it near the
            // sides. So the hem lies at 124 in front and at 108 beside the arms.
            float y = float.Lerp(Spline.Value(t, (0, 76), (0.3f, 87), (0.55f, 100), (1, 124)),
                Spline.Value(t, (0, 73), (0.3f, 79.5f), (0.55f, 88), (1, 108)), MathF.Pow(MathF.Abs(sin), 3));
            var at = new Vector3(wide * sin * fold, y, deep * MathF.CopySign(MathF.Pow(MathF.Abs(cos), 0.8f), cos) * fold);
            // Capping y at 100 keeps the hem with the chest, since the spine starts at 112; from
            // 20 to 54 outwards the drape takes over.
            var pull = TrunkPull(at with { Y = Math.Min(y, 100) }).Then(Skeleton.Side(MathF.Sign(sin)).Drape, 20, 54, MathF.Abs(at.X));
            return new Corner(at, Paint.Pictured(colour), pull)
            { Uv = cloth((MathF.PI - MathF.Abs(angle - MathF.PI)) / MathF.PI * 100, t * 100) };
        }

        float[] around = Spline.Steps(shell.Pick(30, 14), 0.02f, MathF.Tau - 0.02f);
        shell.Skin(shell.Pick<float[]>([0, 0.15f, 0.3f, 0.55f, 0.8f, 1], [0, 0.3f, 0.55f, 1]), around, At);
        shell.Skin([0.55f, 1], around, (t, angle) => Lining(At(t, angle), outfit.C), lining: true);
    }

    /// <summary>
    /// Drawn in by 1.5 percent so as not to coincide with the outer cloth, 65 becoming 64, and
    /// given the same weights so that both move alike.
    /// </summary>
    private static Corner Lining(Corner outer, SKColor colour) =>
        new(outer.At * new Vector3(0.985f, 1, 0.985f), new Paint(colour.Shade(0.15f), colour.Ink(), 0, 1), outer.Pull);
}
