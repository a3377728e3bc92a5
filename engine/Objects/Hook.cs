namespace Troupe.Engine;

/// <summary>The calls that a <see cref="Component"/> gets.</summary>
internal enum Hook { Created, Enabled, Started, Frame, LateFrame, Disabled, Destroyed, Resized, Paused, Focused, Quit }
