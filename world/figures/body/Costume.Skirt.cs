/*
 * Builds the skirt, its apron and train, and the bow at the back. TiersOf turns the outfit into
 * layers, outermost first; Skirts sends each through Layer, which shapes it fold by fold and has
 * PaintFold draw the picture of a single fold. The cloth, the apron and the ribbon's ends get
 * their bones from SkirtPull, which makes the swinging chains on the rig when first needed and
 * keeps them in skirtChains. Chains, train and ribbon are placed by SkirtReach, so they depend on
 * the finished list of layers.
 */
using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Figures;

internal sealed partial class Costume
{
    private const float SkirtTop = 153, WaistRadius = 20.6f;
    /// <summary>
    /// Chain k hangs at k + 0.5 eighths of a turn from the front, so the front itself lies between
    /// chains 7 and 0.
    /// </summary>
    private const int SkirtChains = 8;

    /// <summary>
    /// The order matters: the first layer gets the print and carries the apron, the last gets the
    /// lining.
    /// </summary>
    private readonly List<Tier> tiers = TiersOf(outfit);
    private readonly Chain?[] skirtChains = new Chain?[SkirtChains];

    /// <summary>One layer of a skirt, down to a hem with a radius.</summary>
    private sealed record Tier(float Hem, float Radius, int Folds, SKColor Colour, SKColor Trim)
    {
        public float Top { get; init; } = SkirtTop;
        public float TopRadius { get; init; } = WaistRadius;

        /// <summary>How far the hem rises between two folds.</summary>
        public float Scallop { get; init; } = 5;
        public float Depth { get; init; } = 4;
        public bool Pleated { get; init; }
        public bool Puffed { get; init; }
        public bool Lace { get; init; }

        /// <summary>The angle to each side of the front that stays open.</summary>
        public float Gap { get; init; }

        /// <summary>
        /// A height beyond either end gives the value at that end. A plain skirt from 153 to 246
        /// with radius 65 has a swell of 1 - 0.5^1.55 = 0.66 halfway down, so about 20.6 + 44.4 *
        /// 0.66 = 50. A lower layer widens evenly, and a puffed one is widest at 0.6 and drawn in
        /// again at its hem.
        /// </summary>
        public float RadiusAt(float y)
        {
            float t = Math.Clamp((y - Top) / (Hem - Top), 0, 1);
            float swell = Puffed ? Spline.Value(t, (0, 0), (0.25f, 0.58f), (0.6f, 1), (0.85f, 0.98f), (1, 0.72f))
                : Top > SkirtTop ? t : 1 - MathF.Pow(1 - t, Pleated ? 1.45f : Hem > 300 ? 1.9f : 1.55f);
            return float.Lerp(TopRadius, Radius, swell);
        }

        /// <summary>A layer that shows below this one.</summary>
        public Tier Under(float hem, float radius, int folds, SKColor colour, SKColor trim)
        {
            // Starts 16 above the highest point of this hem, so that its beginning stays hidden:
            // 246 - 5 - 16 = 225. The smaller of the two radii counts because a puffed layer can
            // be narrower at its hem than above it.
            float top = Hem - Scallop - 16;
            return new Tier(hem, radius, folds, colour, trim) { Top = top, TopRadius = Math.Min(RadiusAt(top), RadiusAt(Hem)) - Depth - 6 };
        }
    }

    /// <summary>The outermost first.</summary>
    private static List<Tier> TiersOf(Outfit outfit)
    {
        var a = outfit.SkirtColour;
        var b = outfit.B;
        var c = outfit.C;
        var top = outfit.Skirt switch
        {
            Skirt.Pleat => new Tier(256, 64, 18, a, b) { Pleated = true, Scallop = 1.5f },
            Skirt.Layers => new Tier(226, 58, 12, a, c),
            Skirt.Tulip => new Tier(258, 69, 6, a, c) { Scallop = 34, Depth = 6 },
            Skirt.Bubble => new Tier(244, 63, 10, a, a) { Puffed = true, Depth = 7 },
            Skirt.Long => new Tier(312, 72, 14, a, c),
            _ => new Tier(outfit.Skirt == Skirt.Apron ? 254 : 246, 65, 14, a, b),
        };
        Tier Petticoat(Tier above, float longer, float wider) =>
            above.Under(above.Hem + longer, above.Radius + wider, 20, b.Light(0.3f), c) with { Lace = true, Scallop = 3.5f, Depth = 3 };
        if (outfit.Skirt != Skirt.Layers)
            return [top, Petticoat(top, top.Pleated ? 8 : 17, top.Pleated || top.Puffed || top.Scallop > 20 ? -3 : 2)];
        // The petticoat hangs from the middle layer, not from the top one: hems at 226, 256 and
        // 278, with radii 58, 68 and 73.
        var middle = top.Under(256, 68, 14, a.Shade(0.16f), b);
        return [top, middle, Petticoat(middle, 22, 5)];
    }

