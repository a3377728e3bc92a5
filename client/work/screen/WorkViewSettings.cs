/*
 * Holds the goal name and the colours for a run's views, empty until set; CreateDefault fills
 * them, and its three colour lists keep one order of hues: orange, blue, pink, green.
 */
namespace Kv.Work;

/// <inheritdoc cref="IWorkViewSettings"/>
public sealed class WorkViewSettings : IWorkViewSettings
{
    public string GoalName { get; set; } = "";
    public IReadOnlyList<Color> TaskMainColors { get; set; } = [];
    public IReadOnlyList<Color> TaskOutlineColors { get; set; } = [];
    public IReadOnlyList<Color> FeelingCutinColors { get; set; } = [];

    public static WorkViewSettings CreateDefault() => new()
    {
        GoalName = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__LIVE),
        TaskMainColors = [Rgb(226, 153, 49), Rgb(78, 141, 245), Rgb(248, 99, 144), Rgb(78, 185, 84)],
        TaskOutlineColors = [Rgb(196, 127, 28), Rgb(23, 92, 207), Rgb(211, 46, 96), Rgb(16, 149, 23)],
        FeelingCutinColors = [Rgb(242, 181, 70), Rgb(92, 162, 247), Rgb(249, 118, 159), Rgb(92, 198, 99)],
    };

    /// <summary>
    /// Scales 0 to 255 down to 0 to 1, so 226 becomes about 0.89; alpha is full.
    /// </summary>
    private static Color Rgb(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f, 1);
}
