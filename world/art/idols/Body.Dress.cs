/*
 * Paints the clothes of the trunk: skirt, bodice, collar and the large ribbon at the back.
 * DrawTrunk calls DrawSkirt, then Bodice, whose lower edge covers the skirt's waist, and
 * DrawCollar after the arms at the sides; BackRibbon belongs to DrawBack. Each picks its shapes
 * from the outfit and builds them from closed curves, mostly through Cloth or through a fill,
 * clipped details and an outline on top. Order is what makes the layers, so moving a call changes
 * what lies over what. Bows go through Bow, which can be switched off for the whole body.
 */
using SkiaSharp;

namespace Troupe.World.Art;

internal partial class Body
{
    private void DrawSkirt()
    {
        var a = outfit.SkirtColour;
        var b = outfit.B;
        var c = outfit.C;
        switch (outfit.Skirt)
        {
            case Skirt.Ruffle:
                // In the layered skirts the longest layer is painted first, so its hem shows below
                // the shorter ones that follow.
                Flare(164, 272, 70, 15, b.Light(0.3f), c, 3);
                Flare(164, 254, 64, 11, a, b, 4);
                break;
            case Skirt.Pleat:
                Flare(164, 266, 58, 13, a, b, 4, sharp: true);
                break;
            case Skirt.Layers:
                Flare(164, 288, 76, 17, b, c, 3);
                Flare(164, 266, 72, 13, a.Shade(0.16f), b, 3);
                Flare(164, 238, 62, 11, a, c, 3);
                break;
            case Skirt.Tulip:
                Flare(164, 282, 68, 14, b, c, 3);
                // The right half goes first and the left one overlaps it; the slight shade on the
                // right half keeps the two apart.
                foreach (int s in (int[])[1, -1]) Petal(s, 268, 72, s > 0 ? a.Shade(0.1f) : a, c);
                break;
            case Skirt.Bubble:
                Flare(164, 268, 60, 17, b, c, 2);
                Bubble(a);
                break;
            case Skirt.Apron:
                Flare(164, 278, 72, 17, b, c, 2);
                Flare(164, 264, 68, 11, a, b, 4);
                Apron();
                break;
            case Skirt.Long:
                Flare(164, 332, 78, 17, b, c, 2);
                Flare(164, 318, 72, 9, a, c, 4);
                break;
        }
        // The open overskirt of a grand outfit comes after the switch, so it lies over whichever
        // skirt was painted. Its colour lets a little of that skirt show through.
        if (outfit.Grand)
            foreach (int s in (int[])[-1, 1]) Petal(s, 330, 96, b.Mix(a, 0.25f).Fade(0.94f), c);
    }