    /// <summary>The train of the grand dress: open in front, over all else.</summary>
    private Tier Train => new(338, 97, 11, outfit.B.Mix(outfit.A, 0.4f * outfit.A.Brightness()), outfit.C)
    {
        Gap = 0.72f, TopRadius = WaistRadius + 1.6f, Scallop = 9, Depth = 5,
    };

    private void Skirts()
    {
        foreach (var (index, tier) in tiers.Index()) Layer(tier, $"tier{index}", printed: index == 0, lined: index == tiers.Count - 1);
        if (outfit.Skirt == Skirt.Apron) Apron(tiers[0]);
        if (outfit.Grand) Layer(Train, "train", printed: false, lined: true);
        // The seat of the shorts closes the skirt from below.
        shell.Ball(new(0, 200, 0), new(30, 26, 17), new Paint(outfit.B, outfit.B, 0, 1), Skeleton.Hip);
    }

    /// <summary>A skirt is oval at the waist and nearly round at its hem.</summary>
    private static Vector3 OnSkirt(float y, float angle, float radius) =>
        new(radius * MathF.Sin(angle), y, radius * MathF.Cos(angle) * float.Lerp(0.84f, 0.92f, Spline.Ramp(SkirtTop, 250, y)));

    /// <summary>How far the skirt reaches at a height, the train aside.</summary>
    private float SkirtReach(float y) =>
        tiers.Where(tier => tier.Top <= y).Select(tier => tier.RadiusAt(y)).DefaultIfEmpty(WaistRadius).Max();

    /// <summary>
    /// Mixes the two chains beside a place and then the thighs. The result depends on height and
    /// angle alone, so layers, apron and ribbon at the same place move alike.
    /// </summary>
    private Pull SkirtPull(float y, float angle)
    {
        const float first = 172, each = 46;
        // The joints lie 46 apart from 172 down: two bones reach 264, three reach 310.
        int bones = outfit.Grand || outfit.Skirt == Skirt.Long ? 3 : 2;
        Pull Of(int k)
        {
            // Wraps round at both ends. At angle 0 the place is -0.5, so chain -1 becomes 7 and
            // shares the front half and half with chain 0.
            k = (k % SkirtChains + SkirtChains) % SkirtChains;
            Vector3[] Joints() => [.. Spline.Steps(bones, first, first + each * bones)
                .Select(at => OnSkirt(at, (k + 0.5f) * MathF.Tau / SkirtChains, SkirtReach(at)))];
            return (skirtChains[k] ??= rig.Chain($"skirt{k}", Skeleton.Hip, Swing.Skirt, Measure.Body, Joints())).At((y - first) / each);
        }

        // No chain reaches above the first joint, so the cloth there goes with the trunk.
        if (y <= first) return TrunkPull(new(0, y, 0));
        float place = angle / MathF.Tau * SkirtChains - 0.5f, before = MathF.Floor(place);
        var swinging = Pull.Mix(Of((int)before), Of((int)before + 1), place - before);
        // A lifted knee would slip between two chains, so the cloth before it also goes with the thigh.
        var (sin, cos) = MathF.SinCos(angle);
        var thighs = ((Pull)Skeleton.Right.UpLeg).Then(Skeleton.Left.UpLeg, -0.42f, 0.42f, sin);
        float share = Spline.Value(y, (178, 0), (240, 0.38f), (320, 0.56f)) * (outfit.Skirt == Skirt.Long ? 1.35f : 1);
        // The thighs count in full at the front and for a tenth at the back: at height 240 a short
        // skirt follows them by 0.38 in front and 0.038 behind.
        return Pull.Mix(swinging, thighs, share * Spline.Value(cos, (-1, 0.1f), (-0.2f, 0.42f), (0.6f, 0.9f), (1, 1)));
    }

