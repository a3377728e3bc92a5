namespace Troupe;

/// <summary>The game is not as a scenario or a test expects it; the message says what was looked for, and where.</summary>
internal sealed class DriverException(string message) : Exception(message);
