/*
 * Paints one arm with its hand, glove and sleeve, in layers where later paint covers earlier.
 * DrawArm leads: it takes the joints from the pose, paints the hand's lower pass, the arm and the
 * hand's upper pass, and then the clothing. Sleeves work on the arm line sampled into 41 points,
 * with index 0 at the shoulder and 40 at the wrist, so their bounds are fortieths of the arm. The
 * side s is -1 or 1 and mirrors x, and widths given to limbs and ribbons are measured from the
 * middle line to one edge.
 */
using SkiaSharp;

namespace Troupe.World.Art;

internal partial class Body
{
    private void DrawArm(int s)
    {
        var arm = ArmOf(s);
        Node shoulder = (s * 34, 93), elbow = (s * arm.ElbowX, arm.ElbowY), wrist = (s * arm.WristX, arm.WristY);
        // a soft elbow: the line passes just inside of it
        Node[] line = [shoulder, (shoulder + elbow) * 0.5f + Bulge(shoulder, elbow), elbow, (elbow + wrist) * 0.5f, wrist];
        float Width(float t) => 8.4f - 4 * t;
        // Width falls from 8.4 at the shoulder to 4.4 at the wrist. Round cuts the very start to
        // about 0.28 of that and lets go once t passes 0.066, which closes the shoulder in a
        // curve.
        var path = Curve.Limb(line, t => Width(t) * Round(t, 14), 24);
        // Scaling x by s mirrors the hand, so DrawHand needs only one set of coordinates. This
        // pass comes before the arm, which then covers the root of the hand.
        pen.At(wrist.X, wrist.Y, s * arm.Turn, s, 1, () => DrawHand(arm.Hand, false));
        Skin(path);
        // The offsets are not multiplied by s: the shade lies on the right of both arms, as it
        // does on cloth.
        pen.Inside(path, () => pen.Soft(Curve.Ribbon([shoulder + new Node(7, 4), elbow + new Node(6, 4), wrist + new Node(5, 4)], _ => 4),
            skinShade.Fade(0.6f), 2.5f));
        pen.At(wrist.X, wrist.Y, s * arm.Turn, s, 1, () => DrawHand(arm.Hand, true));
        // This must come before the glove and the sleeve, because it paints bare skin over the
        // wrist.
        Wrist(line);
        if (outfit.Gloves) Tube(line, Width, 0.84f, 1, 1.2f, outfit.B, outfit.C);
        Sleeve(line, s);
        // The height test applies to both sleeve kinds, since the pattern binds tighter than &&.
        // With the elbow at y 150, a wrist at 139 counts as raised and one at 141 does not.
        if (outfit.Sleeve is Art.Sleeve.Puff or Art.Sleeve.Cap && arm.WristY < arm.ElbowY - 10)
            Forearm(Curve.Sample(line, 40), Width, arm, s);

        // The bend grows with the length of the upper arm: 2.5 outwards at a length of 60, 1.25 at
        // 30.
        Node Bulge(Node a, Node b) => new Node(s * 2.5f, 0) * ((b - a).Length / 60);
    }

    /// <summary>How a limb begins: round, not cut off.</summary>
    private static float Round(float t, float steep) => MathF.Sqrt(MathF.Min(1, 0.08f + t * steep));

    /// <summary>No line parts the hand from the arm.</summary>
    private void Wrist(Node[] line)
    {
        var end = Curve.Sample(line, 40);
        // The patch has no outline. It starts at a half width of 4.6 where the arm has 4.9, so the
        // arm's side lines stay visible there.
        pen.Fill(Curve.Ribbon([end[35], end[40], end[40] + (end[40] - end[37]).Unit * 4], t => 4.6f - 0.5f * t, 6), look.Skin);
    }

    /// <summary>A raised forearm lies before the short sleeve.</summary>
    private void Forearm(Node[] points, Func<float, float> width, Arm arm, int s)
    {
        // Maps t along the shortened piece back to the whole arm, to keep the thickness unchanged:
        // with i = 20, t = 0.5 asks for the width at 0.75, which is 5.4.
        SKPath From(int i, float less) => Curve.Limb(points[i..], t => (width((i + (40 - i) * t) / 40) - less) * Round(t, 9), 18);
        pen.Line(From(19, 0), contour, 2.4f);
        // Starting two samples earlier than the outline, the fill hides the line that would
        // otherwise cross the arm near the elbow.
        pen.Fill(From(17, 0), look.Skin);
        pen.At(arm.WristX * s, arm.WristY, s * arm.Turn, s, 1, () => { DrawHand(arm.Hand, false); DrawHand(arm.Hand, true); });
        // Slightly narrower than the arm, this wipes out the hand's outline at the wrist but
        // leaves the lines along the sides.
        pen.Fill(From(30, 0.4f), look.Skin);
        if (outfit.Gloves) Tube(points, width, 0.84f, 1, 1.2f, outfit.B, outfit.C);
    }

