/*
 * Paints a small idol from ribbons, loops and ovals, with colours from a look, clothes from an
 * outfit and a face from a mood. Draw walks the parts from back to front, turns the canvas about
 * each part's pivot and hands over to DrawPart, which picks the method for that part. Limbs are
 * written once for the right side and mirrored by s, which is -1 for the left and 1 for the right.
 * Nothing changes in the object between calls, so a single part can be drawn alone, but the order
 * of strokes within each method decides what covers what.
 */
using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>
/// The small figure of an idol with a big head, made of six parts that turn about their pivots, so that clips can move
/// them. In its own measure the crown is at y = -75 (ears and hats reach -180) and the soles are at y = 138.
/// </summary>
internal sealed class Chibi(Look look, Outfit outfit, Mood mood)
{
    /// <summary>The parts from back to front.</summary>
    public enum Part { HairBack, LegLeft, LegRight, Body, Head, ArmLeft, ArmRight }

    /// <summary>How far each part is turned, in degrees; arms at 0 hang down, positive turns raise them outward.</summary>
    public readonly record struct Pose(float ArmLeft = 14, float ArmRight = 14, float LegLeft = 0, float LegRight = 0, float Head = 0);

    private readonly SKColor contour = new(176, 92, 86);

    public static Chibi Of(Idol idol, bool stage, Mood mood)
    {
        var look = Look.Of(idol);
        return new Chibi(look, stage ? Outfit.Stage(look) : Outfit.Everyday(look), mood);
    }

    /// <summary>
    /// Head and HairBack share one point, so the hair stays on the head although the two are
    /// painted at different times. Whoever turns the output of DrawPart must use these same points,
    /// or the joints come apart.
    /// </summary>
    public static SKPoint Pivot(Part part) => part switch
    {
        Part.Head or Part.HairBack => new(0, 54),
        Part.ArmLeft => new(-15, 67),
        Part.ArmRight => new(15, 67),
        Part.LegLeft => new(-10, 104),
        Part.LegRight => new(10, 104),
        _ => new(0, 80),
    };

    public void Draw(SKCanvas canvas, Pose pose = default)
    {
        // A default Pose is all zeros, because a struct's default skips the constructor and its
        // 14s. Passing one argument runs the constructor, which fills in the right arm too. A pose
        // given with five zeros counts as none and also gets arms at 14.
        if (pose == default) pose = new Pose(14);
        // GetValues returns the parts by ascending value, so the order in the enum is the painting
        // order; moving a member there changes what overlaps.
        foreach (var part in Enum.GetValues<Part>())
        {
            var pivot = Pivot(part);
            canvas.Save();
            // With y pointing down, a positive turn is clockwise and swings a hanging limb to the
            // left. That is outward for the left side, so the right side needs its sign reversed.
            canvas.RotateDegrees(part switch
            {
                Part.ArmLeft => pose.ArmLeft,
                Part.ArmRight => -pose.ArmRight,
                Part.LegLeft => pose.LegLeft,
                Part.LegRight => -pose.LegRight,
                Part.Head or Part.HairBack => pose.Head,
                _ => 0,
            }, pivot.X, pivot.Y);
            DrawPart(canvas, part);
            canvas.Restore();
        }
    }

    /// <summary>One part at its place in the whole figure, unturned.</summary>
    public void DrawPart(SKCanvas canvas, Part part)
    {
        var pen = new Pen(canvas);
        switch (part)
        {
            case Part.HairBack: new Hair(pen, look, 0.6f).DrawBack(); break;
            case Part.LegLeft: Leg(pen, -1); break;
            case Part.LegRight: Leg(pen, 1); break;
            case Part.ArmLeft: Arm(pen, -1); break;
            case Part.ArmRight: Arm(pen, 1); break;
            case Part.Body: Trunk(pen); break;
            case Part.Head: Head(pen); break;
        }
    }

    /// <summary>
    /// The front hair comes after the features so that it can cover them, and the brows come last
    /// or the fringe would hide them.
    /// </summary>
    private void Head(Pen pen)
    {
        var face = new Face(pen, look, mood);
        var hair = new Hair(pen, look);
        face.DrawSkin();
        hair.DrawFringeShadow(face.Shadow);
        face.DrawFeatures();
        hair.DrawFront();
        face.DrawBrows();
    }

    /// <summary>
    /// The line follows the fill and lies whole on top of it, so that layers of cloth stay apart.
    /// Skin is done the other way round: line first, then a fill that hides its inner part.
    /// </summary>
    private void Cloth(Pen pen, SKPath path, SKColor colour)
    {
        pen.Fill(path, colour.Light(0.16f), colour.Shade(0.16f));
        pen.Line(path, colour.Ink(), 1.8f);
    }

