/*
 * Builds arms, hands, legs and shoes, and the clothes on them, as rings of corners for the shell.
 * Arm and Leg each describe a Limb, which turns a place along it into a middle, a radius and a
 * Pull. Skin, sleeves, cuffs, frills and laces are laid on that one description, so they bend
 * together. Arms are measured from the shoulder, legs by height, with y growing downwards to the
 * sole at 510. Hand and Foot have shapes of their own but repeat the limb's pull at wrist and
 * ankle, which keeps them joined to it when the joint turns.
 */
using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Figures;

internal sealed partial class Costume
{
    /// <summary>How far elbow and wrist are from the shoulder.</summary>
    private const float Elbow = 65, Wrist = 124;

    /// <summary>A limb as a line with rings round it, all by the distance along it.</summary>
    private sealed record Limb(Func<float, Vector3> Middle, Vector3 Aside, Func<float, float> Radius, Func<float, Pull> Pull, float[] Rows)
    {
        /// <summary>
        /// Angle 0 faces Measure.Out and a quarter turn faces Aside, which is the palm's side on an
        /// arm and +x on a leg.
        /// </summary>
        public Vector3 At(float along, float angle, float radius) =>
            Middle(along) + (Aside * MathF.Sin(angle) + Measure.Out * MathF.Cos(angle)) * radius;
    }

    /// <summary>A stretch of a limb, or of what lies close on it.</summary>
    private void Cover(Limb limb, float from, float to, float wider, Func<float, Paint> paint) =>
        shell.Skin([from, .. limb.Rows.Where(x => x > from + 2 && x < to - 2), to], shell.Ring(10, 6), (along, angle) =>
            new Corner(limb.At(along, angle, limb.Radius(along) + wider), paint(along), limb.Pull(along)));

    /// <summary>A rolled edge.</summary>
    private void Cuff(Limb limb, float along, float radius, float half, SKColor colour) =>
        shell.Skin([-2, -1, 1, 2], shell.Ring(10, 6), (row, angle) => new Corner(
            limb.At(along + MathF.Sign(row) * half, angle, MathF.Abs(row) > 1 ? limb.Radius(along) - 1 : radius),
            new Paint(colour, colour.Ink(), 0.75f), limb.Pull(along)));

    /// <summary>A wavy edge that flares between two places and radii.</summary>
    private void Frill(Limb limb, (float Along, float Radius) from, (float Along, float Radius) to, SKColor colour)
    {
        int folds = shell.Pick(9, 6);
        var frill = FrillSwatch();
        // Row 0 is the start, row 1 the flared edge and row 2 the start again but 2 further in, so
        // the frill has a face and a back.
        shell.Skin([0, 1, 2], Spline.Steps(folds * 2, 0, folds), (row, fold) =>
        {
            float swell = MathF.Abs(MathF.Sin(fold * MathF.PI)), way = MathF.Sign(to.Along - from.Along);
            // The steps fall on whole and half folds, where swell is 0 and 1. A frill from (34, 9)
            // to (40, 11) has its valleys at 40 with radius 11 and its crests at 41.4 with radius
            // 12.2.
            var (along, radius) = row == 1 ? (to.Along + way * swell * 1.4f, to.Radius + swell * 1.2f) : (from.Along, from.Radius - row);
            var paint = new Paint(colour, colour.Ink(), 0.6f, row == 2 ? 1 : -0.2f);
            return new Corner(limb.At(along, fold * MathF.Tau / folds, radius), paint, limb.Pull(along))
            { Uv = frill(0.1f + swell, row % 2) };
        });
    }

    /// <summary>
    /// The bones have y up and look along -z; here y runs down and the front is +z. Her left arm's
    /// way, about (0.71, -0.71, 0), becomes (0.71, 0.71, 0).
    /// </summary>
    private static (Vector3 Along, Vector3 Palm) WaysOf(Limbs limbs) =>
        (limbs.Along * new Vector3(1, -1, -1), limbs.Palm * new Vector3(1, -1, -1));

