namespace Troupe.Client;

/// <summary>
/// The game's gate in front of the log. Methods that begin with Command always write. An error or a failed assertion opens the
/// error window, wherever it was written.
/// </summary>
public static class KvDebug
{
    public static bool isDebug = true;
    public static ErrorCastType errorCastType = ErrorCastType.All;

    public static bool IsDebugBuild() =>
#if DEBUG
        true;
#else
        false;
#endif

    public static void Log(string message)
    {
        if (isDebug && errorCastType is ErrorCastType.Log or ErrorCastType.All) Engine.Log.Plain(message);
    }

    /// <summary>Warns unless the condition holds.</summary>
    public static void Warning(bool cond, string message)
    {
        if (!cond && PassesErrors) Engine.Log.Warning(message);
    }

    /// <summary>Writes an error unless the condition holds.</summary>
    public static void Assert(bool cond, string message)
    {
        if (!cond && PassesErrors) Engine.Log.Error(message);
    }

    private static bool PassesErrors => isDebug && errorCastType is ErrorCastType.ErrorAndWarning or ErrorCastType.All;

    /// <summary>Writes one entry in a colour, with tags around each of the first two lines and around the rest.</summary>
    public static void LogColor(string message, string pColor)
    {
        if (!isDebug) return;
        string prefix = $"<color={pColor}>", text = prefix;
        string[] pieces = message.Split('\n', 3, StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < pieces.Length; i++) text += pieces[i] + (i < 2 ? "</color>\n" + prefix : "\n");
        Engine.Log.Plain(text + "</color>");
    }

    public static void ClearConsole() { }

    public static void CommandLog(string pMessage, string pColor = "white") =>
        Engine.Log.Plain($"<color={pColor}>[■]</color> {pMessage}");

    public static void CommandWarning(bool bCond, string pMessage)
    {
        if (!bCond) Engine.Log.Warning($"<color=yellow>[■]</color> {pMessage}");
    }

    public static void CommandAssert(bool bCond, string pMessage)
    {
        if (!bCond) Engine.Log.Error($"<color=red>[■]</color> {pMessage}");
    }
}
