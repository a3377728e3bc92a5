namespace Troupe.World.Music;

/// <summary>Where each kind of line lies in the voice.</summary>
internal static class Singing
{
    /// <summary>The lowest and highest note of a line, and the pitch to be near to by its place from 0 to 1.</summary>
    /// <param name="form">Which of three forms the verse has: an arch, a descent or a climb.</param>
    public static (int Low, int High, Func<double, double> Curve) CurveOf(PassageKind kind, int index, int form) => (kind, index % 4) switch
    {
        (PassageKind.Verse or PassageKind.SecondVerse, 0 or 2) when form == 1 => (57, 72, Through(69, 66, 62)),
        (PassageKind.Verse or PassageKind.SecondVerse, 1) when form == 1 => (57, 71, Through(62, 65, 67)),
        (PassageKind.Verse or PassageKind.SecondVerse, 0 or 2) when form == 2 => (57, 72, Through(61, 63, 69)),
        (PassageKind.Verse or PassageKind.SecondVerse, 1) => (57, 71, Through(66, 65, 62)),
        (PassageKind.Verse or PassageKind.SecondVerse, 3) => (57, 72, Through(65, 68, 64)),
        (PassageKind.Verse or PassageKind.SecondVerse, _) => (57, 71, Through(62, 66, 64)),
        (PassageKind.Rise, 0) => (60, 73, Through(63, 66, 68)),
        (PassageKind.Rise, _) => (60, 75, Through(66, 70, 73)),
        (PassageKind.Bridge, 0) => (57, 72, Through(66, 65, 63)),
        (PassageKind.Bridge, _) => (57, 74, Through(64, 68, 71)),
        (PassageKind.Solo, 0) => (62, 81, Through(67, 74, 72)),
        (PassageKind.Solo, 1) => (62, 83, Through(72, 78, 74)),
        (PassageKind.Solo, 2) => (62, 84, Through(76, 72, 78)),
        (PassageKind.Solo, _) => (62, 84, Through(79, 76, 70)),
        (PassageKind.Intro or PassageKind.Hook, 0) => (64, 81, Through(70, 76, 74)),
        (PassageKind.Intro or PassageKind.Hook, _) => (64, 81, Through(75, 74, 71)),
        (_, 0) => (61, 76, Through(67, 73, 70)),
        (_, 1) => (61, 76, Through(72, 70, 67)),
        (_, 2) => (61, 77, Through(68, 75, 71)),
        _ => (61, 76, Through(73, 70, 66)),
    };

    /// <summary>A smooth curve through beginning, middle and end.</summary>
    private static Func<double, double> Through(double start, double middle, double end) => x =>
    {
        x = Math.Min(1, x);
        return start * (1 - x) * (1 - 2 * x) + middle * 4 * x * (1 - x) + end * x * (2 * x - 1);
    };
}