    /// <summary>
    /// Draws the sleeve first and keeps in bare the place from which skin is needed, then fills the
    /// rest down to the wrist with skin or a glove. Without a sleeve bare stays at -9, the closed
    /// end of the shoulder.
    /// </summary>
    private void Arm(Limbs limbs)
    {
        var (along, palm) = WaysOf(limbs);
        // Elbow and Wrist must agree with the bones in Limbs: 65 and 124 stand for 0.17 m and
        // 0.325 m, about 382 to the metre. The rows crowd round the elbow because the pull passes
        // to the lower arm between 57 and 73, and a bend needs corners there.
        var arm = new Limb(s => Measure.Of(limbs.Arm) + along * s, palm,
            s => Spline.Value(s, (-9, 0), (-6.5f, 6.4f), (0, 9.2f), (14, 8.8f), (40, 7.5f), (Elbow, 6.3f), (80, 6.8f), (112, 4.6f),
                (Wrist + 3, 4.1f)),
            s => ((Pull)limbs.Shoulder).Then(limbs.Arm, -12, 10, s).Then(limbs.Elbow, Elbow - 8, Elbow + 8, s)
                .Then(limbs.Hand, Wrist - 7, Wrist + 4, s),
            shell.Pick<float[]>([-6.5f, 0, 10, 36, 56, 62, 68, 74, 84, 104, 117], [-5, 6, 57, 65, 74, 114]));
        var a = outfit.A.Light(0.08f);
        var b = outfit.B;
        var c = outfit.C;
        float bare = -9;
        switch (outfit.Sleeve)
        {
            // Has to stand before the plain Puff, which would take this case as well.
            case Sleeve.Puff when outfit.Collar == Collar.Cape:
                Cover(arm, -9, bare = 46, 1.6f, _ => a);
                Cuff(arm, 46, 10, 2.2f, b);
                break;
            case Sleeve.Puff:
                Puff(arm, bare = 33, 15.5f, a);
                Cuff(arm, 33, 10, 2, c);
                Frill(arm, (34, 9), (40, 11), b);
                break;
            case Sleeve.Cap:
                Puff(arm, bare = 22, 12.8f, a);
                Cuff(arm, 22, 11, 2.4f, c);
                break;
            case Sleeve.Long:
                Cover(arm, -9, bare = 114, 1.9f, _ => a);
                Cuff(arm, 113, 8, 4.5f, c);
                break;
            case Sleeve.Padded:
                Quilted(arm, bare = 113, a);
                Cuff(arm, 114, 8.4f, 4, b);
                break;
            case Sleeve.Bell:
                Flared(arm, 104, 14.5f, a, c);
                Frill(arm, (100, 11.5f), (114, 16.5f), b.Light(0.3f));
                // Far above the hem at 104, because the mouth is open to view. The skin starts at
                // 81, below the place at 76 where the lining has narrowed to inside the arm.
                bare = 84;
                break;
            case Sleeve.Wide:
                Flared(arm, 106, 22, a, b);
                bare = 74;
                break;
        }
        // Starts 3 above the sleeve's end so that no gap shows, but not before -9, where the arm
        // closes. With gloves it stops at 104, one past the glove's start.
        Cover(arm, Math.Max(bare - 3, -9), outfit.Gloves ? 104 : Wrist + 3, 0, _ => skin);
        if (!outfit.Gloves) return;
        Cover(arm, 103, Wrist + 3, 0.3f, _ => HandPaint);
        // Long and padded sleeves reach 114 and 113 and so cover this place already.
        if (bare < 100) Cuff(arm, 103, 7, 2.2f, c);
    }

    private Paint HandPaint => outfit.Gloves ? new Paint(outfit.B.Light(0.3f), outfit.B.Ink(), 0.8f, -0.1f) : skin;

    private void Sleeved(Limb arm, float[] rows, Paint paint, Func<float, float> radius) =>
        shell.Skin(rows, shell.Ring(12, 7), (s, angle) => new Corner(arm.At(s, angle, radius(s)), paint, arm.Pull(s)));

    private void Flared(Limb arm, float end, float wide, SKColor colour, SKColor edge)
    {
        // Follows the arm down to 40 and widens from there. The 9.3 is the arm's 7.5 at 40 plus
        // 1.8, so the radius at the end is just wide: 7.5 + 1.8 + (14.5 - 9.3) = 14.5 for the
        // bell. If the arm's curve changes at 40, this number has to follow.
        float Radius(float s) => arm.Radius(Math.Min(s, 40)) + 1.8f + (wide - 9.3f) * MathF.Pow(Math.Max(0, s - 40) / (end - 40), 1.8f);
        Sleeved(arm, [-9, .. arm.Rows.Where(s => s < end - 8), end - 5], colour, Radius);
        Sleeved(arm, [end - 5, end], edge, Radius);
        shell.Skin([end - 28, end], shell.Ring(12, 7), (s, angle) =>
            Lining(new Corner(default, edge, arm.Pull(s)), edge) with { At = arm.At(s, angle, s < end ? 5 : Radius(s) - 0.2f) },
                lining: true);
    }

