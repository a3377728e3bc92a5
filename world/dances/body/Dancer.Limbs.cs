/*
 * Works back from where feet and wrists must be to the turns of the bones between. Dancer.At has
 * Stand create the posture with hips and legs, then turns waist to head, and calls Reach for the
 * arms last, because KeepClear reads the chest, head and hips already set. Both arms are solved as
 * a left arm on a resting chest, and the right one's turns are mirrored at the end.
 */
using System.Numerics;
using Troupe.World.Figures;

namespace Troupe.World.Dances;

internal sealed partial class Dancer
{
    private static readonly float Thigh = Skeleton.Left.Knee.Local.Length(), Shin = Skeleton.Left.Foot.Local.Length();

    /// <summary>Puts the feet on their prints, with the hips as high as wished, or as both legs allow.</summary>
    private static Posture Stand(Footing footing, Quaternion hipsTurn, float dip)
    {
        (Limbs Side, Footprints.Print Print)[] feet = [(Skeleton.Right, footing.Right), (Skeleton.Left, footing.Left)];
        var hips = footing.Hips + Skeleton.Hip.At - Vector3.UnitY * dip;
        // This pass only lowers the hips, the second leg starting from where the first left them,
        // so it must end before bones are placed.
        foreach (var (side, print) in feet)
        {
            var leg = hips + Vector3.Transform(side.UpLeg.Local, hipsTurn) - AnkleOf(side, print);
            // The root is the greatest height of hip joint over ankle at this sideways distance;
            // the floor of 0.1 keeps it real when a print is out of reach. The rounding below
            // lowers the hips by about 0.002 when tooHigh is 0.
            float length = (Thigh + Shin) * 0.999f, tooHigh = leg.Y - MathF.Sqrt(MathF.Max(0.1f, length * length - leg.X * leg.X - leg.Z * leg.Z));
            // Rounded off, so that a knee does not snap straight.
            hips.Y -= (tooHigh + MathF.Sqrt(tooHigh * tooHigh + 2e-5f)) / 2;
        }

        var posture = new Posture(hips) { [Skeleton.Hip] = hipsTurn };
        foreach (var (side, print) in feet)
        {
            // Knees go where hips and toes do, and a little inwards.
            var knee = Vector3.Transform(Skeleton.Forward, Turns.Right((print.Turn + footing.Facing + footing.Twist) / 2 + side.Sign * 9));
            var (upper, lower) = Turns.Limb(AnkleOf(side, print) - posture.PlaceOf(side.UpLeg), knee, Thigh, Shin, -Vector3.UnitY, Skeleton.Forward);
            posture.TurnTo(side.UpLeg, upper);
            posture.TurnTo(side.Knee, lower);
            posture.TurnTo(side.Foot, TurnOf(print));
            // A heel raised by 30 degrees on the floor gives -30 here, which keeps the toes flat;
            // this fades as the ball lifts towards 0.06.
            posture[side.Toe] = Turns.Of(new(-MathF.Max(0, print.Heel) * (1 - Turns.Smooth(print.At.Y / 0.06f)), 0, 0));
        }
        return posture;
    }

    private static Quaternion TurnOf(Footprints.Print print) => Turns.Of(new(print.Heel, print.Turn, 0));

    /// <summary>A foot rolls over its ball or over its heel.</summary>
    private static Vector3 AnkleOf(Limbs side, Footprints.Print print)
    {
        var ball = side.Toe.At with { Y = 0 };
        // Heel turns the ankle about the pivot but leaves the pivot in place. At a heel of 0 both
        // choices give the same ankle, so nothing jumps.
        var pivot = print.Heel >= 0 ? side.Toe.At : side.Foot.At with { Y = 0 };
        return print.At + Vector3.Transform(pivot - ball, Turns.Right(print.Turn)) + Vector3.Transform(side.Foot.At - pivot, TurnOf(print));
    }