    private void Layer(Tier tier, string name, bool printed, bool lined)
    {
        // True for layers that hang from the waist. The others begin out of sight under the layer
        // above, so they make do with a smaller picture and fewer rows.
        bool whole = tier.Top == SkirtTop;
        var cloth = sheet.Get(name, whole ? 120 : 64, whole ? 360 : 128, new SKRect(0, tier.Top, 1, tier.Hem), tier.Colour,
            pen => PaintFold(pen, tier, printed));
        // The first argument runs from top to hem, the second round the skirt, with creases at
        // whole numbers. Closed layers need an even number of folds, or the mirrored picture would
        // not match where the last fold meets the first; the train can have 11 because it is open.
        Corner At(float t, float fold)
        {
            // Each fold shows the picture once, every second one mirrored, so that no seam needs points of its own.
            float within = fold - MathF.Floor(fold), swell = MathF.Sin(within * MathF.PI),
                across = (int)fold % 2 == 0 ? within : 1 - within;
            // The opening widens downwards: a gap of 0.72 leaves 0.36 radians to each side of the
            // front at the top and about 1.01 at the hem.
            float gap = tier.Gap * (0.5f + 0.9f * t), angle = float.Lerp(gap, MathF.Tau - gap, fold / tier.Folds);
            // The hem is highest at the creases. An open layer also rises by up to 46 towards its
            // front edges; the cube keeps that rise small round the back.
            float rise = tier.Scallop * (1 - swell) + (tier.Gap > 0 ? 46 * MathF.Pow(MathF.Abs(fold / tier.Folds * 2 - 1), 3) : 0);
            // A puffed layer narrows towards its hem, so it takes its radius without the rise;
            // otherwise the hem would spread at the creases.
            float y = float.Lerp(tier.Top, tier.Hem - rise, t), radius = tier.RadiusAt(tier.Puffed ? float.Lerp(tier.Top, tier.Hem, t) : y);
            // Keeps the train outside the skirt beneath, by at least 1.6 at the waist and 9.6 from
            // t = 0.3 on.
            if (tier.Gap > 0) radius = Math.Max(radius, SkirtReach(y) + 1.6f + 8 * Spline.Ramp(0, 0.3f, t));
            float wave = tier.Pleated ? 1 - MathF.Abs(2 * within - 1) : swell;
            // The folds fade out towards the waist, while a lower layer is folded from its start.
            // At a depth of 4 they reach from 2.4 inside the radius to 1.6 outside it.
            var at = OnSkirt(y, angle, radius + tier.Depth * (wave - 0.6f) * Spline.Ramp(0, 0.9f, whole ? t : t + 0.3f));
            var paint = Paint.Pictured(tier.Colour) with { Shade = whole ? -0.05f : 0.9f - 1.1f * t, Line = 0.9f };
            return new Corner(at, paint, SkirtPull(y, angle))
            {
                Uv = cloth(across, float.Lerp(tier.Top, tier.Hem, t)), Round = new(MathF.Sin(angle), -0.4f, MathF.Cos(angle)),
                RoundLight = 0.35f, RoundLine = 0.3f,
            };
        }

        int perFold = tier.Scallop > 20 ? shell.Pick(8, 4) : tier.Pleated || tier.Lace ? 2 : shell.Pick(4, 2);
        int rows = whole ? shell.Pick(tier.Hem > 300 || tier.Puffed ? 7 : 5, tier.Puffed || tier.Hem > 300 ? 4 : 3) : shell.Pick(2, 1);
        // The train bends over the hips and falls straight below them.
        float[] down = [.. Spline.Steps(rows).Select(t => tier.Gap > 0 ? MathF.Pow(t, 1.5f) : t)];
        shell.Skin(down, Spline.Steps(tier.Folds * perFold, 0, tier.Folds), At);
        // Rolls a trim along both open edges. It takes place and pull from At, so it stays on the
        // cloth.
        if (tier.Gap > 0)
            foreach (int edge in (int[])[0, tier.Folds])
                shell.Skin(down, shell.Ring(5, 3), (t, angle) =>
                {
                    var on = At(t, edge);
                    return new Corner(on.At + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * (1.5f + 1.7f * t), tier.Trim, on.Pull);
                });
        if (!lined) return;
        // A layer from the waist is lined with a copy of itself drawn in by 3 percent. A lower one
        // gets a funnel from its hem up to a radius of 16 at height 205, held by the hip, which
        // hides the inside of the skirt from below.
        shell.Skin(whole ? down : [0, 1], Spline.Steps(tier.Folds * shell.Pick(2, 1), 0, tier.Folds), (t, fold) =>
        {
            var inner = Lining(At(t, fold), whole ? outfit.A : tier.Colour);
            return whole || t > 0 ? inner with { At = inner.At * new Vector3(0.97f, 1, 0.97f) }
                : inner with { At = OnSkirt(205, fold / tier.Folds * MathF.Tau, 16), Pull = Skeleton.Hip };
        }, lining: true);
    }

