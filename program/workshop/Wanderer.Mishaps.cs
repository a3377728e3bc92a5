using Troupe.Engine;

namespace Troupe;

/// <content>What may befall a player at any moment, and how the game lets her go on.</content>
internal sealed partial class Wanderer
{
    /// <summary>So many steps after a mishap a window may tell of it.</summary>
    private const int Aftermath = 30;

    private int troubledUntil;

    private void MeetMishap(List<SceneObject> buttons)
    {
        troubledUntil = Way.Count + Aftermath;
        switch (random.Next(3))
        {
            case 0: Do(".Restart()", () => game.Restart()); break;
            case 1: Do(".LoseNextAnswer()", () => game.LoseNextAnswer()); break;
            case 2 when buttons.Count > 0:
                var at = Sight.Reach(buttons[random.Next(buttons.Count)], out _)!.Value;
                Do($".WithoutServer(() => game.TapAt({at.X}, {at.Y}))", () => game.WithoutServer(() => game.TapAt(at.X, at.Y)));
                break;
        }
    }

    /// <summary>Takes the way that an error window offers after a mishap.</summary>
    private void Recover()
    {
        for (int i = 0; i < 5 && Sight.IsErrorWindow && Way.Count < troubledUntil; i++)
        {
            string way = game.Sees("common/retry") ? "common/retry" : "common/go_to_title";
            if (!game.Sees(way)) return;
            Do($".Tap(\"{way}\")", () => game.Tap(way));
        }
        if (Sight.Place?.Name == "ScreenTitle" && Way.Count < troubledUntil) Do(".LogIn()", () => game.LogIn());
    }
}
