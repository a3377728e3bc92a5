/*
 * Dresses the head in the measure of the head: first each extra of the look, then the ribbons and
 * rings that belong to her cut. Wear picks a builder by the name of the extra; Ties goes by
 * look.Back and asks Hairdo where the hair is tied. On turns a point of the drawing into a frame
 * on the hair, HatFrame gives hats an upright one, and BothSides mirrors what is written for her
 * left. Nearly everything is fixed to the head, but braid ribbons and bunny ears follow a chain.
 */
using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;
using static Troupe.World.Figures.Trims;

namespace Troupe.World.Figures;

/// <summary>What she wears in her hair and on her head, where her portrait has it.</summary>
internal sealed class Headwear(Shell shell, Trims trims, Rig rig, Look look)
{
    private readonly Pull head = Skeleton.Head;

    public void Build() => shell.In(Measure.Head, () =>
    {
        // A name without a case in Wear builds nothing here; "ahoge", for one, is handled by
        // Hairdo.
        foreach (string extra in look.Extras) Wear(extra);
        Ties();
    });

    /// <summary>On the hair behind a point of the drawing, turned a little to the front.</summary>
    private static Matrix4x4 On(float x, float y, float turn = 0, float size = 1, float above = 4.6f)
    {
        // The point is drawn in to 0.9 about the ball's middle, away from the rim where OnBall
        // clamps its depth: (37, -47) becomes (33.3, -44.2). Hug then lifts it above the hair.
        var at = Hairdo.Hug(Hairdo.OnBall(x * 0.9f, -19 + (y + 19) * 0.9f), above);
        return Measure.Facing(at, Hairdo.Outward(at) + Measure.Out * 0.14f, turn, size);
    }

