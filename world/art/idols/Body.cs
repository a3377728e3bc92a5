/*
 * Paints the figure below the chin in layers on the given pen, with look, outfit and pose deciding
 * shapes and colours. Later paint covers earlier, so DrawBack belongs before DrawTrunk and
 * DrawFront after it; the flags of each arm decide which of the three paints it. Both sides share
 * one set of code through s, which is -1 for the left and 1 for the right and mirrors x. Cloth,
 * Merge, Tube and Bow are the common building blocks, also for the arms and clothes.
 */
using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>
/// Draws everything below the chin in the measure of <see cref="Face"/>: shoulders at y = 84, waist at 168, soles at 510.
/// </summary>
internal sealed partial class Body(Pen pen, Look look, Outfit outfit, Pose pose)
{
    private readonly SKColor contour = new(184, 98, 88);
    /// <summary>
    /// Skin moved 42 percent towards a rosy tone, so the shade suits each skin colour.
    /// </summary>
    private readonly SKColor skinShade = look.Skin.Mix(new SKColor(236, 142, 140), 0.42f);

    /// <summary>What lies behind the trunk.</summary>
    public void DrawBack()
    {
        foreach (int s in (int[])[-1, 1])
            if (ArmOf(s).Behind) DrawArm(s);
        if (outfit.Belt || outfit.Grand) BackRibbon();
    }

    public void DrawTrunk()
    {
        // Skips legs and skirt when the clip leaves out their whole area, as in a picture of the
        // upper body. A skirt or pose that reaches beyond this rectangle needs a larger one, or it
        // could vanish while partly in view.
        bool legsShow = !pen.Canvas.QuickReject(new SKRect(-150, 165, 150, 530));
        if (legsShow)
            foreach (int s in (int[])[-1, 1]) DrawLeg(s);
        Neck();
        if (legsShow) DrawSkirt();
        Bodice();
        // Arms with neither flag are painted here, over the bodice but under the collar.
        foreach (int s in (int[])[-1, 1])
            if (!ArmOf(s).Behind && !ArmOf(s).Front) DrawArm(s);
        DrawCollar();
    }

    /// <summary>Hands that are held before the face or the chest.</summary>
    public void DrawFront()
    {
        foreach (int s in (int[])[-1, 1])
            if (ArmOf(s).Front) DrawArm(s);
    }

    private Arm ArmOf(int side) => side < 0 ? pose.Left : pose.Right;

    /// <summary>A part of cloth: gradient, soft shade on the far side, line.</summary>
    private void Cloth(SKPath path, SKColor colour, float shade = 0.22f, float width = 1.3f)
    {
        // The three steps depend on their order: the soft shade lies on the gradient, and the line
        // comes last to cover the clipped edge.
        pen.Fill(path, colour.Light(0.14f), colour.Shade(shade * 0.55f));
        var b = path.Bounds;
        // The shade is shaped from the bounds, along the right and the bottom. Its blur grows with
        // the smaller side: a piece of 40 by 20 gets 20 * 0.08 + 1 = 2.6.
        pen.Inside(path, () => pen.Soft(Curve.Loop((b.Right + 4, b.Top), (b.Right + 6, b.Bottom + 4), (b.Left, b.Bottom + 6),
            (b.Left + b.Width * 0.5f, b.Bottom - b.Height * 0.16f),
            (b.Right - b.Width * 0.2f, b.MidY)), colour.Shade(shade + 0.16f).Fade(0.45f), Math.Min(b.Width, b.Height) * 0.08f + 1));
        pen.Line(path, colour.Ink(), width);
    }

    private void Skin(params ReadOnlySpan<SKPath> parts) => Merge(look.Skin, contour, parts);

    /// <summary>Several shapes with one common outline.</summary>
    private void Merge(SKColor fill, SKColor line, ReadOnlySpan<SKPath> parts)
    {
        // All lines must come before the first fill. The fills then hide the lines inside the
        // joined shape, and of the 2.4 only the outer 1.2 remains.
        foreach (var p in parts) pen.Line(p, line, 2.4f);
        foreach (var p in parts) pen.Fill(p, fill);
    }

