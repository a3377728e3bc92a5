namespace Troupe.Engine;

/// <summary>One line of the log. A listener may change its <see cref="Kind"/> for those after it.</summary>
public sealed class LogEntry(LogKind kind, string text, string trace)
{
    public LogKind Kind { get; set; } = kind;
    public string Text { get; } = text;

    /// <summary>Where it was written from; empty for plain lines.</summary>
    public string Trace { get; } = trace;
}
