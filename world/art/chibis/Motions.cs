/*
 * Holds the key poses for the chibi animations, as data that other code turns into clips. Of maps
 * an animation to its keys, either written out or built by helpers such as Leap, Steps and Wave
 * from a few poses. The shared poses at the top are starting points that "with" varies. Keys are
 * in order of time and begin at 0, and some clips end on the pose with which another begins, so
 * such pairs must be changed together.
 */
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.eCHIBICHARA_ANIM;
using static Troupe.Client.KvChibiPose;
using Stance = Troupe.Client.KvChibiPose;

namespace Troupe.World.Art;

/// <summary>What each animation of a chibi looks like. Those that may be looped end as they begin.</summary>
internal static class Motions
{
    /// <summary>A pose at a second; the easing shapes the way to it.</summary>
    /// <param name="Sign">What shows around her from here on, of the children of "Chibi/Signs".</param>
    public sealed record Key(double Time, Stance Pose, Ease Ease = Ease.InOutSine, string Sign = "");

    /// <summary>
    /// A key's Sign has to match one of these exactly; another name would switch nothing on.
    /// </summary>
    public static readonly string[] Signs = ["notes", "glints", "speech", "cheer", "clapLeft", "clapRight"];

    private static readonly Stance Stand = new();
    private static readonly Stance Glad = new() { eyes = eEYES.HAPPY, mouth = eMOUTH.LAUGH };
    /// <summary>
    /// The dip before a jump or a turn: a negative Stretch makes her shorter.
    /// </summary>
    private static readonly Stance Crouch = new() { Stretch = -0.13f, Arms = -14, Legs = 7, Chin = -0.8f, mouth = eMOUTH.CLOSED };
    /// <summary>
    /// Must stay below Glad, since static fields are set in the order in which they are written.
    /// </summary>
    private static readonly Stance Hurrah = Glad with { Arms = 122, Stretch = 0.05f, Chin = 1, Legs = 4 };
    /// <summary>
    /// The left arm belongs to the microphone: the poses that Of derives from this one move
    /// ArmRight and leave ArmLeft at -104.
    /// </summary>
    private static readonly Stance Singer = new() { hasMic = true, ArmLeft = -104, mouth = eMOUTH.SING };

