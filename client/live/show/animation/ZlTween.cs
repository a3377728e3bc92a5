namespace Troupe.Client;

/// <summary>How a command wants a value of the show to move. The default is a jump.</summary>
/// <param name="EaseVal">The power of the curve; up to 1 it is a straight line.</param>
/// <param name="Elapsed">The seconds that a late command has to catch up.</param>
public readonly record struct ZlTween(float Duration, bool EaseIn = false, float EaseVal = 1, float Elapsed = 0);
