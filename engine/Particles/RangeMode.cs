namespace Troupe.Engine;

/// <summary>What a <see cref="CurveRange"/> or a <see cref="ColorRange"/> holds; a colour's curve is a <see cref="ColorRamp"/>.</summary>
public enum RangeMode { Constant, Curve, TwoConstants, TwoCurves }