    /// <summary>A skirt from the waist to the hem, with folds, a stripe above the hem and shade between the folds.</summary>
    private void Flare(float top, float hem, float half, int folds, SKColor colour, SKColor trim, float stripe, bool sharp = false)
    {
        // The outline runs from the left of the waist to the right, down the right side, along the
        // hem from right to left and up again. The edge must keep that direction or the curve
        // would cross itself.
        var nodes = new List<Node> { (-21.5f, top), (21.5f, top), (half * 0.62f, top + (hem - top) * 0.42f) };
        var edge = new List<Node>();
        for (int i = 0; i <= folds * 2; i++)
        {
            // Runs from 1 at the right end of the hem to -1 at the left.
            float t = 1 - i / (folds * 2f) * 2;
            // The hem hangs 15 lower in the middle than at the sides, as if seen from above: for
            // hem 266 the base goes from 257 to 272. Odd points drop a further 3 or 4.5 and form
            // the folds.
            float y = hem - 9 + 15 * (1 - t * t) + (i % 2 == 0 ? 0 : sharp ? 3 : 4.5f);
            // The sine crowds the folds towards the sides, as on a round body. For half = 58, t =
            // 0.5 lands at about 39 instead of 29, while t = 1 still gives exactly 58.
            edge.Add(new Node(half * MathF.Sin(t * 1.45f) / MathF.Sin(1.45f), y, sharp));
        }
        nodes.AddRange(edge);
        nodes.Add((-half * 0.62f, top + (hem - top) * 0.42f));
        var path = Curve.Loop(nodes.ToArray());
        pen.Fill(path, colour.Light(0.1f), colour.Shade(0.12f));
        // Print, stripe and folds may run past the edge because the clip cuts them off. The
        // outline is left until afterwards so that nothing covers it.
        pen.Inside(path, () =>
        {
            Print(top, hem, half, colour);
            pen.Soft(Curve.Loop((-40, top - 8), (40, top - 8), (44, top + 16), (0, top + 22), (-44, top + 16)),
                colour.Shade(0.4f).Fade(0.5f), 4);
            // The stripe repeats the hem line, raised by its own width plus 3, so it follows every
            // fold.
            pen.Line(Curve.Line(edge.Select(p => p with { Y = p.Y - stripe - 3, X = p.X * 0.99f }).ToArray()), trim, stripe);
            // Even points are the notches between folds. Leaving out both ends, where the outline
            // runs, 13 folds get 12 creases.
            for (int i = 2; i < edge.Count - 1; i += 2)
            {
                var e = edge[i];
                var start = new Node(e.X * 0.36f, top + (hem - top) * 0.2f);
                Node middle = new(e.X * 0.72f, top + (hem - top) * 0.55f);
                // A dark wedge opens to the right of the crease towards the hem; the light stroke
                // further down lies to its left. Together they make each fold look rounded.
                pen.Fill(Curve.Loop(start with { Corner = true }, middle + new Node(2.5f, 0), (e.X + half * 0.085f, e.Y + 6, 1),
                    (e.X - 1, e.Y + 6, 1), middle), colour.Shade(0.42f).Fade(0.42f));
                pen.Taper(colour.Ink().Fade(0.75f), 1.5f, start, middle, e);
                pen.Brush(SKColors.White.Fade(0.3f), half * 0.06f, middle - new Node(half * 0.07f, 0),
                    new Node((middle.X + e.X) / 2 - half * 0.08f, (middle.Y + e.Y) / 2), (e.X - half * 0.09f, e.Y - 4));
            }
            // A last blurred shade darkens the right side of the whole skirt, matching the shade
            // side used in Cloth.
            pen.Soft(Curve.Loop((half * 0.5f, top), (half * 1.2f, hem), (half * 1.2f, hem + 20), (half * 0.6f, hem + 20)),
                colour.Shade(0.5f).Fade(0.38f), 6);
        });
        pen.Line(path, colour.Ink(), 1.4f);
    }

    /// <summary>The pattern follows the flare of the skirt: rows widen towards the hem.</summary>
    private void Print(float top, float hem, float half, SKColor colour)
    {
        // White would not show on a very light skirt, so above a brightness of 0.8 the pattern
        // takes the outfit's colour C.
        var ink = (colour.Brightness() > 0.8f ? outfit.C : SKColors.White).Fade(0.5f);
        // Maps u (-1 to 1 across) and v (0 at the waist, 1 at the hem) onto the skirt. With half =
        // 70, v = 0.25 gives a half width of 21 + 49 * 0.5 = 45.5. Rows sag by 6 in the middle.
        Node At(float u, float v) => new(u * (21 + (half - 21) * MathF.Sqrt(v)), top + (hem - top) * v + 6 * (1 - u * u));
        if (outfit.Pattern == Pattern.Check)
        {
            // Eleven lines run from waist to hem, broad and thin in turn, and continue to v = 1.1
            // so that the clip ends them at the hem.
            for (int i = -5; i <= 5; i++)
                pen.Line(Curve.Line(At(i / 5f, 0), At(i / 5f, 0.4f), At(i / 5f, 1.1f)), ink.Fade(0.7f), i % 2 == 0 ? 4 : 1.4f);
            // Gives five rows, at 0.16, 0.33, 0.5, 0.67 and 0.84.
            for (float v = 0.16f; v < 1; v += 0.17f) pen.Line(Curve.Line(At(-1, v), At(0, v), At(1, v)), ink.Fade(0.7f), 3);
        }
        if (outfit.Pattern == Pattern.Bands)
            foreach (var (v, w) in (ReadOnlySpan<(float, float)>)[(0.66f, 4), (0.75f, 1.6f)])
                pen.Line(Curve.Line(At(-1.1f, v), At(0, v), At(1.1f, v)), outfit.C.Fade(0.9f), w);
        // Below here come only the patterns made of scattered figures; one that is neither Dots
        // nor Stars becomes a ring of five dots.
        if (outfit.Pattern is Pattern.None or Pattern.Check or Pattern.Bands) return;
        for (int row = 0; row < 4; row++)
            for (int k = -3; k <= 3; k++)
            {
                // Odd rows are shifted by half a step, so the figures stand in the gaps of the row
                // above. They also grow from row to row, from 2 to 3.65.
                var p = At((k + row % 2 * 0.5f) / 3.3f, 0.24f + row * 0.19f);
                float r = 2 + row * 0.55f;
                // A factor above 1 strengthens the half-transparent ink: an alpha of 128 becomes
                // 166. Fade limits the result to 255.
                if (outfit.Pattern == Pattern.Dots) pen.Dot(p.X, p.Y, r, r, ink.Fade(1.3f));
                else if (outfit.Pattern == Pattern.Stars) pen.Fill(Shapes.Star(p.X, p.Y, r * 1.6f, 5, 0.5f, k * 9), ink.Fade(1.4f));
                else for (int i = 0; i < 5; i++)
                    pen.Dot(p.X + MathF.Cos(i * 1.2566f) * r, p.Y + MathF.Sin(i * 1.2566f) * r, r * 0.62f, r * 0.62f, ink.Fade(1.3f));
            }
    }

