namespace Troupe.Client;

/// <summary>A key of a bounce: its scale, and the way from it to the next one.</summary>
public record ZtBounceParam
{
    public bool enabled = true, easeIn;
    public float duration;
    public Vector2 bounceScale = Vector2.One;
}
