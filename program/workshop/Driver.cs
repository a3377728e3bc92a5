using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <summary>
/// Plays the game as a player would, through real touches, and runs the loop meanwhile. Every wait has a bound, in seconds of
/// the loop's time, and what fails throws a <see cref="DriverException"/> that names it. Calls can be chained.
/// </summary>
internal sealed partial class Driver : IDisposable
{
    private const double Patience = 30;

    /// <summary>Chains of steps are idle for a frame or two between their links.</summary>
    private const double Calm = 0.3;

    /// <summary>Nothing loads, fades, pops up or waits for the server; or an error window waits for the player.</summary>
    public static bool IsAtRest => KvUIManager.I is not { } ui
        || ui.InternalIsIdle() && !ui.IsWaiting() && !ui.objTopBarrier.Object.Active && (Sight.IsErrorWindow
            || Sight.Place is not null && !KvLoadingManager.IsAnyLoadingObject() && KvAPIManager.I is not { IsBusy: true }
                && KvUIManager.GetCurrentScreen()?.Object.Get<KvSwitchList>()?.IsSwitching() != true);

    /// <summary>Frames to the second of a game that is stepped. Half of it still plays songs tolerably.</summary>
    public double Rate { get; init; } = 30;

    /// <summary>Called after each frame.</summary>
    public Action? Watcher { get; init; }

    /// <summary>Runs frames.</summary>
    /// <exception cref="OperationCanceledException">The window was closed.</exception>
    public Driver Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            if (Loop.ByHand) Loop.Step(1 / Rate);
            else if (!Loop.Turn()) throw new OperationCanceledException();
            Watcher?.Invoke();
        }
        return this;
    }

    public Driver Wait(double seconds)
    {
        Within(seconds, () => false);
        return this;
    }

    /// <summary>Runs until the condition holds; the failure quotes it.</summary>
    public Driver Until(Func<bool> condition, double seconds = Patience,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(condition))] string what = "") =>
        Within(seconds, condition) ? this : throw Failure($"waited {seconds} s in vain for {what.Replace("() => ", "")}");

    /// <summary>Runs until the game has come to rest, see <see cref="IsAtRest"/>.</summary>
    public Driver Rest(double seconds = Patience) => Settle(seconds) ? this : throw Failure($"no rest after {seconds} s: {Unrest}");

    /// <summary>Waits until a screen, a dialog, an object or a text is there; see <see cref="Find"/>.</summary>
    public Driver Expect(string what, double seconds = Patience) => Until(() => Sees(what), seconds, $"'{what}'");

    /// <summary>Waits until it is gone.</summary>
    public Driver ExpectNo(string what, double seconds = Patience) => Until(() => !Sees(what), seconds, $"'{what}' to go");

    public bool Sees(string what) => Sight.Matches(what).Count > 0;

    /// <summary>
    /// The active object of this name, with a component of this class, or with this text: its code, all of it or a part.
    /// <c>row[2]</c> is the third in reading order, <c>a &gt; b</c> is a b below an a, or nearest to the text a.
    /// </summary>
    public SceneObject Find(string what) => Sight.Matches(what).FirstOrDefault() ?? throw Failure($"there is no '{what}'");

    /// <summary>The first text at or below an object, without its tags.</summary>
    public string TextOf(string what) =>
        Sight.Tree(Find(what)).Select(Sight.TextOn).OfType<string>().FirstOrDefault() ?? throw Failure($"'{what}' has no text");

    /// <summary>Requests a screen, as the code that leads there would, after setting its inputs.</summary>
    public Driver Open(KvScreenDef.eSCREENPATHTYPE screen, Action? inputs = null) => Open(KvScreenDef.GetScreenPath(screen), inputs);

    /// <summary>Requests a dialog, as the code that leads there would, after setting its inputs.</summary>
    public Driver Open(KvDialogDef.eDIALOGPATHTYPE dialog, Action? inputs = null) => Open(KvDialogDef.GetDialogPath(dialog), inputs);

    /// <summary>Requests a screen or a dialog by its template.</summary>
    public Driver Open(string template, Action? inputs = null)
    {
        if (!Resources.Exists(template)) throw Failure($"there is no template '{template}'");
        inputs?.Invoke();
        if (template.StartsWith(KvUIManager.c_BASE_SCREEN_PATH, StringComparison.Ordinal))
            KvUIManager.ReqScreen(template);
        else KvUIManager.ReqDialog(template);
        Settle();
        return this;
    }

    private bool Within(double seconds, Func<bool> condition)
    {
        for (double end = Time.Real + seconds; !condition(); Step())
            if (Time.Real >= end) return false;
        return true;
    }

    /// <summary>Like <see cref="Rest"/>, but leaves it to what follows to say what it misses.</summary>
    public bool Settle(double seconds = Patience)
    {
        double since = Time.Real;
        return Within(seconds, () =>
        {
            if (!IsAtRest) since = Time.Real;
            return Time.Real - since >= Calm;
        });
    }

    private static string Unrest => KvLoadingManager.IsAnyLoadingObject() ? "a loading display stays up"
        : KvUIManager.I!.objTopBarrier.Object.Active ? "the top barrier stays up"
        : KvAPIManager.I is { IsBusy: true } ? "calls go on" : $"the screens stand in {KvUIManager.I.thisState}";

    private DriverException Failure(string what) => new(string.Join("\n  ", faults.Prepend($"{what} (at {Sight.Whereabouts})")));
}