    private void Sleeve(Node[] line, int s)
    {
        var a = outfit.A;
        var b = outfit.B;
        var points = Curve.Sample(line, 40);
        switch (outfit.Sleeve)
        {
            // Art. is needed because the method Sleeve hides the enum of the same name inside this
            // class.
            case Art.Sleeve.Puff:
                Puff(points, 0, 14, 17, a, b);
                break;
            case Art.Sleeve.Cap:
                Puff(points, 0, 9, 13, a, outfit.C);
                break;
            case Art.Sleeve.Long:
                Tube2(points, 0, 37, t => 11.5f - 2.4f * t, a);
                Cuff(points, 35, 9.2f, 4, outfit.C);
                break;
            case Art.Sleeve.Padded:
                // Five rings of 10 samples start 7 apart, so neighbours overlap by 3. Going from
                // the wrist upwards lets each ring lie over the one below it.
                for (int i = 4; i >= 0; i--) Tube2(points, i * 7, i * 7 + 10, t => 12 + 3.5f * MathF.Sin(t * MathF.PI), a);
                Cuff(points, 36, 9.5f, 4.5f, b);
                break;
            case Art.Sleeve.Bell:
                // The paler inner layer goes first and reaches further down, to sample 38, so that
                // it shows below the outer one, which ends at 33.
                Tube2(points, 16, 38, t => 9 + 13 * t * t, b.Light(0.3f));
                Tube2(points, 0, 33, t => 10.5f + 8 * t * t * t, a);
                Cuff(points, 32, 17, 2.2f, outfit.C);
                break;
            case Art.Sleeve.Wide:
                Tube2(points, 0, 34, t => 12 + 15 * t * t, a);
                Cuff(points, 33, 26, 3, b);
                break;
        }
    }

    private void Puff(Node[] points, int from, int to, float r, SKColor colour, SKColor cuff)
    {
        // The puff begins and ends at 0.72 r and is fullest, at 1.08 r, at about t = 0.42, a
        // little nearer the shoulder.
        Tube2(points, from, to, t => r * (0.72f + 0.36f * MathF.Sin(MathF.Pow(t, 0.8f) * MathF.PI)), colour);
        var p = points[(from + to) / 2];
        var along = (points[to] - points[from]).Unit;
        for (int k = -1; k <= 1; k++)
        {
            Node aside = new(-along.Y * r * 0.42f * k, along.X * r * 0.42f * k);
            pen.Taper(colour.Ink().Fade(0.45f), 1.6f, p + aside * 1.1f, p + aside + along * r * 0.45f, points[to] + aside * 0.8f);
        }
        Cuff(points, to, r * 0.84f, 3.2f, cuff);
    }

    private void Tube2(Node[] points, int from, int to, Func<float, float> width, SKColor colour)
    {
        Node Along(float t) => points[from + (int)MathF.Round((to - from) * t)];
        Cloth(from > 0
            ? Curve.Limb([Along(0), Along(0.33f), Along(0.67f), Along(1)], width, 12)
            // a sleeve begins beside the neck and rounds the shoulder
            : Curve.Limb([new Node(points[0].X * 0.8f, points[0].Y - 2), Along(0.16f), Along(0.58f), Along(1)], t => width(t) * Round(t, 8),
                16), colour);
    }

    private void Cuff(Node[] points, int at, float half, float height, SKColor colour)
    {
        // Takes the direction from both neighbours of the sample, so at must be at least 1; the
        // upper neighbour is held at 40, the last index.
        var along = (points[Math.Min(at + 1, 40)] - points[at - 1]).Unit;
        Node side = new(-along.Y * half, along.X * half);
        // The middle node is pushed towards the hand, which bends the band as if it went round the
        // arm.
        Cloth(Curve.Ribbon([points[at] - side, points[at] + along * (half * 0.16f), points[at] + side], _ => height, 6), colour, 0.15f,
            1.1f);
    }

