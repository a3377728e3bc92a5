using System.Numerics;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <summary>
/// Walks through the game for somebody who wants to see one place in it: presses whatever leads on, as a finger would.
/// </summary>
internal static class Guide
{
    /// <summary>What leads on, in the screens and dialogs of the way; a later one wins.</summary>
    private static readonly string[] Forward = ["titleButton", "agreeBtn", "buttonOK"];

    /// <summary>From the title, signing a new player up where there is none, to a screen that has come to rest.</summary>
    /// <param name="stop">Called at each station of the way, before it is left, with the name of its screen or dialog.</param>
    public static async Task WalkTo(KvScreenDef.eSCREENPATHTYPE screen, Func<string, Task>? stop = null)
    {
        await Frames.Until(() => KvUIManager.GetCurrentScreen() != null);
        KvScreenInitialLoading.s_NextScreen = screen;
        while (!HasArrived(screen))
        {
            if (Next() is { } button)
            {
                if (stop is not null) await stop(Place!.Name);
                await Press(button);
            }
            await Frames.RealSeconds(0.2);
        }
    }

    private static bool HasArrived(KvScreenDef.eSCREENPATHTYPE screen) =>
        KvUIManager.I!.InternalIsIdle() && KvUIManager.GetCurrentScreen() != null && KvUIManager.GetCurrentScreenPathType() == screen;

    /// <summary>The topmost dialog, else the screen.</summary>
    private static SceneObject? Place =>
        (KvUIManager.GetCurrentDialogs()?.LastOrDefault(dialog => dialog != null) ?? (Component?)KvUIManager.GetCurrentScreen())?.Object;

    /// <summary>The button that leads on from here; null while there is nothing to press.</summary>
    private static KvButtonFast? Next()
    {
        var buttons = Place?.GetAllBelow<KvButtonFast>().Where(button => button.Enabled && button.interactable);
        return buttons?.LastOrDefault(button => Forward.Contains(button.Object.Name) || IsBlue(button));
    }

    private static bool IsBlue(KvButtonFast button) => button.Get<KvDialogCommonButton>() is not null && button.objectA!.Active;

    private static Vector2 PlaceOf(SceneObject target)
    {
        var middle = Vector3.Transform(new Vector3(target.Rect.Center, 0), target.WorldMatrix);
        return KvUIManager.GetMainCanvas()!.Camera!.WorldToScreen(middle).XY();
    }

    public static async Task Press(KvButtonFast button)
    {
        var at = PlaceOf(button.Object);
        Input.Inject(0, TouchPhase.Began, at);
        await Frames.Count(3);
        Input.Inject(0, TouchPhase.Ended, at);
        await Frames.Next();
    }
}
