/*
 * Puts a mark in the caller's colour before a message and hands it to the engine's log; one static
 * flag, on at the start, silences plain lines and warnings for all callers.
 */
namespace Kv;

/// <summary>Lines in the log with a coloured mark, for those who write commands.</summary>
public static class CoreDebug
{
    public static bool isDebugMode = true;

    public static void SetDebugMode(bool debugMode) => isDebugMode = debugMode;

    public static void Log(string message, string markColor)
    {
        if (isDebugMode) Troupe.Engine.Log.Plain($"<color={markColor}>(●)</color> {message}");
    }

    public static void LogWarning(string message, string markColor)
    {
        if (isDebugMode) Troupe.Engine.Log.Warning($"<color={markColor}>(▲)</color> {message}");
    }

    /// <summary>
    /// Errors are written whatever isDebugMode says.
    /// </summary>
    public static void LogError(string message, string markColor) => Troupe.Engine.Log.Error($"<color={markColor}>(✖)</color> {message}");
}
