namespace Troupe.Engine;

/// <summary>A key of a <see cref="Curve"/> with its slopes to either side.</summary>
public struct CurveKey
{
    public float Time, Value, InSlope, OutSlope;
}