    private void Neck()
    {
        var neck = Curve.Mirror((0, 40), (11.5f, 44), (11.5f, 68), (19, 77), (28, 83), (28, 98), (22, 112), (0, 124));
        // Line before fill, as in Merge, so that the neck's outline matches the arms and legs.
        pen.Line(neck, contour, 2.4f);
        pen.Fill(neck, look.Skin, look.Skin.Light(0.15f));
        // The shadow of the chin, cut to the shape of the neck.
        pen.Inside(neck, () => pen.Soft(Curve.Mirror((0, 36), (24, 36), (22, 60), (9, 70), (0, 72)), skinShade.Fade(0.95f), 1.4f));
        pen.Brush(contour.Fade(0.55f), 1.2f, (6, 84), (15, 82), (25, 84));
        pen.Brush(contour.Fade(0.55f), 1.2f, (-6, 84), (-15, 82), (-25, 84));
    }

    private void DrawLeg(int s)
    {
        var leg = s < 0 ? pose.LeftLeg : pose.RightLeg;
        // The hip is fixed, while knee and ankle come from the pose as distances outwards from the
        // middle.
        Node hip = (s * 15.5f, 212), knee = (s * leg.KneeX, leg.KneeY), ankle = (s * leg.AnkleX, leg.AnkleY);
        // Both in-between nodes are pushed outwards, and the calf sits 18 above the midpoint,
        // which gives the leg its curve.
        Node thigh = (hip + knee) * 0.5f + new Node(s * 4, 0), calf = (knee + ankle) * 0.5f + new Node(s * 3.6f, -18);
        Node[] line = [hip, thigh, knee, calf, ankle];
        // full at the thigh, narrow at the knee, full again at the calf
        static float Width(float t) => t < 0.5f ? 17.6f - 12.6f * t + 1.6f * MathF.Sin(t * 2 * MathF.PI) : 11.3f - 10.4f * (t - 0.5f)
            + 2.9f * MathF.Sin(MathF.Pow((t - 0.5f) * 2, 0.8f) * MathF.PI);
        // The two halves of Width meet at 11.3 when t = 0.5, so a change to one needs a matching
        // change to the other or the knee gets a step. The ends are 17.6 and 6.1.
        var path = Curve.Ribbon(line, Width, 20);
        Skin(path);
        pen.Inside(path, () =>
        {
            pen.Soft(Curve.Ribbon([(hip.X + 13, hip.Y), (thigh.X + 13, thigh.Y), (knee.X + 10, knee.Y), (calf.X + 11, calf.Y),
                (ankle.X + 8, ankle.Y)], _ => 6), skinShade.Fade(0.6f), 3);
            // A soft shadow on the thigh at a fixed height, whatever the length of the skirt.
            pen.Soft(Pen.Oval(hip.X, 262, 30, 26), skinShade.Fade(0.8f), 6);
            pen.Soft(Pen.Oval(knee.X - 1, knee.Y, 5, 5), new SKColor(255, 150, 140, 80), 3);
        });
        Footwear(leg, line, Width, ankle, s);
    }