    /// <summary>Half a fold from its crease at x = 0, which shows towards both ends, for any colour.</summary>
    private Swatches.Swatch GatherSwatch() => sheet.Get("gathers", 48, 96, new SKRect(0, 0, 100, 100), SKColors.White, pen =>
    {
        // Both strokes lie on x = 0. Callers pass a swell that falls to 0 at a crease and rises
        // again, so the picture is mirrored there and the two halves meet without a seam.
        pen.Taper(SKColors.White.Shade(0.5f), 44, (0, 52), (0, 80), (0, 104));
        pen.Taper(SKColors.White.Shade(0.4f), -40, (0, 0), (0, 16), (0, 34));
    });

    private void Quilted(Limb arm, float end, SKColor colour)
    {
        const int pads = 6;
        var seam = GatherSwatch();
        shell.Skin(Spline.Steps(pads * shell.Pick(3, 2), 0, pads), shell.Ring(12, 7), (pad, angle) =>
        {
            float s = float.Lerp(-9, end, pad / pads), swell = MathF.Abs(MathF.Sin(pad * MathF.PI));
            // Radius 0 in the first row closes the shoulder. After that the seams, at swell 0,
            // shrink from 10.5 at pad 1 to 9 at pad 6, and the pads bulge up to 1.8 beyond them.
            float radius = pad == 0 ? 0 : 10.8f - 0.3f * pad + 1.8f * swell;
            return new Corner(arm.At(s, angle, radius), colour, arm.Pull(s)) { Uv = seam(swell * 100, 96) };
        });
    }

    private void Puff(Limb arm, float end, float radius, SKColor colour)
    {
        const int folds = 8;
        var gathers = GatherSwatch();
        float[] rows = shell.Pick<float[]>([0, 0.06f, 0.2f, 0.42f, 0.66f, 0.87f, 1], [0, 0.14f, 0.45f, 0.8f, 1]);
        shell.Skin(rows, Spline.Steps(shell.Pick(16, 10), 0, folds),
            (t, fold) =>
            {
                // Sixteen steps over 8 folds hit each crease and each crest. Ten steps would
                // strike them unevenly, so one middling swell serves for all.
                float s = float.Lerp(-10, end, t), swell = shell.Fine ? MathF.Abs(MathF.Sin(fold * MathF.PI)) : 0.8f;
                float r = Spline.Value(t, (0, 0), (0.06f, 7), (0.2f, radius * 0.78f), (0.5f, radius), (0.87f, radius * 0.86f), (1, 9));
                // Leans up to 2 away from the palm's side, most in the middle of the puff.
                var at = arm.At(s, fold * MathF.Tau / folds, r * (0.96f + 0.05f * swell)) - arm.Aside * 2 * MathF.Sin(t * MathF.PI);
                return new Corner(at, colour, arm.Pull(s)) { Uv = gathers(swell * 100, t * 100) };
            });
    }