    /// <summary>One half of an open overskirt.</summary>
    private void Petal(int s, float hem, float half, SKColor colour, SKColor trim)
    {
        // The inner edge starts 5 beyond the middle, so the two halves overlap at the waist before
        // they part. With half = 72 and hem = 268 the pointed corner lies about 59 from the
        // middle.
        var path = Curve.Loop((s * -5, 166), (s * 21.5f, 166), (s * half * 0.72f, 205), (s * half, hem - 18), (s * half * 0.82f, hem, 1),
            (s * half * 0.42f, hem - 26), (s * 12, 212));
        pen.Fill(path, colour.Light(0.12f), colour.Shade(0.14f));
        pen.Inside(path, () =>
        {
            pen.Taper(colour.Ink().Fade(0.6f), -1.6f, (s * 20, 172), (s * half * 0.6f, 214), (s * half * 0.84f, hem - 18));
            pen.Taper(colour.Ink().Fade(0.5f), -1.4f, (s * 14, 172), (s * half * 0.42f, 214), (s * half * 0.62f, hem - 20));
            // Half of this line falls outside the clip, so the trim shows only 3.5 wide along the
            // inner side of the edge.
            pen.Line(path, trim, 7);
        });
        pen.Line(path, colour.Ink(), 1.4f);
    }

    private void Bubble(SKColor colour)
    {
        for (int i = 0; i < 5; i++)
        {
            // The order is -50, 50, -25, 25, 0: the outer puffs come first and the middle one
            // covers its neighbours. That is also why index 4 gets the lighter colour.
            float x = (i switch { 0 => -2, 1 => 2, 2 => -1, 3 => 1, _ => 0 }) * 25f;
            var path = Curve.Loop((x * 0.35f - 8, 166), (x * 0.35f + 8, 166), (x + 19, 216), (x + 13, 246 - Math.Abs(x) * 0.1f),
                (x, 252 - Math.Abs(x) * 0.14f), (x - 13, 246 - Math.Abs(x) * 0.1f), (x - 19, 216));
            Cloth(path, colour.Light(i == 4 ? 0.08f : 0));
            pen.Brush(SKColors.White.Fade(0.55f), 4, (x - 10, 208), (x - 11, 222), (x - 7, 236));
        }
    }

    private void Apron()
    {
        // Mirror is given one half only, from the top of the middle line to its bottom, and adds
        // the other side.
        var path = Curve.Mirror((0, 166), (19, 166), (34, 206), (36, 238), (22, 250), (0, 254));
        var cream = new SKColor(255, 252, 244);
        pen.Fill(path, cream, cream.Shade(0.08f));
        pen.Inside(path, () =>
        {
            pen.Line(path, outfit.C.Light(0.2f), 8);
            // The narrower cream line covers the middle of the coloured one. Inside the clip this
            // leaves 2 of cream at the edge and then 2 of colour, like a sewn-on ribbon.
            pen.Line(path, cream, 4);
        });
        pen.Line(path, outfit.A.Ink(), 1.3f);
        foreach (int s in (int[])[-1, 1]) pen.Taper(outfit.A.Ink().Fade(0.4f), -1.4f, (s * 9, 172), (s * 15, 200), (s * 18, 236));
        Bow(0, 216, 0.3f, outfit.C);
    }

