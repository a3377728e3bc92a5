namespace Troupe.Engine;

/// <summary>
/// Places the frame hooks of a component type before (negative) or after (positive) the rest, which run in the
/// order of their creation.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
