namespace Troupe.Client;

/// <summary>
/// What the game tells services outside of it: crash reports, push messages, attribution. There are none on this
/// machine. What a crash report would carry stands in the log file beside an error; the other notes go nowhere.
/// </summary>
public static class KvOutsideServices
{
    /// <summary>What a crash report would carry, by name.</summary>
    public static Dictionary<string, string> CrashData { get; } = [];

    /// <summary>What was reported to the other two, in order.</summary>
    public static List<string> Events { get; } = [];

    /// <summary>Messages that the player has opened and nobody has reported yet.</summary>
    public static List<long> OpenedNotifications { get; } = [];
}
