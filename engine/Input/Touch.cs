namespace Troupe.Engine;

/// <summary>
/// One finger in this frame, in reference pixels from the lower left. Left, right and middle button are fingers 0,
/// 1 and 2; real fingers take the lowest free number. <see cref="Time"/> is when it happened, on the clock of
/// <see cref="Engine.Time.Real"/>.
/// </summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Delta, double Time);