    /// <summary>One fold from crease to crease, x from 0 to 1.</summary>
    private void PaintFold(Pen pen, Tier tier, bool printed)
    {
        var colour = tier.Colour;
        float length = tier.Hem - tier.Top;
        float WidthAt(float y) => MathF.Tau * tier.RadiusAt(y) / tier.Folds;
        void Stripe(float y, float height, SKColor with) => pen.Fill(Shapes.Box(-1, y, 3, height, 0), with);
        // The picture is 1 wide however wide the fold is, so x is divided by the fold's width at
        // that height; otherwise a round dot would come out stretched.
        void Motif(float x, float y, Action draw) => pen.At(x, y, 0, 1 / WidthAt(y), 1, draw);
        pen.Fill(Shapes.Box(-1, tier.Top - 9, 3, length + 18, 0), colour.Light(0.12f), colour.Shade(0.06f));

        var print = (colour.Brightness() > 0.8f ? outfit.C : SKColors.White).Fade(0.62f);
        if (printed && outfit.Pattern == Pattern.Check)
        {
            pen.Fill(Shapes.Box(0.36f, tier.Top, 0.28f, length, 0), print.Fade(0.5f));
            for (float y = tier.Top + 14; y < tier.Hem - 12; y += 17)
            {
                Stripe(y, 4.4f, print.Fade(0.5f));
                Stripe(y + 10, 0.9f, print.Fade(0.6f));
            }
        }
        else if (printed && outfit.Pattern == Pattern.Bands)
        {
            Stripe(tier.Hem - 28, 4, outfit.C);
            Stripe(tier.Hem - 20, 1.6f, outfit.C);
        }
        else if (printed && outfit.Pattern != Pattern.None || tier.Gap > 0)
            for (int row = 0; tier.Top + 26 + row * 15 < tier.Hem - 15; row++)
            {
                float y = tier.Top + 26 + row * 15, r = Math.Min(1.7f + row * 0.45f, 3.4f);
                // A fold 29 wide at its hem gets a count of 1: even rows put motifs at x = 0 and
                // 1, on the creases, where mirroring completes each half, and odd rows put one at
                // 0.5 between them.
                int count = Math.Max(1, (int)(WidthAt(tier.Hem) / 26));
                for (float k = row % 2 * 0.5f; k <= count; k++) Motif(k / count, y, () => PaintMotif(pen, tier.Gap > 0, r, print));
            }

        if (!tier.Puffed)
        {
            float wide = tier.Scallop > 20 ? 6 : tier.Lace ? 2 : 4.4f, above = tier.Scallop > 20 ? 0 : tier.Lace ? 8 : 4;
            Stripe(tier.Hem - above - wide, wide, tier.Trim);
        }
        if (tier.Lace) Motif(0.5f, tier.Hem - 4.4f, () => pen.Dot(0, 0, 1.5f, 1.5f, colour.Shade(0.4f)));
        foreach (int edge in (int[])[0, 1])
            pen.At(edge, tier.Top, 0, 1 / WidthAt(tier.Hem), 1, () =>
            {
                pen.Fill(Curve.Loop((0, 4, 1), (3, length + 9, 1), (-3, length + 9, 1)), colour.Shade(0.5f).Fade(0.36f));
                pen.Taper(colour.Ink().Fade(0.7f), 1.2f, (0, length * 0.1f), (0, length * 0.5f), (0, length + 9));
            });
        Stripe(tier.Hem - 1.1f, 12, (tier.Scallop > 20 ? tier.Trim : colour).Ink());
        // Painted last, so that the waistband covers the creases; 4 of its 13 lie below the top of
        // the picture.
        if (tier.Top == SkirtTop) Stripe(tier.Top - 9, 13, tier.Gap > 0 || outfit.Belt ? outfit.C : outfit.Ribbon);
    }

