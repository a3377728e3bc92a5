using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

/// <summary>A canvas with its camera, and a finger.</summary>
public abstract class ToolkitTest : GameTest
{
    protected SceneObject Root { get; }

    protected ToolkitTest()
    {
        new SceneObject("camera") { LocalPosition = new(0, 0, -1000) }.Add<Camera>();
        Root = new SceneObject("canvas");
        Root.Add<Canvas>();
    }

    /// <summary>A plain picture that takes the pointer; places count from the middle of the screen.</summary>
    protected static SceneObject Picture(string name, SceneObject parent, Vector2 at, Vector2 size)
    {
        var made = new SceneObject(name, parent) { AnchoredPosition = at, Size = size };
        made.Add<Image>().TakesPointer = true;
        return made;
    }

    protected static void Touch(TouchPhase phase, float x, float y)
    {
        Input.Inject(0, phase, new Vector2(667 + x, 375 + y));
        Step();
    }

    /// <summary>Presses at the first point, passes the others one a frame and lifts at the last.</summary>
    protected static void Swipe(params Vector2[] path)
    {
        Touch(TouchPhase.Began, path[0].X, path[0].Y);
        foreach (var at in path[1..]) Touch(TouchPhase.Moved, at.X, at.Y);
        Touch(TouchPhase.Ended, path[^1].X, path[^1].Y);
    }

    protected static void Tap(float x, float y) => Swipe(new Vector2(x, y));
}