    private void Wear(string extra)
    {
        switch (extra)
        {
            case "ribbon": trims.Bow(On(37, -47, 12, 0.92f), look.Colour, head); break;
            case "band":
                Band(look.Colour, 4.4f, 0.42f, 1.55f);
                // Raised to 8, where other bows keep 4.6, because the band itself lies 5 above the
                // ball.
                trims.Bow(On(42, -50, 20, 0.62f, 8), look.Colour.Light(0.15f), head);
                break;
            case "clip":
                foreach (var (y, colour) in (ReadOnlySpan<(float, SKColor)>)[(-32, Gold), (-23, look.Colour)])
                    shell.In(On(36, y, 26), () =>
                        shell.Cord([new(-9, 0, -0.6f), default, new(9, 0, -0.6f)], 2, new(1.4f, 2.7f), _ => Measure.Out, colour, head));
                break;
            case "flower":
                trims.Flower(On(38, -39), 12, look.Colour, head);
                trims.Flower(On(49, -22, 30), 7.5f, look.Unit.Accent, head);
                break;
            case "star":
                trims.Star(On(35, -41, 8), 12.5f, Gold, head);
                trims.Star(On(46, -25, -10), 7, look.Colour, head);
                break;
            case "moon": Moon(); break;
            case "shell": Seashell(); break;
            case "bubble":
                foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(36, -44, 9), (47, -29, 6), (24, -55, 4.6f)])
                    trims.Bead(On(x, y).Translation, r, look.Colour.Light(0.4f), head);
                break;
            case "bell":
                trims.Bow(On(38, -42, 10, 0.75f), new SKColor(236, 76, 70), head);
                trims.Bead(On(38, -34, above: 12).Translation, 5.6f, Gold, head);
                break;
            case "beret": Beret(); break;
            case "cap": Cap(); break;
            case "goggles": Goggles(); break;
            case "headset": Headset(); break;
            case "glasses": Glasses(); break;
            case "bunny" or "bear" or "fox": BothSides(side => Ear(extra, side)); break;
        }
    }

    /// <summary>
    /// What is built inside uses positive X for both sides, since the frame does the mirroring.
    /// Side is handed on only for what must differ, such as a chain's name; multiplying X by it as
    /// well would mirror twice.
    /// </summary>
    private void BothSides(Action<int> build)
    {
        foreach (int side in (int[])[1, -1]) shell.In(Matrix4x4.CreateScale(side, 1, 1), () => build(side));
    }

    private void Ties()
    {
        var tie = Hairdo.TieOf(look.Back);
        var outward = Hairdo.Outward(tie);
        void Bow(Vector3 shift, Vector3 facing, float turn, float size) =>
            trims.Bow(Measure.Facing(tie + shift, facing, turn, size), look.Colour, head);
        void Tie(Vector3 way, float radius) => shell.In(Measure.Facing(tie + way * 3, way), () =>
            shell.Lathe(shell.Ring(10, 6), look.Colour, head, (radius - 3, -3.4f), (radius, -2), (radius, 2), (radius - 3, 3.4f)));
        switch (look.Back)
        {
            case "twin": BothSides(_ => Bow(new(4, -3, 10), new(0.5f, -0.2f, 0.85f), 28, 0.72f)); break;
            case "pony":
                Tie(outward, 10);
                // A flower takes the place of the bow, while the ring round the hair stays.
                if (!look.Wears("flower")) Bow(new(9, -13, 7), new(0.3f, -0.3f, 0.9f), 24, 0.8f);
                break;
            case "sidepony":
                Tie(outward, 9);
                if (!look.Wears("flower")) Bow(new(5, 0, 9), new(0.55f, 0, 0.85f), 30, 0.66f);
                break;
            case "lowtwin": BothSides(_ => Tie(Vector3.Normalize(new(0.7f, 0.55f, -0.4f)), 7.5f)); break;
            case "low": Bow(new(0, 0, -8), -Measure.Out, 0, 0.62f); break;
            // TieOf has no entry for this cut, so the bow relies on its fallback point at the back
            // of the head.
            case "halfup": Bow(new(0, 0, -5), -Measure.Out, 0, 0.8f); break;
            case "braid" or "twinbraid":
                // No BothSides here: BraidEnd returns a place already mirrored by side, and a
                // mirrored frame would turn it back.
                foreach (int side in look.Back == "braid" ? (int[])[1] : [1, -1])
                {
                    var (at, pull) = Hairdo.BraidEnd(rig, look.Back, side);
                    shell.Ball(at, new(5.6f, 3.6f, 5.6f), look.Colour, pull);
                    trims.Bow(Measure.Facing(at + Measure.Out * 4.5f, Measure.Out, 0, 0.36f), look.Colour, pull, ends: 0);
                }
                break;
        }
    }

    /// <summary>Over the head from ear to ear, leaning forward by an angle and reaching down by another.</summary>
    private void Band(SKColor colour, float half, float lean, float reach, float above = 5)
    {
        // Only the direction counts, as Hug sets the distance. Angle 0 is the top, moved forward
        // by lean; half of pi either way is the side of the head. A reach of pi brings both ends
        // together at the back, which makes the strap of the goggles a full loop.
        Vector3 At(float angle) => Hairdo.Hug(Hairdo.Centre
            + new Vector3(MathF.Sin(angle), -MathF.Cos(angle) * MathF.Cos(lean), MathF.Cos(angle) * MathF.Sin(lean)), above);
        shell.Cord([.. Spline.Steps(12, -reach, reach).Select(At)], shell.Pick(reach > 2 ? 24 : 14, reach > 2 ? 14 : 8), new(1.7f, half),
            at => at - Hairdo.Centre, colour, head);
    }

    private void Moon()
    {
        shell.In(On(38, -41), () => shell.Skin(Spline.Steps(shell.Pick(10, 6), -2.2f, 2.2f), shell.Ring(6, 4), (bend, angle) =>
        {
            float size = MathF.Cos(bend / 2.2f * MathF.PI / 2);
            var (sin, cos) = MathF.SinCos(bend - 0.45f);
            // The outer edge keeps radius 15 all along. Only the inner edge moves, from 15 - 9.2 =
            // 5.8 in the middle to 15 at the horns, where size is 0.
            var at = new Vector3(-cos, -sin, 0) * (15 - 4.6f * size * (1 + MathF.Sin(angle)))
                + new Vector3(3, 0, 1 + MathF.Cos(angle) * 2.8f * size);
            return new Corner(at, new Paint(Gold, Gold.Ink(), 0.8f, -0.3f), head);
        }));
        trims.Star(On(43, -44, above: 7), 5.5f, look.Colour.Light(0.3f), head);
    }

    private void Seashell()
    {
        // Five ribs fan out about 21 degrees apart. Each turns about its foot before it is moved
        // down and set on the head, so the order of the matrices matters.
        for (int rib = -2; rib <= 2; rib++)
            shell.In(Matrix4x4.CreateRotationZ(rib * 0.36f) * Matrix4x4.CreateTranslation(0, 10, 0) * On(38, -38, 18), () =>
            {
                float length = 24 - Math.Abs(rib) * 2;
                Node[] outline = [(0, 1), (-4.2f, 5 - length), (-2.8f, 1 - length), (0, -length), (2.8f, 1 - length), (4.2f, 5 - length)];
                shell.Cushion(outline, (0, -length * 0.6f), 2.4f, look.Colour.Light(0.3f), _ => head, 2 - Math.Abs(rib) * 0.8f);
            });
        trims.Bead(On(49, -23).Translation, 4, SKColors.White, head);
    }

    /// <summary>A frame for a hat: z runs up from its rim, y to the back.</summary>
    private static Matrix4x4 HatFrame(float height, float back, float aside) =>
        Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateScale(1, 1, -1) * Matrix4x4.CreateTranslation(0, -height, 0)
        * Matrix4x4.CreateRotationX(back) * Matrix4x4.CreateRotationZ(aside) * Matrix4x4.CreateTranslation(Hairdo.Centre);

    private void Beret() => shell.In(HatFrame(28, 0.2f, 0.16f), () =>
    {
        var colour = look.Unit.Main.Mix(look.Colour, 0.4f);
        float[] ring = shell.Ring(22, 12);
        shell.Lathe(ring, colour.Shade(0.3f), head, (44, -2), (51, -2), (51, 4));
        // The pairs are radius and height above the rim. The body starts at height 3 inside the
        // rim's edge, which ends at 4, so no gap shows; radius 0 closes the top.
        shell.Lathe(ring, colour, head, (48, 3), (57, 7), (61, 14), (58, 22), (46, 30), (25, 35), (0, 36.5f));
        shell.Lathe(shell.Ring(6, 4), colour.Shade(0.2f), head, (2, 35), (2.6f, 43), (0, 45));
        // In the hat's frame negative Y is the front. The point is 62 from the axis at height 14,
        // just outside the body's widest radius of 61.
        trims.Star(Measure.Facing(new(34, -52, 14), new(0.55f, -0.83f, 0.1f), 50), 7.5f, Gold, head);
    });

    private void Cap() => shell.In(HatFrame(29, 0.08f, 0.05f), () =>
    {
        var colour = look.Unit.Dark.Mix(look.Unit.Main, 0.35f);
        float[] ring = shell.Ring(22, 12);
        shell.Lathe(ring, look.Unit.Accent, head, (44, -2), (50, -2), (48.5f, 6));
        shell.Lathe(ring, colour, head, (47, 5), (48, 11), (52.5f, 18), (52, 24), (45, 31), (28, 36.5f), (0, 39));
        // The four columns go round the peak's section: root, front edge, a root 4 lower, and the
        // first root again to close it.
        shell.Skin(Spline.Steps(shell.Pick(12, 6), -1.25f, 1.25f), [0, 1, 2, 3], (angle, k) =>
        {
            // The peak reaches 19 in front and under 2 at its ends. There angle * 1.25 is 1.56,
            // barely below half of pi; a wider range of angles would put a negative number under
            // the root.
            float reach = k == 1 ? 19 * MathF.Sqrt(MathF.Cos(angle * 1.25f)) : 0, radius = 48.5f + reach;
            var at = new Vector3(radius * MathF.Sin(angle), -radius * MathF.Cos(angle), (k == 2 ? -4 : 0) - reach * 0.62f);
            return new Corner(at, colour.Shade(0.35f), head);
        });
        trims.Star(Measure.Facing(new(0, -51.5f, 14), new(0, -1, -0.3f), 180), 8, Gold, head);
    });

    private void Goggles()
    {
        Band(look.Unit.Dark, 3.6f, 0.82f, MathF.PI, 4.6f);
        BothSides(_ => shell.In(Matrix4x4.CreateScale(1.15f, 1, 1) * On(15.5f, -55, above: 5), () =>
        {
            float[] ring = shell.Ring(14, 8);
            shell.Lathe(ring, Gold, head, (11.6f, -4), (11.6f, 5), (10, 6.6f), (8.4f, 5.4f));
            var glass = look.Colour.Mix(new SKColor(190, 245, 255), 0.6f);
            // The glass starts at radius 8.6, behind the frame's inner lip at 8.4, so the joint is
            // hidden.
            shell.Lathe(ring, new Paint(glass, glass, 0, -0.1f), head, (8.6f, 5), (5.5f, 7), (0, 8));
            shell.Ball(new(-2.6f, -3.4f, 7), new(2.6f, 1.6f, 1), new Paint(SKColors.White, glass, 0, -1), head);
        }));
    }

    private void Headset()
    {
        var white = new SKColor(244, 246, 252);
        var grey = new SKColor(90, 98, 128);
        Band(white, 3.6f, 0.08f, 1.75f, 4.6f);
        BothSides(_ => shell.In(Measure.Facing(new(55, 0, 2), Vector3.UnitX), () =>
        {
            shell.Lathe(shell.Ring(14, 8), look.Colour, head, (13, -4), (16, 2), (15, 8), (10, 11));
            shell.Lathe(shell.Ring(14, 8), white, head, (10.2f, 10.6f), (7, 12.4f), (0, 13));
        }));
        // The microphone arm is on her right only, hence negative X and no BothSides. It starts
        // within the ear cup, which hides its root.
        Vector3[] arm = [new(-60, 10, 10), new(-50, 30, 28), new(-24, 41, 38)];
        shell.Cord(arm, shell.Pick(6, 3), new(1.2f), _ => Measure.Down, new Paint(grey, grey.Ink(), 0.5f), head);
        shell.Ball(arm[^1], new(4.6f, 3.4f, 3.4f), grey, head);
    }

    private void Glasses()
    {
        var colour = look.Unit.Dark.Mix(look.Colour, 0.35f);
        void Wire(int steps, params Vector3[] line) =>
            shell.Cord(line, steps, new(0.85f), _ => new(0.3f, 0.1f, 1), new Paint(colour, colour.Ink(), 0.3f, -0.3f), head);
        // Bends the glasses round the face: depth is 46.5 at the nose and about 35.5 at x 39.
        static Vector3 Before(float x, float y) => new(x, y, 46.5f - x * x * 0.0072f);
        BothSides(_ =>
        {
            Wire(shell.Pick(20, 12),
                [.. Spline.Steps(16, 0, MathF.Tau).Select(a => Before(21.6f + 17.2f * MathF.Cos(a), 12 + 16 * MathF.Sin(a)))]);
            // The rim spans x from 4.4 to 38.8. This arm starts at its outer edge and the bridge
            // below ends at its inner one, so a change to the rim's size must be carried to both.
            Wire(3, Before(39, 9), new(45, 7, 22), new(47, 3, 0));
        });
        Wire(2, Before(-4.4f, 11), Before(0, 9.4f), Before(4.4f, 11));
    }

    private void Ear(string animal, int side)
    {
        // Outlines are given for positive X, even those of her right ear. Only the bunny has two
        // shapes. Inner is the size of the lining relative to the ear, shrunk about middle, which
        // must therefore lie inside the outline.
        var (outline, inner, middle, colour, lining) = animal switch
        {
            "bunny" when side > 0 => ((Node[])[(15, -58), (16, -88), (30, -110), (52, -104), (44, -88), (33, -76), (31, -56)], 0.55f,
                new Node(27, -88), SKColors.White, new SKColor(255, 176, 192)),
            "bunny" => ([(15, -58), (13, -92), (21, -122), (31, -123), (37, -94), (31, -56)], 0.58f,
                (25, -90), SKColors.White, new SKColor(255, 176, 192)),
            "bear" => ([.. Around(8, _ => 15.5f).Select(p => p + new Node(37, -63))], 0.55f, (37, -63), SKColors.White,
                new SKColor(255, 196, 176)),
            _ => ([(14, -62), (24, -83), (44, -99, 1), (53, -68), (48, -40)], 0.6f, (38, -67), look.Hair, new SKColor(255, 240, 226)),
        };
        // The first point is repeated so that the curve comes round, then its double is dropped
        // from the end.
        var smooth = Curve.Sample([.. outline, outline[0]], outline.Length * shell.Pick(3, 2))[..^1];
        var chain = rig.Chain(side > 0 ? "L_ear" : "R_ear", Skeleton.Head, Swing.Spring, shell.Frame, new(middle.X, -62, 0),
            new(middle.X, -120, 0));
        // Height becomes a place on the chain: -62 at the root gives 0, -102 gives 0.5, and the
        // tallest tip at -123 about 0.76. Other ears stay stiff.
        Pull Pull(float y) => animal == "bunny" ? chain.At((-62 - y) / 80) : head;
        shell.Cushion(smooth, middle, 6.5f, colour, Pull);
        shell.Cushion([.. smooth.Select(p => middle + (p - middle) * inner)], middle, 1.8f, lining, Pull, 5.2f);
    }
}