    private void PaintMotif(Pen pen, bool glint, float r, SKColor print)
    {
        if (glint) pen.Fill(Shapes.Glint(0, 0, r * 1.5f), outfit.C.Fade(0.75f));
        else if (outfit.Pattern == Pattern.Dots) pen.Dot(0, 0, r, r, print);
        else if (outfit.Pattern == Pattern.Stars) pen.Fill(Shapes.Star(0, 0, r * 1.6f, 5, 0.5f), print);
        else foreach (var petal in Trims.Around(5, _ => r)) pen.Dot(petal.X, petal.Y, r * 0.62f, r * 0.62f, print);
    }

    private void Apron(Tier skirt)
    {
        var cream = new SKColor(255, 252, 244);
        var cloth = sheet.Get("apron", 128, 160, new SKRect(-30, 0, 30, 80), cream, pen =>
        {
            // Both boxes start at -20, above the picture, so that only their sides and lower edges
            // show.
            pen.Line(Shapes.Box(-25.5f, -20, 51, 95.5f, 2), outfit.C.Light(0.2f), 2);
            pen.Line(Shapes.Box(-30.4f, -20, 60.8f, 100.4f, 0), outfit.A.Ink(), 2.6f);
            foreach (int s in (int[])[-1, 1]) pen.Taper(outfit.A.Ink().Fade(0.35f), -1.4f, (s * 12, 2), (s * 12, 30), (s * 12, 60));
        });
        Vector3 At(float y, float angle) => OnSkirt(y, angle, skirt.RadiusAt(y) + 1.2f + 2.4f * Spline.Ramp(SkirtTop, 220, y));
        shell.Skin(Spline.Steps(shell.Pick(5, 3)), Spline.Steps(shell.Pick(10, 6), -1, 1), (t, across) =>
        {
            // The apron's lower edge reaches 238 in the middle and 222 at the sides, which rounds
            // its corners.
            float y = float.Lerp(SkirtTop + 3, 238 - 16 * MathF.Pow(MathF.Abs(across), 3), t), angle = across * (0.8f - 0.2f * t);
            return new Corner(At(y, angle), new Paint(SKColors.White, outfit.A.Ink(), 0.6f, -0.2f), SkirtPull(y, angle))
            {
                Uv = cloth(across * 30, t * 80),
            };
        });
        trims.Bow(Measure.Facing(At(208, 0), new(0, -0.4f, 1), 0, 0.36f), outfit.C, SkirtPull(208, 0));
    }

    private void BackBow()
    {
        var colour = outfit.C.Shade(0.04f);
        float size = outfit.Grand ? 1.75f : 1.35f, end = outfit.Grand ? 330 : 232;
        // Drawn without ends, because those of Bow follow one single pull and these have to bend
        // with the skirt.
        trims.Bow(Measure.Facing(new(0, 148, -20), new(0, -0.3f, -1), 0, size), colour, Skeleton.Waist, ends: 0);
        // The ends lie on the skirt and swing with it.
        foreach (int side in (int[])[-1, 1])
        {
            float Angle(float t) => MathF.PI + side * (0.08f + 0.3f * t);
            // Over a train the ribbon must clear that as well: At holds the train up to 9.6
            // outside the skirt, and the 9 here with the 6.5 added below goes beyond it.
            float Reach(float y) => outfit.Grand ? Math.Max(Train.RadiusAt(y), SkirtReach(y) + 9) : SkirtReach(y);
            trims.End([.. Spline.Steps(5).Select(t => OnSkirt(float.Lerp(152, end, t), Angle(t), Reach(float.Lerp(152, end, t)) + 6.5f))],
                3.5f, 10, colour, t => SkirtPull(float.Lerp(152, end, t), Angle(t)));
        }
    }
}