    private void Bodice()
    {
        // Both collars need the puff sleeve for the low cut, as the pattern binds tighter than &&.
        // The low top edge lies near y = 101 to 106, the high one at 77 to 86.
        bool low = outfit.Collar is Collar.None or Collar.Ruffle && outfit.Sleeve == Art.Sleeve.Puff;
        var path = low
            ? Curve.Mirror((0, 106), (12, 101), (24, 102, 1), (30, 112), (27.5f, 130), (20, 151), (20.5f, 170), (0, 173))
            : Curve.Mirror((0, 86), (15, 77, 1), (31, 82), (36, 90), (31, 112), (27.5f, 130), (20, 151), (20.5f, 170), (0, 173));
        var a = outfit.A;
        Cloth(path, a);
        pen.Inside(path, () =>
        {
            pen.Soft(Curve.Mirror((0, 139), (13, 141), (25, 133), (26, 141), (13, 148), (0, 144)), a.Shade(0.45f).Fade(0.4f), 2.5f);
            pen.Soft(Pen.Oval(-12, 121, 8, 7), SKColors.White.Fade(0.32f), 4);
            // The seams and the middle panel are left out where crossed bands or a cape lie on the
            // chest.
            if (outfit.Collar is not (Collar.Kimono or Collar.Cape))
            {
                foreach (int s in (int[])[-1, 1]) pen.Taper(a.Ink().Fade(0.55f), 1.5f, (s * 17, 112), (s * 13, 140), (s * 10.5f, 172));
                pen.Fill(Curve.Mirror((0, 90), (7.5f, 92), (7, 140), (6, 174), (0, 174)), outfit.B.Fade(0.9f));
            }
            if (outfit.Buttons)
                for (int i = 0; i < 4; i++) pen.Dot(0, 112 + i * 14, 2.5f, 2.5f, outfit.C);
        });
        if (low)
        {
            // The frill follows the low neckline and hides its edge; the two straps then run up
            // from it towards the neck.
            Frill([(-25, 104), (-12, 102.5f), (0, 107), (12, 102.5f), (25, 104)], 7, outfit.B, 9);
            foreach (int s in (int[])[-1, 1]) Cloth(Curve.Ribbon([(s * 24, 104), (s * 26, 92), (s * 22, 80)], _ => 2.6f, 6), outfit.C);
        }
        if (outfit.Belt)
        {
            Cloth(Curve.Mirror((0, 160), (22.6f, 157), (22.8f, 171), (0, 175)), outfit.C);
            if (outfit.Collar == Collar.Kimono)
            {
                // The wide sash reaches from 143 to 176 and so covers the plain belt just painted,
                // which spans 157 to 175.
                Cloth(Curve.Mirror((0, 146), (24.5f, 143), (23.5f, 172), (0, 176)), outfit.C);
                pen.Brush(outfit.B, 4, (-23, 157), (0, 161), (23, 157));
            }
            else Cloth(Curve.Mirror((0, 160), (6, 160), (6, 173), (0, 173)), outfit.B);
        }
        else Bow(0, 168, 0.4f, outfit.Ribbon);
    }

    /// <summary>A gathered strip along a line.</summary>
    private void Frill(Node[] line, float height, SKColor colour, int waves)
    {
        // Two samples per wave give waves * 2 + 1 points, so both ends are even and therefore
        // short.
        var points = Curve.Sample(line, waves * 2);
        var nodes = new List<Node>();
        nodes.AddRange(points.Select(p => p - new Node(0, 1)));
        // The lower edge is walked backwards to close the strip without crossing. At height 9 it
        // alternates between 6.48 and 9 below the line.
        for (int i = points.Length - 1; i >= 0; i--) nodes.Add(points[i] + new Node(0, i % 2 == 0 ? height * 0.72f : height));
        var path = Curve.Loop(nodes.ToArray());
        pen.Fill(path, colour.Light(0.2f), colour.Shade(0.08f));
        pen.Line(path, colour.Ink().Fade(0.85f), 1.1f);
        // Each crease starts thick at a short point of the lower edge and thins out towards the
        // gathered line.
        for (int i = 2; i < points.Length - 1; i += 2)
            pen.Taper(colour.Ink().Fade(0.5f), -1.1f, points[i] + new Node(0, height * 0.72f), points[i] + new Node(0, height * 0.4f),
                points[i]);
    }

