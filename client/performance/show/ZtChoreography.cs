/*
 * Turns a beat count into the pose an idol should strike at that moment. Dance picks a figure by
 * tempo, fever and phrase, while the other public methods take a fixed one and bend the beat or
 * the facing. All end in At, which blends two neighbouring poses of the figure. Nothing is kept
 * between calls, so equal arguments give equal poses; ZtDancer asks anew in each frame and smooths
 * the jumps between figures.
 */
using static Troupe.Client.KvChibiPose;

namespace Troupe.Client;

/// <summary>
/// The dance of the drawn show as a function of the beat. A figure is a pose for each beat, and each is reached on its beat.
/// </summary>
internal static class ZtChoreography
{
    /// <summary>
    /// ZtDancer writes this over ArmLeft of the centre idol while she dances, after any mirroring,
    /// so what a figure asks of that arm is not seen on her.
    /// </summary>
    public const float c_MIC_ARM = -104;
    private const int c_BEATS_OF_A_PHRASE = 8, c_SLOW_TEMPO = 110;

    /// <param name="Hop">How high she gets between two beats.</param>
    /// <param name="IsSymmetric">The left wing dances the mirror picture of the right one.</param>
    /// <param name="Canon">Beats by which each place follows its left neighbour.</param>
    private sealed record Figure(KvChibiPose[] Poses, float Hop = 0, bool IsSymmetric = false, float Canon = 0);

    /// <summary>
    /// Must stay above the figures built from it, as static fields are set in the order they are
    /// written.
    /// </summary>
    private static readonly KvChibiPose Glad = new() { eyes = eEYES.HAPPY, mouth = eMOUTH.LAUGH };

    private static readonly Figure Sway = new(BothWays(new KvChibiPose { X = 8, Lean = 5, Tilt = 5, Arms = 14, LegLeft = 8, Turn = 0.4f }));

    private static readonly Figure Step = new(BothWays(
        new() { X = 22, Lean = 6, Tilt = 4, Turn = 0.7f, ArmRight = 62, ArmLeft = -36, LegLeft = 28 }, new() { X = 8, Arms = 10 }), Hop: 8);

    private static readonly Figure Point = new(BothWays(
        new() { X = 14, Lean = -8, Tilt = -6, Turn = 0.6f, Chin = 0.8f, ArmRight = 124, ArmLeft = -30, LegRight = 26 },
        new() { X = 6, Lean = 7, Tilt = 4, Chin = -0.5f, ArmRight = -40, ArmLeft = 30 }), Hop: 5, IsSymmetric: true);

    private static readonly Figure Clap = new(BothWays(new() { X = 10, Lean = 6, Tilt = 5, Arms = 66, LegLeft = 20 },
        Glad with { X = 6, Lean = -3, Tilt = -4, Arms = -62 }), Hop: 6);

    private static readonly Figure Wiper =
        new(BothWays(Glad with { X = 16, Lean = 11, Tilt = 5, ArmLeft = 132, ArmRight = 88, LegLeft = 18 }),
        Hop: 9);

    private static readonly Figure Kick = new(BothWays(new() { X = 12, Lean = -9, Tilt = -5, Arms = 78, LegRight = 58, eyes = eEYES.WINK },
        new() { Stretch = -0.05f, Arms = 4 }), Hop: 14, IsSymmetric: true);

    private static readonly Figure Ripple = new(
    [
        new() { Stretch = -0.1f, Arms = -20, Chin = -1 }, Glad with { Y = 40, Arms = 122, Legs = 28, Chin = 1 },
        new() { Arms = 70, Stretch = -0.04f }, new() { Arms = 16, Tilt = 4 },
    ], Canon: 0.4f);

    private static readonly Figure Pump =
        new(BothWays(Glad with { Lean = -5, Tilt = -4, ArmRight = 128, ArmLeft = 10, Legs = 10 }), Hop: 30);

    private static readonly Figure Offer = new(BothWays(
        new() { X = 8, Arms = -44, Tilt = 3, Chin = -0.6f, eyes = eEYES.SHUT },
            new() { X = 16, Lean = 4, Tilt = 6, ArmRight = 30, ArmLeft = -40 },
        new() { X = 20, Lean = 6, Tilt = 4, Turn = 0.8f, Chin = 0.7f, ArmRight = 92, ArmLeft = -40, LegLeft = 16 },
        new() { X = 8, Lean = 2, ArmRight = 54, ArmLeft = 20 }), IsSymmetric: true);

    private static readonly Figure Reeds = new(BothWays(
        new() { X = 14, Lean = 9, Tilt = 5, ArmRight = 96, ArmLeft = 20, LegLeft = 12 },
            new() { X = 4, Lean = 3, ArmRight = 70, ArmLeft = 50 }),
        Canon: 0.25f);

    /// <summary>
    /// Appeal halves the beat, so these four poses, mirrors included, last eight beats.
    /// </summary>
    private static readonly Figure Solo = new(BothWays(
        new() { Lean = -8, Tilt = -7, Turn = 0.5f, ArmRight = 124, ArmLeft = -36, LegRight = 44, eyes = eEYES.WINK, mouth = eMOUTH.LAUGH },
        Glad with { Arms = 118, Legs = 26, Chin = 1 }));

