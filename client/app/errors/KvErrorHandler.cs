namespace Troupe.Client;

/// <summary>
/// The last line of defence: every error or exception in the log opens the one error window that leads back to the
/// title, unless a handler lowers it. Code that expects a harmless one registers such a handler.
/// </summary>
public class KvErrorHandler : Component
{
    /// <summary>How the two harmless errors of the sound layer begin.</summary>
    public const string c_HARMLESS_SOUND_ERROR_1 = "[Sound] Error:E0000000001:";
    public const string c_HARMLESS_SOUND_ERROR_2 = "[Sound] Error:E0000000002:";

    private const string DiskFull = "Disk full";

    public static int NextId { get; private set; }
    public static List<KvCustomErrorHandler> ErrorHandlers { get; } = [];

    public sealed record KvCustomErrorHandler(int Id, Func<string, LogKind, LogKind> Handler);

    /// <summary>Adds to the end of the chain; each handler gets the kind that the one before returned.</summary>
    public static int RegisterErrorHandler(Func<string, LogKind, LogKind> handler)
    {
        ErrorHandlers.Add(new KvCustomErrorHandler(++NextId, handler));
        return NextId;
    }

    public static void DeleteErrorHandler(int id)
    {
        int at = ErrorHandlers.FindIndex(h => h.Id == id);
        if (at >= 0) ErrorHandlers.RemoveAt(at);
    }

    private readonly List<int> mbrOwnHandlers = [];

    protected override void OnCreated()
    {
        mbrOwnHandlers.Add(RegisterErrorHandler(OnDiskFullCaught));
        mbrOwnHandlers.Add(RegisterErrorHandler(IgnoreErrorHandling));
        Log.Received += OnLog;
    }

    protected override void OnDestroyed()
    {
        Log.Received -= OnLog;
        mbrOwnHandlers.ForEach(DeleteErrorHandler);
    }

    private void OnLog(LogEntry entry) => HandleLog(entry.Text, entry.Trace, entry.Kind);

    public void HandleLog(string logText, string stackTrace, LogKind kind)
    {
        if (kind is LogKind.Warning or LogKind.Plain) return;
        foreach (var handler in ErrorHandlers.ToArray()) kind = handler.Handler(logText, kind);
        if (kind is not (LogKind.Error or LogKind.Exception)) return;
        KvDialogErrorMessageWindow.TryShowDialog();
    }

    /// <summary>Lowers an error to a warning when its text contains the other one.</summary>
    public static LogKind HackError(string text, string logText, LogKind kind) =>
        kind is LogKind.Error or LogKind.Exception && logText.Contains(text) ? LogKind.Warning : kind;

    public static LogKind IgnoreErrorHandling(string logText, LogKind kind) =>
        HackError(c_HARMLESS_SOUND_ERROR_2, logText, HackError(c_HARMLESS_SOUND_ERROR_1, logText, kind));

    /// <summary>A full disk has a window of its own.</summary>
    public static LogKind OnDiskFullCaught(string logText, LogKind kind)
    {
        if (!logText.Contains(DiskFull) || KvDialogErrorMessageWindow.IsShown()) return kind;
        KvDialogErrorMessageWindow.ShowGoToTitle(KvLocalizeCode.c_COMMON__ERROR_DIALOG_DISK_FULL,
            KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW_M);
        return LogKind.Warning;
    }
}
