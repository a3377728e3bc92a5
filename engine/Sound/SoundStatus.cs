namespace Troupe.Engine;

/// <summary>A prepared voice reads Playing once it is ready and sounds when resumed; Ended stays until the next start.</summary>
public enum SoundStatus { Stopped, Preparing, Playing, Ended }
