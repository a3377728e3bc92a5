/*
 * Keeps body postures as joint coordinates and picks one to suit a temper. Arm and Leg hold
 * ready-made limbs, Pose joins two of each with the numbers for head and body, and Pose.Of chooses
 * among the results. Because x runs outward from the middle, one limb serves either side: Curtsy
 * uses Arm.Skirt for both arms. y grows downward, so a smaller y is higher up.
 */
using Troupe.World.Cast;

namespace Troupe.World.Art;

internal enum Hand { Relaxed, Open, Fist, Peace, Point, Mic }

/// <summary>One arm: elbow, wrist, the way the hand points (degrees, 0 = down) and what it does. x runs outward.</summary>
internal readonly record struct Arm(float ElbowX, float ElbowY, float WristX, float WristY, float Turn, Hand Hand, bool Behind = false,
    bool Front = false)
{
    /// <summary>
    /// The wrist hangs 53 below the elbow here, while in Up it lies 58 above it (64 to 6). As a
    /// turn of 0 points down, turns near 180, such as Up's 184, point the hand upward.
    /// </summary>
    public static readonly Arm Down = new(51, 146, 57, 199, -8, Hand.Relaxed);
    public static readonly Arm Hip = new(70, 140, 33, 176, 62, Hand.Fist);
    /// <summary>
    /// The one arm here marked Behind; arms such as Heart and Hush, whose wrists come close to the
    /// middle line, are marked Front instead.
    /// </summary>
    public static readonly Arm Back = new(53, 142, 34, 184, 40, Hand.Relaxed, Behind: true);
    public static readonly Arm Wave = new(72, 126, 88, 74, 172, Hand.Open);
    public static readonly Arm Peace = new(69, 142, 69, 84, 186, Hand.Peace, Front: true);
    public static readonly Arm Sing = new(62, 148, 41, 100, 157, Hand.Mic, Front: true);
    public static readonly Arm Out = new(74, 132, 122, 108, -104, Hand.Open);
    public static readonly Arm Up = new(66, 64, 74, 6, 184, Hand.Point);
    public static readonly Arm Heart = new(57, 144, 15, 126, 112, Hand.Relaxed, Front: true);
    public static readonly Arm Skirt = new(57, 145, 66, 196, -24, Hand.Fist);
    public static readonly Arm High = new(68, 62, 84, 8, 190, Hand.Open);
    public static readonly Arm Wink = new(76, 126, 62, 62, 188, Hand.Peace, Front: true);
    public static readonly Arm Hush = new(60, 140, 17, 84, 168, Hand.Point, Front: true);
    public static readonly Arm Chin = new(54, 142, 24, 92, 164, Hand.Fist, Front: true);
    public static readonly Arm Clasp = new(55, 142, 14, 180, 52, Hand.Relaxed, Front: true);
    public static readonly Arm Cheek = new(60, 134, 49, 74, 196, Hand.Relaxed, Front: true);
}

/// <summary>One leg: knee, ankle and the way the toes point (degrees). x runs outward.</summary>
internal readonly record struct Leg(float KneeX, float KneeY, float AnkleX, float AnkleY, float Turn = 0)
{
    /// <summary>
    /// In the standing legs the ankle lies between 466 and 482. Kick, Lifted and March have it
    /// between 408 and 424, which takes the foot clear of the floor.
    /// </summary>
    public static readonly Leg Stand = new(13, 350, 12, 478, -8);
    public static readonly Leg In = new(8, 350, 19, 476, 8);
    /// <summary>
    /// A negative x crosses the middle line to the other leg's side: the ankle goes to -4 here and
    /// to -20 in Behind.
    /// </summary>
    public static readonly Leg Cross = new(8, 352, -4, 482, -10);
    public static readonly Leg Aside = new(20, 348, 29, 473, -20);
    public static readonly Leg Kick = new(20, 342, 50, 408, -58);
    public static readonly Leg Wide = new(25, 348, 43, 470, -24);
    public static readonly Leg Shy = new(4, 347, 25, 470, 22);
    public static readonly Leg Behind = new(1, 348, -20, 466, -26);

    /// <summary>The foot is lifted behind her.</summary>
    public static readonly Leg Lifted = new(13, 352, 18, 424, -6);

    /// <summary>The knee is raised before her.</summary>
    public static readonly Leg March = new(27, 306, 16, 408, 10);
}