    private void Footwear(Leg leg, Node[] line, Func<float, float> width, Node ankle, int s)
    {
        var sock = outfit.HighSocks ? outfit.D : outfit.B.Mix(SKColors.White, 0.4f);
        var shoe = outfit.Shoes is Shoes.Sneakers or Shoes.Sandals ? outfit.C : outfit.D;
        // The place on the leg where the sock begins, from 0 at the hip to 1 at the ankle. High
        // socks win over the shoe's own value; the 2 for sandals fails the test below and means no
        // sock.
        float top = outfit.HighSocks ? 0.3f : outfit.Shoes switch
        {
            Shoes.Boots => 0.62f,
            Shoes.Laced => 0.7f,
            Shoes.Sneakers => 0.86f,
            Shoes.Sandals => 2,
            _ => 0.88f,
        };
        if (top < 1) Tube(line, width, top, 1, 0.7f, sock, outfit.HighSocks ? outfit.C : outfit.B);
        // The shaft starts lower than the sock, 0.66 against 0.62 for boots, so a strip of sock
        // shows above it. Being 2 wider instead of 0.7, it covers the rest.
        if (outfit.Shoes is Shoes.Boots or Shoes.Laced)
            Tube(line, width, outfit.Shoes == Shoes.Boots ? 0.66f : 0.78f, 1, 2, shoe, outfit.Shoes == Shoes.Boots ? outfit.B : outfit.C);
        // The foot is drawn around the ankle as (0, 0) and mirrored by s.
        pen.At(ankle.X, ankle.Y, s * leg.Turn, s, 1, () =>
        {
            if (outfit.Shoes == Shoes.Sandals)
            {
                var foot = Curve.Loop((-6.5f, -6), (6.5f, -6), (9, 12), (10, 24), (2, 29), (-7, 26), (-8, 12));
                Skin(foot);
                pen.Brush(shoe, 4, (-8, 14), (1, 9), (10, 16));
                pen.Brush(shoe, 4, (-6, 0), (0, 2), (7, -1));
                Cloth(Curve.Loop((-8, 24), (1, 28), (11, 22), (11, 28), (2, 33), (-8, 30)), shoe.Shade(0.2f));
                return;
            }
            Cloth(Curve.Loop((-7.4f, -5), (7.4f, -5), (9.5f, 9), (11.5f, 22), (4, 29), (-6, 28), (-9.6f, 20), (-8, 8)), shoe);
            pen.Brush(shoe.Light(0.6f).Fade(0.8f), 3, (-4, 14), (0, 18), (5, 16));
            Cloth(Curve.Loop((-9.6f, 24), (1, 28), (11.6f, 23), (11.4f, 29), (2, 33), (-9.4f, 30)), outfit.Shoes == Shoes.Sneakers
                ? SKColors.White : shoe.Shade(0.4f));
            if (outfit.Shoes is Shoes.Pumps) Bow(0, 8, 0.32f, outfit.C);
            if (outfit.Shoes is Shoes.Sneakers)
                for (int i = 0; i < 3; i++) pen.Brush(SKColors.White, 1.8f, (-4.5f, 2 + i * 5), (0, 3.5f + i * 5), (4.5f, 2 + i * 5));
        });
    }

    /// <summary>A stocking, boot leg or sleeve: the part of a limb between two places, a little wider, with a cuff.</summary>
    private void Tube(Node[] limb, Func<float, float> width, float from, float to, float wider, SKColor colour, SKColor cuff)
    {
        // The limb becomes 41 samples and the slice includes both ends: 0.84 to 1 takes indices 33
        // to 40. The range must span at least two samples, since the cuff's direction needs
        // line[1].
        var line = Curve.Sample(limb, 40)[(int)(from * 40)..((int)(to * 40) + 1)];
        Node[] spine = [line[0], line[line.Length / 3], line[line.Length * 2 / 3], line[^1]];
        // The width function belongs to the whole limb, so t is mapped back into the range
        // from..to before asking it.
        Cloth(Curve.Ribbon(spine, t => width(from + (to - from) * t) + wider, 10), colour);
        var across = (line[1] - line[0]).Unit;
        // The cuff stands out 1.5 beyond the tube on each side.
        float w = width(from) + wider + 1.5f;
        var p = line[0];
        Node side = new(-across.Y * w, across.X * w);
        Cloth(Curve.Ribbon([p - side, p + across * 1.5f, p + side], _ => 3.2f, 6), cuff);
    }

    public void Bow(float x, float y, float size, SKColor colour)
    {
        // Once DrawBareFront has set the flag, every call ends here, so callers need not check it.
        if (leavesBowsOut) return;
        pen.At(x, y, 0, size, size, () =>
        {
            foreach (int s in (int[])[-1, 1])
            {
                // The line width is divided by the root of size because At scales it too. On the
                // canvas it becomes 1.3 times that root, about 0.71 at size 0.3, so small bows
                // keep a visible line. Size must be above zero.
                Cloth(Curve.Loop((s * 2, 2), (s * 15, 20), (s * 22, 40, 1), (s * 12, 36), (s * 5, 40, 1), (s * 2, 18)), colour.Shade(0.1f),
                    0.25f, 1.3f / MathF.Sqrt(size));
                var loop = Curve.Loop((0, 0), (s * 14, -14), (s * 29, -15), (s * 31, 2), (s * 27, 14), (s * 13, 9));
                Cloth(loop, colour, 0.25f, 1.3f / MathF.Sqrt(size));
                pen.Brush(colour.Ink().Fade(0.6f), 1.8f, (s * 4, 0), (s * 13, -4), (s * 20, -4));
            }
            // The knot comes last and hides where the loops and tails meet.
            Cloth(Pen.Oval(0, 0, 6, 6.5f), colour.Light(0.1f), 0.25f, 1.3f / MathF.Sqrt(size));
        });
    }
}
