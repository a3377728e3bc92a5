namespace Troupe.Engine;

/// <summary>One of <see cref="SpaceParticles"/>, in their object's space.</summary>
public struct SpaceParticle
{
    public Vector3 At, Velocity;

    /// <summary>Seconds.</summary>
    public float Age, Life;

    /// <summary>As at its start, before what its age does to them.</summary>
    public float Size;
    public Color Color;

    /// <summary>Radians against the clock.</summary>
    public float Angle;

    /// <summary>Its own lots, from 0 to 1, for whatever is drawn between two values.</summary>
    public Vector4 Chance;
}
