namespace Troupe.Engine;

/// <summary>
/// Messages that the desktop shows while the window is minimised. They follow the calendar, so that a machine that slept is not late. A
/// click on one brings the window back. A loop stepped by hand only remembers them.
/// </summary>
public static class DesktopMessages
{
    private static readonly List<DesktopMessage> Planned = [];
    private static MessageBoard? board;
    private static Task closing = Task.CompletedTask;
    private static volatile bool isOffered;

    /// <summary>Whether this desktop shows messages; false until <see cref="Ask"/> has an answer.</summary>
    public static bool IsOffered => isOffered;

    /// <summary>Those whose time has not come.</summary>
    public static IReadOnlyList<DesktopMessage> Waiting => Planned;

    /// <summary>Finds out whether this desktop shows messages. Nobody waits for the answer: a bus may never give one.</summary>
    public static void Ask()
    {
        if (Loop.ByHand) isOffered = true;
        else Task.Run(static async () => isOffered = await MessageBoard.IsThere());
    }

    public static void Plan(DesktopMessage message) => Planned.Add(message);

    /// <summary>Forgets what waits.</summary>
    public static void Cancel() => Planned.Clear();

    /// <summary>Takes away what the desktop shows, and what is still on its way there.</summary>
    public static void Clear()
    {
        if (board is null) return;
        closing = board.Close();
        board = null;
    }

    /// <summary>Runs again and again while there are no frames.</summary>
    internal static void Step()
    {
        foreach (var message in Planned.FindAll(static message => message.Due <= Time.Utc))
        {
            board ??= new MessageBoard(Window.Title);
            board.Show(message);
            Planned.Remove(message);
        }
        if (board?.TakeClick() is { } token) Window.ComeBack(token);
    }

    /// <summary>Leaves nothing behind; a desktop that does not answer keeps the game for a second at most.</summary>
    internal static void End()
    {
        Cancel();
        Clear();
        closing.Wait(1000);
    }
}