    private void DrawCollar()
    {
        var b = outfit.B;
        var c = outfit.C;
        var d = outfit.D;
        switch (outfit.Collar)
        {
            case Collar.Sailor:
                foreach (int s in (int[])[-1, 1])
                {
                    // The flaps of both sides go first, so that the bow afterwards covers the
                    // place where they meet.
                    var flap = Curve.Loop((s * 13, 74, 1), (s * 29, 80), (s * 37, 92, 1), (s * 26, 108), (s * 3, 124, 1), (s * 7, 98));
                    Cloth(flap, b);
                    pen.Inside(flap, () => pen.Line(Curve.Line((s * 33, 90), (s * 23, 104), (s * 2, 118)), SKColors.White, 1.8f));
                }
                Bow(0, 122, 0.58f, outfit.Ribbon);
                break;
            case Collar.Round:
                foreach (int s in (int[])[-1, 1])
                    Cloth(Curve.Loop((s * 13, 73), (s * 25, 79), (s * 25, 94), (s * 10, 99), (s * 1, 90)), b.Light(0.4f));
                Bow(0, 93, 0.42f, outfit.Ribbon);
                break;
            case Collar.Ruffle:
                Frill([(-16, 74), (-9, 82), (0, 85), (9, 82), (16, 74)], 9, b.Light(0.4f), 9);
                Bow(0, 96, 0.4f, outfit.Ribbon);
                break;
            case Collar.Bow:
                foreach (int s in (int[])[-1, 1])
                    Cloth(Curve.Loop((s * 12, 70, 1), (s * 18, 76), (s * 15, 92, 1), (s * 1, 86)), b.Light(0.5f));
                Bow(0, 92, 0.62f, outfit.Ribbon);
                break;
            case Collar.Tie:
                foreach (int s in (int[])[-1, 1])
                    Cloth(Curve.Loop((s * 12, 70, 1), (s * 19, 76), (s * 13, 94, 1), (s * 0.5f, 85)), b.Light(0.5f));
                Cloth(Curve.Loop((-4, 87), (4, 87), (6.5f, 124), (0, 133, 1), (-6.5f, 124)), c);
                // The knot is painted after the long piece to cover its upper end.
                Cloth(Curve.Loop((-5, 85), (5, 85), (3.6f, 93), (-3.6f, 93)), c.Light(0.1f));
                break;
            case Collar.Stand:
                Cloth(Curve.Mirror((0, 82), (10, 78), (13, 64), (17, 66), (18, 80), (0, 93)), d);
                pen.Brush(c, 2.4f, (0, 92), (0, 130), (0, 168));
                break;
            case Collar.Fur:
                // Thirteen outlined tufts follow an arc from y = 77 at the sides down to 94 in the
                // middle.
                for (int i = 0; i <= 12; i++)
                {
                    float t = i / 12f * 2 - 1;
                    Cloth(Pen.Oval(t * 31, 94 - 17 * t * t, 8.6f, 8), b.Light(0.5f), 0.1f, 1);
                }
                // Eleven smaller tufts without outline, set 3 higher, cover most of the lines
                // between the first ones, so the fur reads as one mass.
                for (int i = 1; i < 12; i++) pen.Dot((i / 12f * 2 - 1) * 30, 91 - 17 * MathF.Pow(i / 12f * 2 - 1, 2), 7, 6, b.Light(0.6f));
                Bow(0, 104, 0.5f, outfit.Ribbon);
                break;
            case Collar.Cape:
                var cape = Curve.Mirror((0, 78), (15, 74), (36, 82), (52, 112), (50, 130), (24, 132), (0, 126));
                Cloth(cape, outfit.D.Mix(outfit.A, 0.25f));
                pen.Inside(cape, () => pen.Line(cape, c, 6));
                pen.Taper(d.Ink().Fade(0.7f), 1.6f, (0, 84), (0, 104), (0, 126));
                foreach (int s in (int[])[-1, 1])
                    Cloth(Curve.Loop((s * 12, 70, 1), (s * 21, 77), (s * 16, 92, 1), (s * 0.5f, 85)), b.Light(0.5f));
                Bow(0, 90, 0.5f, outfit.Ribbon);
                break;
            case Collar.Kimono:
                // The band from the right shoulder goes first, so the one from the left shoulder
                // lies on top where they cross.
                foreach (int s in (int[])[1, -1])
                {
                    Cloth(Curve.Ribbon([(s * 17, 72), (s * 9, 94), (-s * 9, 124), (-s * 20, 146)], _ => 5.4f, 8), b);
                    Cloth(Curve.Ribbon([(s * 21, 74), (s * 14, 96), (-s * 4, 126), (-s * 15, 148)], _ => 3, 8), c);
                }
                break;
        }
    }

    private void BackRibbon()
    {
        // The ribbon is a little darker than colour C to set it back, and the long tails are
        // shaded once more.
        var c = outfit.C.Shade(0.08f);
        if (outfit.Grand)
            foreach (int s in (int[])[-1, 1])
                Cloth(Curve.Loop((s * 8, 172), (s * 50, 215), (s * 78, 330), (s * 104, 392, 1), (s * 82, 388), (s * 70, 404, 1),
                    (s * 48, 330), (s * 30, 240)), c.Shade(0.08f));
        // As the trunk is painted over it, only the outer parts of this bow show. Its loops reach
        // about 65 to each side when grand and 51 otherwise.
        Bow(0, 162, outfit.Grand ? 2.1f : 1.65f, c);
    }
}
