namespace Troupe.Engine;

/// <summary>Plain text that the desktop shows from a moment on.</summary>
/// <param name="Due">By <see cref="Time.Utc"/>.</param>
public readonly record struct DesktopMessage(DateTime Due, string Title, string Text);