    private void Leg(Pen pen, int s)
    {
        var leg = Curve.Ribbon([(s * 10, 98), (s * 10.5f, 112), (s * 11, 127)], t => 7.6f - t * 1.4f, 6);
        pen.Line(leg, contour, 3);
        pen.Fill(leg, look.Skin);
        // Socks have no colour of their own: high socks take the colour chosen here for the shoe,
        // so with sneakers both are outfit.C.
        var shoe = outfit.Shoes is Shoes.Sneakers or Shoes.Sandals ? outfit.C : outfit.D;
        if (outfit.Shoes is Shoes.Boots or Shoes.Laced || outfit.HighSocks)
            Cloth(pen, Curve.Ribbon([(s * 10.6f, 112), (s * 11, 128)], _ => 7.6f, 4), shoe);
        Cloth(pen, Curve.Loop((s * 4, 124), (s * 12, 121), (s * 20, 125), (s * 23, 134), (s * 14, 138), (s * 4, 137)), shoe);
        pen.Brush(SKColors.White.Fade(0.6f), 2, (s * 9, 126), (s * 13, 125), (s * 17, 127));
    }

    private void Arm(Pen pen, int s)
    {
        var hand = Pen.Oval(s * 22.4f, 98, 5.8f, 6);
        var arm = Curve.Ribbon([(s * 14, 66), (s * 20, 80), (s * 22, 97)], t => 5.8f - t, 6);
        var skin = look.Skin;
        var glove = outfit.B.Mix(outfit.C, 0.2f);
        // Both lines come before both fills, so that the fills of arm and hand wipe out the lines
        // where they meet and no stroke crosses the wrist.
        pen.Line(arm, contour, 3);
        pen.Line(hand, outfit.Gloves ? glove.Ink() : contour, 3);
        pen.Fill(arm, skin);
        if (outfit.Gloves) Cloth(pen, Curve.Ribbon([(s * 20.6f, 86), (s * 22, 97)], _ => 5.6f, 4), glove);
        pen.Fill(hand, outfit.Gloves ? glove : skin);
        switch (outfit.Sleeve)
        {
            case Sleeve.None: break;
            case Sleeve.Puff or Sleeve.Cap:
                // The width starts at 4.5, swells to 10.1 about halfway, where the sine peaks, and
                // falls to about 7.9 at t = 1, which gives the puff.
                Cloth(pen, Curve.Ribbon([(s * 11, 62), (s * 17, 70), (s * 20, 80)], t => 4.5f + 5.6f * MathF.Sin(MathF.Pow(t, 0.7f) * 2.5f),
                    9), outfit.A);
                Cloth(pen, Curve.Ribbon([(s * 14, 82), (s * 20, 83), (s * 26, 80)], _ => 1.9f, 5), outfit.C);
                break;
            default:
                // The square root narrows the shoulder: at t = 0 the width is 6.6 * 0.55 = 3.6,
                // and from t = 0.14 on it has its full value. At t = 1 it is 12.6 for a wide
                // sleeve and 8 for the others.
                float wide = outfit.Sleeve is Sleeve.Bell or Sleeve.Wide ? 6 : 1.4f;
                Cloth(pen, Curve.Ribbon([(s * 11, 62), (s * 18, 74), (s * 22, 92)], t =>
                    (6.6f + t * wide) * MathF.Sqrt(MathF.Min(1, 0.3f + t * 5)), 10), outfit.A);
                // The cuff reaches 6.8 + wide to either side of x = 22, just over the sleeve's
                // final 6.6 + wide, so it must follow any change to that width.
                Cloth(pen, Curve.Ribbon([(s * (22 - 6.8f - wide), 92), (s * 22.4f, 94), (s * (22 + 6.8f + wide), 90)], _ => 2, 5),
                    outfit.Collar == Collar.Fur ? outfit.B : outfit.C);
                break;
        }
    }