    private static readonly Figure Duet = new(
    [
        Glad with { X = 18, Lean = 9, Tilt = -6, Turn = 1, ArmRight = 104, ArmLeft = 30, LegLeft = 40 },
        new() { Lean = -4, Tilt = 6, Turn = 0.8f, Arms = -50, mouth = eMOUTH.LAUGH },
    ]);

    private static readonly Figure Cheer = new(
        [Glad with { Lean = 3, Turn = 1, Arms = -62 }, new() { Lean = 5, Tilt = 4, Turn = 1, Arms = 24, mouth = eMOUTH.LAUGH }], Hop: 3);

    private static readonly Figure Wave = new(
        [Glad with { Tilt = -7, Lean = -5, ArmRight = 126, LegRight = 10 }, Glad with { Tilt = -2, ArmRight = 88 }], IsSymmetric: true);

    /// <summary>
    /// The pose counts of these figures are 2, 4 or 8, which all divide the phrase of 8 beats; so
    /// each phrase opens on a figure's first pose at the centre.
    /// </summary>
    private static readonly Figure[] Lively = [Step, Point, Clap, Ripple, Kick, Wiper, Step, Reeds, Pump],
        Feverish = [Pump, Kick, Wiper, Ripple, Point], Gentle = [Offer, Reeds, Sway, Step, Offer, Wiper];

    /// <param name="sPlace">From the centre: -2 to 2.</param>
    public static KvChibiPose Dance(float fBeat, float fTempo, int sPlace, bool bFever)
    {
        // Tempo is tested first, so fever changes nothing in a slow song.
        var figures = fTempo < c_SLOW_TEMPO ? Gentle : bFever ? Feverish : Lively;
        // The half beat makes the figure change at 7.5 instead of 8, so that the new one is
        // already on its way to the pose due on 8. At tempo 128, phrase 1 takes Lively[129 % 9],
        // the Ripple.
        int phrase = (int)(fBeat + 0.5f) / c_BEATS_OF_A_PHRASE;
        // Each song begins somewhere else in the round.
        return At(phrase == 0 ? Sway : figures[(phrase + (int)fTempo) % figures.Length], fBeat, sPlace);
    }

    /// <param name="sSide">Where her partner stands: -1 or 1.</param>
    public static KvChibiPose Appeal(float fBeat, ZtDef.ePERFORMSTATE eState, int sSide) =>
        eState == ZtDef.ePERFORMSTATE.KIZUNA ? Towards(At(Duet, fBeat, 0), sSide) : At(Solo, fBeat / 2, 0);

    /// <param name="sSide">Where the one stands who performs.</param>
    public static KvChibiPose Applause(float fBeat, int sSide) => Towards(At(Cheer, fBeat * 2, 0), sSide);

    /// <summary>
    /// The 2 lifts places -2 to 2 to 0 to 4, so the beat never starts below 0; neighbours are one
    /// pose apart.
    /// </summary>
    public static KvChibiPose Farewell(float fBeat, int sPlace) => At(Wave, fBeat * 1.5f + sPlace + 2, sPlace);

    private static KvChibiPose At(Figure pFigure, float fBeat, int sPlace)
    {
        var poses = pFigure.Poses;
        // One whole round is added, which changes no pose but keeps the index from going negative
        // when the canon delay exceeds the beat. Ripple at beat 8.5 and place 2 gives 8.5 + 4 -
        // 0.8 = 11.7, so pose 3 is on its way to pose 0.
        float beat = fBeat + poses.Length - pFigure.Canon * sPlace, part = beat % 1;
        // She lands on the beat, gives in her knees, and only then sets off for the next pose.
        float way = Math.Max(0, part - 0.15f) / 0.85f, knees = part < 0.35f ? MathF.Sin(part / 0.35f * MathF.PI) : 0;
        var pose = Lerp(poses[(int)beat % poses.Length], poses[((int)beat + 1) % poses.Length], way * way * (3 - 2 * way));
        // The hop is 0 at both ends of the way, so she is down on each beat. The knees give most
        // at part 0.175, and deeper after a higher hop: 0.025 without one, 0.115 for the Pump's
        // 30.
        pose.body += new Vector4(0, pFigure.Hop * MathF.Sin(way * MathF.PI), 0, -(0.025f + pFigure.Hop * 0.003f) * knees);
        return Towards(pose, pFigure.IsSymmetric ? sPlace : 1);
    }

    /// <summary>
    /// Side 0 counts as right, so the centre is not mirrored.
    /// </summary>
    private static KvChibiPose Towards(KvChibiPose pPose, int sSide) => sSide < 0 ? pPose.Mirrored : pPose;

    private static KvChibiPose[] BothWays(params ReadOnlySpan<KvChibiPose> pPoses) =>
        [.. pPoses, .. pPoses.ToArray().Select(pose => pose.Mirrored)];
}
