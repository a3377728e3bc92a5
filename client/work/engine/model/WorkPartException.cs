namespace Kv.Work;

/// <summary>An invariant of a run is broken. The message is for the log.</summary>
public sealed class WorkPartException(string? message = null) : Exception(message);