    private void Trunk(Pen pen)
    {
        var neck = Curve.Mirror((0, 44), (7, 46), (8, 62), (0, 66));
        pen.Line(neck, contour, 2.4f);
        pen.Fill(neck, look.Skin.Mix(new SKColor(236, 142, 140), 0.4f));
        var a = outfit.SkirtColour;
        var b = outfit.B;
        var c = outfit.C;
        var skirt = Curve.Mirror((0, 78), (14, 78), (27, 95), (37, 112), (24, 117), (12, 114), (0, 118));
        // The lower layer goes first and reaches y = 124, so its hem shows under the skirt, which
        // ends at 118.
        Cloth(pen, Curve.Mirror((0, 84), (20, 90), (39, 116), (32, 122), (24, 118), (16, 123), (8, 119), (0, 124)), b);
        Cloth(pen, skirt, a);
        // Print, trim, folds and shade all run past the skirt's edge and rely on this clip to cut
        // them off.
        pen.Inside(skirt, () =>
        {
            Print(pen, a);
            pen.Line(Curve.Line((-36, 107), (-24, 112), (-12, 109), (0, 113), (12, 109), (24, 112), (36, 107)), c, 2.6f);
            // Folds fan out from the waist: the one for x = 17 runs from 8.5 through 17 to 23.8.
            foreach (int x in (int[])[-16, -5, 6, 17]) pen.Taper(a.Ink().Fade(0.55f), 1.8f, (x * 0.5f, 88), (x, 102), (x * 1.4f, 116));
            pen.Soft(Curve.Loop((18, 76), (42, 116), (50, 100), (30, 76)), a.Shade(0.5f).Fade(0.4f), 4);
        });
        if (outfit.Skirt == Skirt.Apron)
        {
            Cloth(pen, Curve.Mirror((0, 80), (9, 80), (17, 98), (13, 107), (0, 109)), new SKColor(255, 252, 244));
            pen.Fill(Shapes.Heart(0, 97, 4), c);
        }
        Cloth(pen, Curve.Mirror((0, 58), (14, 58), (18, 66), (15, 84), (0, 86)), outfit.A);
        if (outfit.Collar is not (Collar.Kimono or Collar.Cape))
            pen.Fill(Curve.Mirror((0, 60), (4.4f, 60), (4, 84), (0, 85)), b.Fade(0.9f));
        switch (outfit.Collar)
        {
            case Collar.Kimono:
                // The second band lies over the first, so the order 1, -1 puts the one from the
                // left shoulder on top.
                foreach (int s in (int[])[1, -1]) Cloth(pen, Curve.Ribbon([(s * 10, 57), (-s * 9, 81)], _ => 2.8f, 4), b);
                Cloth(pen, Curve.Ribbon([(-16, 80), (0, 82), (16, 80)], _ => 4.6f, 6), c);
                // Leaves before the belt and the bow, since the sash just drawn takes their place.
                return;
            case Collar.Fur:
                // The tufts hang in an arc: y is 63.8 at x = 3 and 59.5 at x = 15.
                foreach (int x in (int[])[-15, -9, -3, 3, 9, 15]) Cloth(pen, Pen.Oval(x, 64 - x * x * 0.02f, 4.6f, 4.4f), b.Light(0.5f));
                break;
            case Collar.Cape:
                Cloth(pen, Curve.Mirror((0, 57), (13, 57), (24, 72), (14, 78), (0, 76)), outfit.D.Mix(outfit.A, 0.25f));
                break;
            case Collar.Sailor: Cloth(pen, Curve.Mirror((0, 74), (5, 72), (19, 66), (15, 58), (6, 57), (0, 66)), b); break;
            default:
                foreach (int s in (int[])[-1, 1])
                    Cloth(pen, Curve.Loop((s * 1, 61), (s * 5, 57), (s * 11, 58), (s * 10, 66), (s * 4, 67)), b.Light(0.5f));
                break;
        }
        if (outfit.Belt) Cloth(pen, Curve.Ribbon([(-16, 82), (0, 85), (16, 82)], _ => 2.8f, 6), c);
        foreach (int s in (int[])[-1, 1])
            Cloth(pen, Curve.Loop((0, 70), (s * 5, 65), (s * 11, 64), (s * 11.5f, 74), (s * 5, 74)), outfit.Ribbon);
        Cloth(pen, Pen.Oval(0, 69.6f, 2.8f, 3), outfit.Ribbon.Light(0.2f));
    }

    /// <summary>
    /// Needs the caller's clip, since the check lines go well beyond the skirt. None and Bands
    /// print nothing here.
    /// </summary>
    private void Print(Pen pen, SKColor cloth)
    {
        // White would be lost on a bright cloth, so above a brightness of 0.8 the accent colour is
        // used.
        var ink = (cloth.Brightness() > 0.8f ? outfit.C : SKColors.White).Fade(0.6f);
        if (outfit.Pattern == Pattern.Check)
            for (int i = -3; i <= 3; i++)
            {
                pen.Line(Curve.Line((i * 5, 80), (i * 11, 118)), ink.Fade(0.7f), 2);
                pen.Line(Curve.Line((-40, 98 + i * 8), (0, 102 + i * 8), (40, 98 + i * 8)), ink.Fade(0.7f), 1.6f);
            }
        else if (outfit.Pattern is not (Pattern.None or Pattern.Bands))
            for (int i = 0; i < 9; i++)
            {
                // Three rows of three: i % 3 is the column and i / 3, a whole number, the row.
                // Rows widen downward and the middle one is moved by 6. For i = 5, x = 15 * 1.05 +
                // 6 = 21.75 and y = 97.
                float x = (i % 3 - 1) * 15 * (0.8f + i / 3 * 0.25f) + i / 3 % 2 * 6;
                int y = 89 + i / 3 * 8;
                pen.Fill(outfit.Pattern == Pattern.Stars ? Shapes.Star(x, y, 3, 5, 0.5f) : Pen.Oval(x, y, 1.9f, 1.9f), ink);
            }
    }
}
