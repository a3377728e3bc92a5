namespace Troupe.Engine;

/// <summary>
/// The log. Entries of any thread reach <see cref="Received"/> on the loop's thread. The engine reports missing
/// pictures, sounds or clips as warnings, since the game may open a window for every error.
/// </summary>
public static class Log
{
    /// <summary>Runs for every entry, in the order of subscription, before it is printed.</summary>
    public static event Action<LogEntry>? Received;

    /// <summary>Where entries are printed; standard error unless set.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    /// <summary>Plain lines are printed only when this is set; listeners get them always.</summary>
    public static bool Verbose { get; set; }

    public static void Plain(string text) => Write(LogKind.Plain, text);

    public static void Warning(string text) => Write(LogKind.Warning, text);

    public static void Error(string text) => Write(LogKind.Error, text, Environment.StackTrace);

    public static void Exception(Exception exception, object? where = null)
    {
        var cause = exception is System.Reflection.TargetInvocationException { InnerException: { } inner } ? inner : exception;
        string text = $"{cause.GetType().Name}: {Files.Describe(cause)}";
        Write(LogKind.Exception, where is null ? text : $"{where}: {text}", cause.ToString());
    }

    public static void Write(LogKind kind, string text, string trace = "")
    {
        var entry = new LogEntry(kind, text, trace);
        if (Loop.IsLoopThread) Deliver(entry);
        else Background.Post(() => Deliver(entry));
    }

    private static void Deliver(LogEntry entry)
    {
        if (Received is { } listeners)
        {
            foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            {
                try { listener(entry); }
                catch (Exception e) { Output?.WriteLine($"[a log listener failed] {e}"); }
            }
        }
        if (Output is null || entry.Kind == LogKind.Plain && !Verbose) return;
        Output.WriteLine($"[{entry.Kind.ToString().ToLowerInvariant()}] {entry.Text}");
        if (entry.Kind is LogKind.Exception or LogKind.Error && entry.Trace.Length > 0) Output.WriteLine(entry.Trace);
    }
}