    /// <summary>
    /// An animation without a case stands still for 0.1 seconds. Two equal keys in a row hold a
    /// pose, like the bow of BYEBYE_START from 0.3 to 0.55, and a sign lasts only while the keys
    /// repeat it: BANZAI names "cheer" at 0.42, 0.62 and 0.82 and drops it at 1. IDLE1_SPEAK
    /// computes 13 keys 0.15 apart; its patterns repeat after 2, 4, 6 or 12 keys, so key 12 at 1.8
    /// seconds matches key 0 and the loop closes. Another number of keys would break that.
    /// </summary>
    public static Key[] Of(eCHIBICHARA_ANIM motion) => motion switch
    {
        BANZAI =>
        [
            new(0, Stand), new(0.18, Crouch with { Stretch = -0.08f }), new(0.42, Hurrah, Ease.OutBack, "cheer"),
            new(0.62, Hurrah with { Arms = 110, Stretch = 0, Tilt = 3 }, Sign: "cheer"),
            new(0.82, Hurrah with { Tilt = -3 }, Sign: "cheer"), new(1, Hurrah with { Stretch = 0.02f }), new(1.25, Stand),
        ],
        BANZAI_JUMP => Leap(Hurrah with { Y = 58, Legs = 30 }, 0.27, "cheer"),
        BIG_JUMP =>
        [
            new(0, Stand), new(0.26, Crouch with { Stretch = -0.22f, Arms = 26, eyes = eEYES.SHUT }),
            new(0.34, Hurrah with { Y = 40, Stretch = 0.16f, Legs = -4 }, Ease.InQuad),
            new(0.64, Hurrah with { Y = 118, Stretch = 0, Arms = 96, Legs = 52, Tilt = 6 }, Ease.OutQuad, "glints"),
            new(0.98, Glad with { Arms = 126, Stretch = 0.1f }, Ease.InQuad),
            new(1.08, Glad with { Stretch = -0.2f, Arms = 56, Legs = 10 }, Ease.OutQuad), new(1.4, Stand, Ease.OutBack),
        ],
        JUMP => Leap(new() { Y = 36, Arms = 44, LegLeft = -8, LegRight = 26, Stretch = 0.04f, Tilt = -5, mouth = eMOUTH.LAUGH }, 0.2, ""),
        DANCE => Steps(
            new() { X = 20, Lean = 9, Tilt = 6, Turn = 0.7f, ArmRight = 118, ArmLeft = -34, LegLeft = 26, mouth = eMOUTH.LAUGH },
            Glad with { X = 16, Lean = -8, Tilt = -7, Arms = 72, LegRight = 34 }, ""),
        DANCE_SONG => Steps(
            Singer with { X = 18, Lean = 7, Tilt = 5, Turn = 0.6f, ArmRight = 120, LegLeft = 24 },
            Singer with { X = 14, Lean = -6, Tilt = -6, ArmRight = 58, LegRight = 28, eyes = eEYES.HAPPY, mouth = eMOUTH.LAUGH }, "notes"),
        IDLE1_CLOSE => Breath(new() { mouth = eMOUTH.CLOSED, Arms = -32 }),
        IDLE1_OPEN => Breath(new() { mouth = eMOUTH.LAUGH, Arms = -32 }),
        IDLE1_SING =>
        [
            new(0, Singer with { Lean = -4, Tilt = -5, ArmRight = 20 }, Sign: "notes"),
            new(0.4, Singer with { Stretch = -0.03f, ArmRight = 34, mouth = eMOUTH.ROUND }, Ease.InSine, "notes"),
            new(0.8, Singer with { Lean = 4, Tilt = 5, ArmRight = 66, Chin = 0.8f, eyes = eEYES.SHUT }, Ease.OutSine, "notes"),
            new(1.3, Singer with { Stretch = -0.03f, ArmRight = 52, eyes = eEYES.HAPPY, mouth = eMOUTH.LAUGH }, Ease.InSine, "notes"),
            new(1.8, Singer with { Lean = -4, Tilt = -5, ArmRight = 20 }, Ease.OutSine, "notes"),
        ],
        IDLE1_SPEAK => [.. Enumerable.Range(0, 13).Select(i => new Key(i * 0.15, new()
        {
            mouth = i % 2 == 1 ? eMOUTH.CLOSED : i % 6 == 2 ? eMOUTH.ROUND : eMOUTH.LAUGH, Chin = i % 4 == 2 ? -0.6f : 0.2f,
            ArmRight = 44 - 22 * MathF.Cos(i * MathF.PI / 3), ArmLeft = -30, Tilt = 4 * MathF.Sin(i * MathF.PI / 6), Turn = 0.4f,
        }, Ease.Linear, "speech"))],
        IDLE2 =>
        [
            new(0, Stand), new(0.9, new() { Stretch = 0.022f, Arms = 6, Tilt = 4, Lean = 1.5f, Turn = 0.5f }),
            new(1.7, new() { Stretch = -0.01f, eyes = eEYES.SHUT }), new(1.82, new() { Stretch = -0.01f }, Ease.Linear),
            new(2.7, new() { Stretch = 0.022f, Arms = 6, Tilt = -4, Lean = -1.5f, Turn = -0.5f }), new(3.6, Stand),
        ],
        POSE => Strike(new()
        {
            Lean = -9, Tilt = -7, Turn = 0.5f, ArmRight = 124, ArmLeft = -40, LegRight = 40, X = -6, eyes = eEYES.WINK,
            mouth = eMOUTH.LAUGH,
        }),
        WAVEHAND => Wave(new() { Tilt = -4, Lean = -2, ArmRight = 128 }, new() { Tilt = -2, Lean = -1, ArmRight = 94 }, 0.26),
        WAVEHAND_SMILE => Wave(Glad with { Tilt = -8, Lean = -5, ArmRight = 124, ArmLeft = 16, Stretch = 0.03f, LegRight = 10 },
            Glad with { Tilt = -3, Lean = -1, ArmRight = 88, ArmLeft = 8, Stretch = -0.01f, LegRight = 4 }, 0.22),
        HIGHTOUCH_RIGHT_IN => Reach(x => x, "clapRight"),
        HIGHTOUCH_RIGHT_OUT => Part(x => x),
        HIGHTOUCH_LEFT_IN => Reach(x => x.Mirrored, "clapLeft"),
        HIGHTOUCH_LEFT_OUT => Part(x => x.Mirrored),
        BYEBYE_START =>
        [
            new(0, Stand), new(0.3, new() { Stretch = -0.1f, Chin = -1.6f, Arms = -34, eyes = eEYES.SHUT, mouth = eMOUTH.CLOSED }),
            new(0.55, new() { Stretch = -0.1f, Chin = -1.6f, Arms = -34, eyes = eEYES.SHUT, mouth = eMOUTH.CLOSED }),
            new(0.8, Farewell with { Stretch = 0.04f }), new(0.9, Farewell),
        ],
        BYEBYE_LOOP => Wave(Farewell, Farewell.Mirrored, 0.36),
        _ => [new(0, Stand), new(0.1, Stand)],
    };

    /// <summary>
    /// BYEBYE_START ends on this pose and BYEBYE_LOOP begins and ends with it, so the one runs into
    /// the other without a jerk.
    /// </summary>
    private static Stance Farewell => Glad with { Lean = 8, Tilt = 5, ArmRight = 78, ArmLeft = 128, LegLeft = 12 };

    /// <summary>
    /// The moment of the clap. Reach arrives at it, and both Reach and Part use it with Y 0 and
    /// LegLeft 30 as the pose where they meet.
    /// </summary>
    private static Stance Touch => Glad with { X = 14, Y = 10, Lean = 7, Tilt = -9, Turn = 1, ArmRight = 108, ArmLeft = 30, LegLeft = 38 };

