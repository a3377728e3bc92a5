namespace Troupe.Client;

/// <summary>
/// Tells whether headphones were plugged in or pulled out. The desktop does not say which devices are some, so all count
/// but the speakers of screens, which come and go as these wake and sleep; and those too while the music comes from them.
/// </summary>
internal static class KvHeadset
{
    public static bool HaveChanged(IReadOnlyList<string> before, IReadOnlyList<string> now) =>
        !ReferenceEquals(before, now) && !Counting(before).SequenceEqual(Counting(now));

    private static IEnumerable<string> Counting(IReadOnlyList<string> outputs) => outputs.Where((name, i) => i == 0
        || !name.Contains("HDMI", StringComparison.OrdinalIgnoreCase) && !name.Contains("DisplayPort", StringComparison.OrdinalIgnoreCase));
}