    private void Hand(Limbs limbs)
    {
        var (along, palm) = WaysOf(limbs);
        var paint = HandPaint with { Line = 0.6f, Shade = -0.3f };
        shell.Skin(shell.Pick<float[]>([-1, 4, 9, 15, 18.5f, 19.5f], [-1, 8, 17, 19.5f]), shell.Ring(10, 6), (s, angle) =>
        {
            float wide = Spline.Value(s, (-1, 4.2f), (4, 5.6f), (9, 7.2f), (15, 7.5f), (18.5f, 6.4f), (19.5f, 0));
            float thick = Spline.Value(s, (-1, 4), (4, 3.6f), (15, 2.8f), (18.5f, 1.8f), (19.5f, 0));
            var at = Measure.Of(limbs.Hand) + along * s + palm * MathF.Sin(angle) * thick + Measure.Out * MathF.Cos(angle) * wide;
            // The same span round the wrist as in Arm, from 7 before it to 4 after, so that hand
            // and arm move as one where they overlap.
            return new Corner(at, paint with { Line = s is < 2 or > 18 ? 0.1f : 0.6f }, ((Pull)limbs.Elbow).Then(limbs.Hand, -7, 4, s));
        });
        foreach (var (index, joints) in limbs.Fingers.Index())
        {
            var root = Measure.Of(joints[0]);
            // The distance t counts in these spans: 0 is the root, 1 the second joint and 2 the
            // tip, so the outer part is as long as the inner one.
            var span = Measure.Of(joints[1]) - root;
            var aside = Vector3.Normalize(Vector3.Cross(span, palm));
            float thick = index == 0 ? 2.5f : index == 4 ? 1.8f : 2;
            float[] rows = shell.Pick<float[]>([-0.35f, 0.2f, 0.8f, 1.2f, 1.85f, 2.05f], [-0.35f, 1, 1.8f, 2.05f]);
            shell.Skin(rows, shell.Ring(5, 3), (t, angle) =>
            {
                // Past t = 2 the finger shrinks to a point. A ring of three sides runs nearer its
                // axis than one of five, so it is made 1.2 times as wide.
                float r = t > 2 ? 0 : thick * (1.05f - 0.14f * t) * shell.Pick(1, 1.2f);
                var pull = ((Pull)limbs.Hand).Then(joints[0], -0.35f, 0.25f, t).Then(joints[1], 0.7f, 1.3f, t);
                return new Corner(root + span * t + (aside * MathF.Sin(angle) + palm * MathF.Cos(angle)) * r,
                    paint with { Line = t < 0 ? 0 : 0.5f }, pull);
            });
        }
    }

    private void Leg(Limbs limbs)
    {
        const float top = 196, knee = 342, ankle = 477;
        float x = Measure.Of(limbs.Knee).X;
        // Sign mirrors the sideways curve, so that both legs bow alike as seen from the body's
        // middle.
        var leg = new Limb(
            y => new Vector3(x - limbs.Sign * Spline.Value(y, (top, 2), (260, 0.4f), (knee, 0.8f), (385, -0.8f), (ankle, 0)), y,
                Spline.Value(y, (top, 0), (260, 1), (knee, 1), (385, -2.4f), (ankle, 0))),
            Vector3.UnitX,
            y => Spline.Value(y, (top, 15), (235, 16.6f), (285, 14.4f), (328, 11), (knee, 10.6f), (356, 10.4f), (385, 11.6f), (430, 8.4f),
                (465, 6.2f),
                (ankle + 4, 6.4f)),
            y => ((Pull)Skeleton.Hip).Then(limbs.UpLeg, 185, 222, y).Then(limbs.Knee, knee - 13, knee + 13, y)
                .Then(limbs.Foot, 466, 484, y),
            shell.Pick<float[]>([215, 240, 270, 300, 326, 337, 347, 358, 374, 392, 420, 446, 465], [240, 290, 329, 342, 356, 388, 462]));
        var shoe = outfit.Shoes is Shoes.Sneakers or Shoes.Sandals ? outfit.C : outfit.D;
        var sock = outfit.HighSocks ? outfit.D.Mix(outfit.A, 0.2f) : outfit.B.Mix(SKColors.White, 0.4f);
        // A boot or socks value equal to the ankle means that there is none; the tests below rely
        // on it.
        float boot = outfit.Shoes switch { Shoes.Boots => 384, Shoes.Laced => 418, _ => ankle };
        float socks = outfit.HighSocks ? 292
            : outfit.Shoes switch { Shoes.Boots => 370, Shoes.Laced => 398, Shoes.Sandals => ankle, _ => 448 };

        // Closed shorts, whatever a skirt may do.
        Cover(leg, 186, 240, 1.5f, _ => new Paint(outfit.B, outfit.B.Ink(), 0.6f, 0.8f));
        var blush = look.Skin.Mix(new SKColor(255, 150, 140), 0.2f);
        // The blush falls on the rows within 8 of the knee: 337 and 347, or 342 alone. The ramp
        // runs backwards, adding nothing at 305 and the most from 262 up, beneath the skirt.
        Cover(leg, 238, socks + 1, 0, y =>
            skin with { Tint = MathF.Abs(y - knee) < 8 ? blush : look.Skin, Shade = Spline.Ramp(305, 262, y) - 0.1f });
        if (socks < ankle) Cover(leg, socks, boot + 1, 0.5f, _ => sock);
        if (outfit.HighSocks) Cuff(leg, socks, leg.Radius(socks) + 1.3f, 3, outfit.C);
        else if (outfit.Shoes == Shoes.Pumps) Frill(leg, (socks - 2, 7.4f), (socks + 7, 10.5f), sock);
        if (boot < ankle)
        {
            Cover(leg, boot, ankle, 1.7f, _ => shoe.Light(0.08f));
            Cuff(leg, boot + 2, leg.Radius(boot) + 3.4f, outfit.Shoes == Shoes.Boots ? 6 : 2.6f,
                outfit.Shoes == Shoes.Boots ? outfit.B : outfit.C);
        }
        else Cuff(leg, 470, 7.6f, 1.6f, shoe);
        if (outfit.Shoes == Shoes.Laced && shell.Fine) Laces(leg, boot);
        // The instep continues whatever covers the ankle, in paint and in width: the boot, else
        // the sock, else bare skin.
        Foot(limbs, shoe, boot < ankle ? shoe.Light(0.08f) : socks < ankle ? sock : skin, boot < ankle ? 1.7f : 0.4f);
    }