    /// <summary>A hand hanging from the wrist at (0, 0) towards +y, thumb towards the body; fingers go over what it holds.</summary>
    private void DrawHand(Hand hand, bool over)
    {
        // a finger is a little thicker at its root and round at its tip
        static SKPath Finger(float x, float y, float toX, float toY, float w, float bend = 0) =>
            Curve.Ribbon([(x, y), ((x + toX) / 2 + bend, (y + toY) / 2), (toX, toY)],
            t => w * (1.08f - 0.24f * t) * MathF.Sqrt(1 - MathF.Pow(Math.Max(0, t - 0.8f) / 0.2f, 2)), 15);
        var (skin, line) = outfit.Gloves ? (outfit.B, outfit.B.Ink()) : (look.Skin, contour);
        // Hides the class's own Skin method, so that the same finger shapes come out in glove
        // colours when gloves are worn.
        void Skin(params ReadOnlySpan<SKPath> parts) => Merge(skin, line, parts);
        void Crease(params ReadOnlySpan<Node> nodes) => pen.Taper(line.Fade(0.85f), -1.1f, nodes);
        var palm = Curve.Loop((-4.2f, -4), (4.2f, -4), (6, 3), (6.2f, 10), (4, 14), (-3.6f, 14), (-6, 9), (-5.6f, 2));
        // A pair without a case paints nothing. Open hands need only the lower pass and a fist
        // only the upper one, while Mic uses both, with the microphone in between.
        switch (hand, over)
        {
            case (Hand.Open, false):
                Skin(palm, Finger(-4, 11, -8.4f, 24.5f, 2.2f, -0.4f), Finger(-1.4f, 12, -2.8f, 28.5f, 2.3f),
                    Finger(1.8f, 12, 3.2f, 28, 2.3f), Finger(4.6f, 10, 9, 23, 2, 0.6f), Finger(-4.4f, 4, -13, 12.5f, 2.5f, -0.6f));
                break;
            case (Hand.Relaxed, false):
                Skin(palm, Finger(-3.8f, 10, -2.6f, 23.5f, 2.4f, -0.9f), Finger(-0.8f, 11, 0, 26, 2.5f, -0.7f),
                    Finger(2.2f, 11, 2.6f, 24.5f, 2.4f, -0.4f), Finger(4.5f, 9, 4.7f, 20.5f, 2.1f, 0.3f),
                    Finger(-4.6f, 3, -7.6f, 15.5f, 2.5f, -1.8f));
                Crease((-1.4f, 23), (-2, 18), (-2.2f, 13.6f));
                Crease((1.4f, 24), (0.9f, 18), (0.8f, 13.6f));
                Crease((3.8f, 20), (3.6f, 16), (3.5f, 12.6f));
                break;
            case (Hand.Peace, false):
                Skin(palm, Finger(-2.6f, 11, -7.6f, 29.5f, 2.4f, -0.3f), Finger(1.2f, 11, 4.6f, 30, 2.4f, 0.3f));
                // A second call gives the folded fingers and the thumb an outline of their own on
                // top of the palm; in one call the lines between them would vanish.
                Skin(Pen.Oval(3.4f, 14.6f, 2.9f, 3.2f), Pen.Oval(6, 11.6f, 2.5f, 2.9f), Finger(-5, 5, 3.4f, 13, 2.5f, -1));
                break;
            case (Hand.Point, false):
                Skin(palm, Finger(-3, 11, -4, 30, 2.4f, -0.3f));
                Skin(Pen.Oval(0.4f, 15.4f, 2.8f, 3.3f), Pen.Oval(3.8f, 14, 2.7f, 3.1f), Pen.Oval(6.2f, 11, 2.4f, 2.8f),
                    Finger(-5, 5, 1.6f, 12.4f, 2.4f, -1));
                break;
            case (Hand.Mic, false):
                Microphone();
                Skin(palm);
                break;
            case (Hand.Fist or Hand.Mic, true):
                Skin(Curve.Loop((-4.4f, -4), (4.4f, -4), (7, 4), (7, 12), (4.6f, 17), (-1, 18), (-5.8f, 16), (-6.8f, 10), (-6.2f, 3)));
                for (int i = 0; i < 3; i++) Crease((7, 5.4f + i * 3.8f), (3, 5.8f + i * 3.9f), (-0.6f, 5.4f + i * 3.9f));
                Skin(Finger(-5.4f, 1, -2, 13.4f, 2.6f, -2));
                break;
        }
    }

    /// <summary>
    /// The turn of 150 degrees moves the head from above to about (9.5, 25.5) in the hand's frame,
    /// beyond the fingers and away from the thumb. The last shape covers the joint of handle and
    /// head.
    /// </summary>
    private void Microphone() => pen.At(0, 9, 150, 1, 1, () =>
                                      {
                                          Cloth(Curve.Loop((-3.4f, -14), (3.4f, -14), (2.6f, 24), (-2.6f, 24)), outfit.C);
                                          Cloth(Pen.Oval(0, -19, 7.4f, 8), new SKColor(206, 210, 226));
                                          pen.Brush(SKColors.White, 2, (-4, -22), (-1, -24.5f), (2, -24));
                                          Cloth(Curve.Loop((-5, -14.5f), (5, -14.5f), (4.4f, -11), (-4.4f, -11)), outfit.D);
                                      });
}