    private void Reach(Posture posture, Limbs side, ArmGlides arm, float beat, Vector3 sag)
    {
        float before = beat - feel.BeatsOf(HandLag);
        Vector3 WristAt(float moment) => Arm.FromReach(arm.Reach.At(moment).AsVector3() * new Vector3(1, 1, size));
        var wrist = KeepClear(posture, side, WristAt(beat) + sag);

        // The shoulder goes up and to the front with the hand.
        var lead = Vector3.Normalize(wrist - Arm.Shoulder);
        var shrug = Turns.Of(new(0, 12 * MathF.Max(0, -lead.Z), 20 * Turns.Smooth(lead.Y * 0.9f + 0.35f) - 2));
        var shoulder = Arm.Rest.Shoulder.At + Vector3.Transform(Arm.Rest.Arm.Local, shrug);
        var (upper, lower) = Arm.Solve(shoulder, wrist, arm.Elbow.At(beat).AsVector3());

        // The hand trails behind its wrist.
        var bent = arm.Wrist.At((beat + before) / 2).AsVector3();
        var hand = lower * Arm.FromWrist(bent);
        var fingers = Vector3.Transform(Arm.Rest.Along, hand);
        var drag = (WristAt(before) - WristAt(beat)) * 5;
        // The divisor keeps the pull shorter than 1 / 1.6 = 0.625, so it cannot cancel the
        // unit-long fingers, however fast the wrist goes.
        hand = Turns.Between(fingers, Vector3.Normalize(fingers + drag / (1 + 1.6f * drag.Length()))) * hand;
        // The forearm takes half the twist only after the hand is worked out; the hand's own turn
        // is then taken against the twisted forearm, so its direction is unchanged.
        lower *= Arm.Twist(bent.X / 2);

        Quaternion Own(Quaternion turn) => side.Sign > 0 ? turn : Turns.Mirror(turn);
        posture[side.Shoulder] = Own(shrug);
        posture[side.Arm] = Own(Quaternion.Inverse(shrug) * upper);
        posture[side.Drape] = Turns.Between(side.Along, Vector3.Transform(side.Along, posture[side.Arm]));
        posture[side.Elbow] = Own(Quaternion.Inverse(upper) * lower);
        posture[side.Hand] = Own(Quaternion.Inverse(lower) * hand);

        var curls = arm.Curls.At(beat);
        var thumb = arm.Thumb.At(beat);
        // Finger 0 is the thumb; the others read curls from 0, whose four components allow for
        // five fingers at most.
        for (int finger = 0; finger < side.Fingers.Length; finger++)
            for (int joint = 0; joint < 2; joint++)
                posture[side.Fingers[finger][joint]] = side.FingerTurn(finger, joint, finger == 0 ? thumb.X : curls[finger - 1], thumb.Y);
    }

    /// <summary>Moves a wrist, told as the left one of a resting chest, out of head and skirt.</summary>
    private static Vector3 KeepClear(Posture posture, Limbs side, Vector3 wrist)
    {
        var own = new Vector3(side.Sign, 1, 1);
        var at = posture.Carry(Skeleton.Chest, wrist * own);

        var centre = posture.Carry(Skeleton.Head, Skeleton.HeadCentre);
        at = centre + Vector3.Normalize(at - centre) * MathF.Max(Vector3.Distance(at, centre), Skeleton.HeadRadius + 0.05f);

        var byHips = Vector3.Transform(at - posture.Hips, Quaternion.Inverse(posture[Skeleton.Hip]));
        var flat = byHips with { Y = 0 };
        float needed = Skeleton.SkirtRadius(byHips.Y + Skeleton.Hip.At.Y - 0.03f) + 0.03f;
        if (byHips.Y < 0.2f && flat.Length() < needed)
            at += Vector3.Transform(Vector3.Normalize(flat) * needed - flat, posture[Skeleton.Hip]);

        // Undoes Carry for the chest, since Arm.Solve expects a chest at rest.
        var inChest = Vector3.Transform(at - posture.PlaceOf(Skeleton.Chest), Quaternion.Inverse(posture.TurnOf(Skeleton.Chest)));
        return (Skeleton.Chest.At + inChest) * own;
    }
}