    /// <summary>
    /// Rise is the time up and also the time down. With 0.2 she crouches until 0.16, is at the top
    /// at 0.36, lands at 0.56, gives way until 0.65 and stands at 0.85. OutQuad slows the way up
    /// and InQuad speeds up the fall, as with a thrown ball. Only the top carries the sign, so it
    /// goes out on landing.
    /// </summary>
    private static Key[] Leap(Stance top, double rise, string sign) =>
    [
        new(0, Stand), new(0.16, Crouch), new(0.16 + rise, top, Ease.OutQuad, sign),
        new(0.16 + 2 * rise, top with { Y = 0, Legs = 0, Stretch = 0.05f }, Ease.InQuad),
        new(0.25 + 2 * rise, top with { Y = 0, Legs = 7, Stretch = -0.12f, Arms = top.ArmLeft / 2, Chin = -0.5f }, Ease.OutQuad),
        new(0.45 + 2 * rise, Stand),
    ];

    /// <summary>Each of two figures to the right and to the left, with a hop between.</summary>
    private static Key[] Steps(Stance first, Stance second, string sign)
    {
        // Four steps of 0.48 make a clip of 1.92 seconds.
        const double Beat = 0.48;
        // The first figure stands again at the end: step i leads from i to i + 1, so four steps
        // need five figures, and the loop closes.
        Stance[] figures = [first, first.Mirrored, second, second.Mirrored, first];
        // With a microphone the mirrored first figure gets a right arm and a mouth of its own. The
        // copies of the first at both ends stay as they are, which the loop needs.
        if (first.hasMic) figures[1] = figures[1] with { ArmRight = 30, mouth = eMOUTH.ROUND };
        // Each step sinks a little, hops through the halfway pose at Y 13 and lands in the next
        // figure: the first has its keys at 0.096, 0.298 and 0.48.
        return
        [
            new(0, first, Sign: sign), .. Enumerable.Range(0, 4).SelectMany(i => (Key[])
            [
                new((i + 0.2) * Beat, figures[i] with { Stretch = -0.07f }, Ease.OutSine, sign),
                new((i + 0.62) * Beat, Lerp(figures[i], figures[i + 1], 0.5f) with { Y = 13, Stretch = 0.04f }, Ease.InOutSine, sign),
                new((i + 1) * Beat, figures[i + 1], Ease.OutSine, sign),
            ]),
        ];
    }

    /// <summary>
    /// Tilt is replaced in all three keys and Stretch in the middle one, so values for these in the
    /// given pose are lost there. First and last key are equal, for the loop.
    /// </summary>
    private static Key[] Breath(Stance pose) =>
        [new(0, pose with { Tilt = -2 }), new(1.2, pose with { Stretch = 0.028f, Tilt = 3 }), new(2.4, pose with { Tilt = -2 })];

    /// <summary>A pirouette, and the pose held.</summary>
    private static Key[] Strike(Stance pose) =>
    [
        new(0, Stand), new(0.14, Crouch), new(0.36, Glad with { Y = 24, Arms = 60, Spin = 200 }, Ease.InSine),
        new(0.56, pose with { Spin = 360, Stretch = -0.07f, ArmRight = 70 }, Ease.OutSine, "glints"),
        new(0.74, pose with { Spin = 360 }, Ease.OutBack, "glints"), new(1.7, pose with { Spin = 360, Tilt = -10 }, Sign: "glints"),
    ];

    /// <summary>
    /// Five keys, high at the even ones, so the wave ends as it began; an even number would end
    /// low. A swing of 0.26 gives 1.04 seconds.
    /// </summary>
    private static Key[] Wave(Stance high, Stance low, double swing) =>
        [.. Enumerable.Range(0, 5).Select(i => new Key(i * swing, i % 2 == 0 ? high : low))];

    /// <summary>
    /// Side either leaves a pose as it is or mirrors it, so one set of keys serves both hands. The
    /// clap shows from 0.3 until the landing at 0.6.
    /// </summary>
    private static Key[] Reach(Func<Stance, Stance> side, string clap) =>
    [
        new(0, Stand), new(0.14, side(new() { X = -6, Lean = -8, Stretch = -0.08f, Turn = 1, ArmRight = 126, mouth = eMOUTH.LAUGH })),
        new(0.3, side(Touch), Ease.OutQuad, clap), new(0.6, side(Touch with { Y = 0, LegLeft = 30 }), Ease.InQuad),
    ];

    /// <summary>
    /// Takes over from the last pose of Reach, so the same side must be passed to both. The last
    /// two keys are not mirrored: from either side she lands alike and ends glad, not in Stand.
    /// </summary>
    private static Key[] Part(Func<Stance, Stance> side) =>
    [
        new(0, side(Touch with { Y = 0, LegLeft = 30 })), new(0.2, side(Glad with { X = 4, Y = 14, Lean = -4, Arms = 56 }), Ease.OutQuad),
        new(0.38, Glad with { Stretch = -0.08f, Arms = 20 }, Ease.InQuad), new(0.55, Glad),
    ];
}
