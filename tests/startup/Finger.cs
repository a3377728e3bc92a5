using System.Numerics;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.StartupTests;

/// <summary>Taps what a player sees, through everything that may lie over it.</summary>
internal static class Finger
{
    /// <param name="what">The name of an object, or the code of the text on it; of several the topmost.</param>
    public static void Tap(string what)
    {
        var target = Find(what) ?? throw new InvalidOperationException($"there is no '{what}' to tap");
        var middle = Vector3.Transform(new Vector3(target.Rect.Center, 0), target.WorldMatrix);
        var at = target.GetAbove<Canvas>(true)!.DrawnBy!.WorldToScreen(middle);
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            Input.Inject(0, phase, new Vector2(at.X, at.Y));
            Loop.Step(1 / 30.0);
        }
    }

    public static SceneObject? Find(string what)
    {
        string? text = KvLocalizeManager.GetMessage(what)?.message;
        return KvUIManager.GetMainCanvas()!.Object.GetAllBelow<Component>()
            .LastOrDefault(x => text is null ? x.Object.Name == what : x is Text label && label.Content == text)?.Object;
    }
}