    private void Laces(Limb leg, float top)
    {
        // From a boot top of 418, y takes 428, 440, 452 and 464. At each, two bands cross in
        // front, 2.1 off the leg and so 0.4 outside the boot.
        for (float y = top + 10; y < 472; y += 12)
            foreach (int way in (int[])[-1, 1])
                shell.Skin([-0.6f, 0.6f], [-0.5f, 0, 0.5f], (edge, angle) =>
                {
                    float at = y + edge + way * angle * 9;
                    return new Corner(leg.At(at, angle, leg.Radius(at) + 2.1f), new Paint(outfit.C, outfit.C, 0), leg.Pull(at))
                    { Round = Measure.Out };
                });
    }

    /// <summary>Level rings that grow forward from the ankle to the sole.</summary>
    private void Foot(Limbs limbs, SKColor shoe, Paint instep, float wider)
    {
        float x = Measure.Of(limbs.Foot).X;
        void Part(Paint paint, float off, params float[] rows) => shell.Skin(rows, shell.Ring(12, 6), (y, angle) =>
        {
            float front = Spline.Value(y, (476, 6.4f), (485, 11), (492, 19), (497, 28), (502, 34), (510, 35)) + off;
            float back = Spline.Value(y, (476, 6.4f), (490, 9), (510, 6.5f)) + off;
            float wide = Spline.Value(y, (476, 6.4f), (490, 7), (502, 8.4f), (510, 8)) + off;
            var (sin, cos) = MathF.SinCos(angle);
            // The ring reaches unequally far to front and back: at 510, off aside, z runs from
            // -6.5 at the heel to 35 at the toe. A row below 510 falls to one point, which closes
            // the sole.
            float z = float.Lerp(-back, front, (cos + 1) / 2), flat = y > 510 ? 0 : 1;
            var at = new Vector3(x + flat * wide * MathF.CopySign(MathF.Pow(MathF.Abs(sin) + 1e-9f, 0.75f), sin), Math.Min(y, 510),
                z * flat);
            // The ankle's span is the one in Leg, or shoe and leg would part. The front passes to
            // the toe bone by z, so the shoe bends at the ball of the foot.
            return new Corner(at, paint, ((Pull)limbs.Knee).Then(limbs.Foot, 466, 484, y).Then(limbs.Toe, 20, 34, at.Z));
        });

        float edge = outfit.Shoes == Shoes.Sandals ? 499 : 492;
        Part(instep, wider, 476, 485, 492, edge + 0.5f);
        // The Max keeps the rows rising when the shoe starts lower: 492, 497, 502 as a rule, but
        // 499, 500, 502 for sandals.
        Part(shoe.Light(0.08f), 1.7f, edge, Math.Max(497, edge + 1), 502, 506);
        Part(outfit.Shoes == Shoes.Sneakers ? SKColors.White : shoe.Shade(0.5f), 2.2f, 505.5f, 510, 511);
        if (outfit.Shoes == Shoes.Pumps) trims.Bow(Measure.Facing(new(x, 492, 21), new(0, -1, 0.6f), 0, 0.34f), outfit.C, limbs.Foot,
            ends: 0);
        if (outfit.Shoes == Shoes.Sandals) trims.Flower(Measure.Facing(new(x, 491, 20), new(0, -1, 0.6f)), 6, shoe, limbs.Foot);
    }
}
