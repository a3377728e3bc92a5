using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <content>What may befall a player at any moment, how the game lets her go on, and what must hold afterwards.</content>
internal sealed partial class Wanderer
{
    /// <summary>So many steps after a mishap a window may tell of it.</summary>
    private const int Aftermath = 30;

    private int troubledUntil;
    private uint raisedVersions;

    /// <summary>What was on when she logged in may be over.</summary>
    private bool hasLetTimePass;

    /// <summary>
    /// A failed call asks again or leads to the title; what is over leads away from it. The way on, or null for any other window.
    /// </summary>
    private string? WayOn
    {
        get
        {
            if (game.Sees("common/straddle_the_date")) return "common/go_to_title";
            if (Way.Count <= troubledUntil && game.Sees("common/retry"))
                return random.Next(4) == 0 ? "common/go_to_title" : "common/retry";
            // She has pressed on without writing anything.
            if (game.Sees("transfer/empty_input")) return "common/ok_button";
            // How many friends another player has is for the server to know.
            if (Said().Contains("上限")) return "common/cancel_button";
            return hasLetTimePass && Said().Contains("終了")
                ? Array.Find(["common/to_mydesk", "common/go_to_marathon_top", "common/go_to_title"], game.Sees) : null;
        }
    }

    private void MeetMishap(List<SceneObject> buttons)
    {
        int kind = random.Next(5);
        if (kind == 0) Do(".Kill()", () => game.Kill());
        else if (kind == 1) Do(".LoseNextAnswer()", () => game.LoseNextAnswer());
        else if (kind == 2) Switch("");
        else if (buttons.Count > 0)
        {
            var at = Sight.Reach(buttons[random.Next(buttons.Count)], out _)!.Value;
            float x = MathF.Round(at.X);
            float y = MathF.Round(at.Y);
            if (kind == 3) Do($".WithoutServer(() => game.TapAt({x}, {y}))", () => game.WithoutServer(() => game.TapAt(x, y)));
            else
            {
                Switch(KvAPIManager.c_ERROR_ACTION_SCHEDULED_MAINTENANCE);
                Do($".TapAt({x}, {y})", () => game.TapAt(x, y));
                Switch("");
            }
        }
        troubledUntil = Way.Count + Aftermath;
    }

    /// <summary>Closes or opens the server, each time with new versions of all files.</summary>
    private void Switch(string maintenance)
    {
        uint versions = ++raisedVersions;
        Do($".Switch(new() {{ Maintenance = \"{maintenance}\", RaiseVersions = {versions} }})",
            () => game.Switch(new() { Maintenance = maintenance, RaiseVersions = versions }));
    }

    /// <summary>Where an error window was to be expected, takes the way on that it offers, and logs in again.</summary>
    private void Recover()
    {
        for (int i = 0; i < 8; i++)
        {
            // The next call may be far off.
            if (game.LosesNextAnswer) troubledUntil = Way.Count + Aftermath;
            if (Sight.IsErrorWindow)
            {
                if (WayOn is not { } way) return;
                troubledUntil = Math.Max(troubledUntil, Way.Count + 2);
                Do($".Tap(\"{way}\")", () => game.Tap(way));
            }
            else if (Sight.Place?.Name == "ScreenTitle" && Way.Count <= troubledUntil) LogIn();
            else return;
        }
    }

    private void LogIn()
    {
        hasLetTimePass = false;
        try { Do(".LogIn()", () => game.LogIn()); }
        catch (DriverException) when (Sight.IsErrorWindow) { }
    }

    /// <summary>The first difference between what the client shows at home and what the server knows; null without one.</summary>
    private string? Audit() => Sight.Place?.Name == "ScreenMyPage" && Driver.IsAtRest ? Balances.Compare(game).FirstOrDefault() : null;
}