/// <summary>
/// How a figure stands; <see cref="Tilt"/> leans the head (degrees), <see cref="Turn"/> looks aside, <see cref="Hip"/> puts
/// the weight on one leg and <see cref="Lean"/> bends the body over.
/// </summary>
internal sealed record Pose(Arm Left, Arm Right, Leg LeftLeg, Leg RightLeg, float Tilt = 0, float Turn = 0, float Hip = 0, float Lean = 0)
{
    /// <summary>
    /// The closing numbers are tilt 5, turn -7 and hip 7; the lean is left out and stays 0.
    /// </summary>
    public static readonly Pose Quiet = new(Arm.Down, Arm.Heart, Leg.Stand, Leg.Stand, 5, -7, 7);

    /// <summary>
    /// Being private, these are reached from outside only through Of. Several share a name with a
    /// limb: inside this record the bare Peace is the pose, and the arm has to be written
    /// Arm.Peace. Jump gives both legs Kick, so neither foot is on the floor.
    /// </summary>
    private static readonly Pose
        Wave = new(Arm.Down, Arm.Wave, Leg.Stand, Leg.Lifted, 6, 8, -9, 3),
        Peace = new(Arm.Hip, Arm.Peace, Leg.Stand, Leg.Wide, -7, -8, -10, -4),
        Sing = new(Arm.Out, Arm.Sing, Leg.Wide, Leg.Aside, 5, 9, 9, -6),
        Curtsy = new(Arm.Skirt, Arm.Skirt, Leg.Behind, Leg.Stand, -6, -7, 6, 3),
        Behind = new(Arm.Back, Arm.Back, Leg.Shy, Leg.Shy, 8, 7, -5, 6),
        Invite = new(Arm.Heart, Arm.Out, Leg.Stand, Leg.Kick, -6, 9, -10, -7),
        Point = new(Arm.Hip, Arm.Up, Leg.March, Leg.Stand, 6, 8, 10, 4),
        Muse = new(Arm.Cheek, Arm.Hip, Leg.Stand, Leg.In, -8, -8, 10, -3),
        Cheer = new(Arm.High, Arm.High, Leg.Aside, Leg.Kick, 5, 7, -8, 4),
        Jump = new(Arm.Out, Arm.Up, Leg.Kick, Leg.Kick, -6, 9, 6, -8),
        Wink = new(Arm.Hip, Arm.Wink, Leg.Behind, Leg.Aside, 8, 8, -10, 7),
        Hush = new(Arm.Back, Arm.Hush, Leg.Lifted, Leg.Stand, -7, 8, 8, 7),
        Clasp = new(Arm.Clasp, Arm.Clasp, Leg.Shy, Leg.Stand, 6, -7, -5, -2),
        Proud = new(Arm.Hip, Arm.Hip, Leg.Wide, Leg.Wide, -4, 9, 9, -5),
        Think = new(Arm.Clasp, Arm.Chin, Leg.Stand, Leg.Cross, 6, -8, 8, 2);

    /// <summary>How somebody of this temper likes to stand; each number gives another way.</summary>
    public static Pose Of(Temper temper, int number)
    {
        // The order within a list matters, since callers choose by number: moving or adding a pose
        // changes what numbers already in use give.
        Pose[] all = temper switch
        {
            Temper.Sunny => [Wave, Cheer, Sing, Peace, Invite],
            Temper.Lively => [Point, Jump, Peace, Cheer, Wink],
            Temper.Gentle => [Clasp, Curtsy, Invite, Quiet, Wave],
            Temper.Cool => [Muse, Proud, Think, Sing, Quiet],
            Temper.Mischievous => [Wink, Hush, Invite, Jump, Behind],
            Temper.Shy => [Behind, Clasp, Quiet, Curtsy, Think],
            Temper.Calm => [Think, Quiet, Curtsy, Clasp, Muse],
            Temper.Dreamy => [Muse, Behind, Invite, Wave, Clasp],
            _ => [Proud, Muse, Sing, Point, Curtsy],
        };
        // Numbers past the end wrap round: for Shy, 7 leaves 2, which is Quiet. The number must
        // not be negative, as the remainder would then be a negative index for any number that 5
        // does not divide.
        return all[number % all.Length];
    }
}
