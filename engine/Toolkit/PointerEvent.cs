namespace Troupe.Engine;

/// <summary>What the hooks of <see cref="IPointerTarget"/> and its relatives get; each finger reuses its own.</summary>
public sealed class PointerEvent
{
    internal readonly int Finger;

    /// <summary>The target under the finger, and the one that its drags are for.</summary>
    internal SceneObject? Entered, Dragged;
    internal bool IsDown;

    internal PointerEvent(int finger) => Finger = finger;

    /// <summary>In reference pixels from the lower left.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public Vector2 Delta { get; internal set; }

    /// <summary>The point of its way from which on a press counts as a drag.</summary>
    public Vector2 DragPosition { get; internal set; }

    /// <summary>On the plane of what was hit, else of what got the press.</summary>
    public Vector3 WorldPosition { get; internal set; }

    /// <summary>What got the press.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>What lies under the pointer now.</summary>
    public SceneObject? Hit { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>The pointer's place in an object's own space.</summary>
    public Vector2 In(SceneObject at) => Pointer.TryProject(at, Position, out _, out var own) ? own : default;
}
