using Troupe.Engine;
using Troupe.World;

namespace Troupe;

/// <summary>What the player sees while the sample world is made: only at the first start, or after its rules have changed.</summary>
internal sealed class Preparation : Component
{
    /// <summary>Shorter preparations pass without a word, above all when there is nothing to make.</summary>
    private const double Patience = 0.4, PatienceWithoutNews = 2;

    private static WorldProgress latest;

    [Set] private Text heading = null!, note = null!, percentage = null!;
    [Set] private SceneObject bar = null!, progress = null!;

    /// <summary>Where the maker of the world reports, from any thread.</summary>
    public static IProgress<WorldProgress> Progress { get; } = new Receiver();

    /// <summary>The player has seen in the window what keeps the game from starting.</summary>
    public static bool HasTold { get; private set; }

    /// <summary>Waits for the preparation; the player is told when it takes longer.</summary>
    public static async Task ShowWhile(Task preparation)
    {
        await Frames.Until(() => preparation.IsCompleted || Time.Real > (latest.Done > 0 ? Patience : PatienceWithoutNews));
        if (preparation.IsCompleted) return;
        var shown = Show();
        await Frames.Until(() => preparation.IsCompleted);
        // At once, since the game takes the first camera that it finds for its own.
        DestroyNow(shown.Object);
    }

    /// <summary>Says what keeps the game from starting, until the player closes the window.</summary>
    public static void Tell(Exception failure)
    {
        var shown = Show();
        HasTold = true;
        Window.ShowFrame();
        shown.progress.Active = false;
        (shown.heading.Content, shown.note.Content) = failure switch
        {
            _ when Files.IsDiskFull(failure) => ("ディスクに空きがありません", "空きを作ってから、もう一度はじめてください"),
            _ when Files.IsRefused(failure) => ("データを保存するフォルダに書きこめません", Text.Plain(failure.Message)),
            _ => ("はじめられませんでした", Text.Plain(failure.Message)),
        };
    }

    private static Preparation Show()
    {
        TypeNames.Add(typeof(Preparation).Assembly);
        return Resources.Load<SceneObject>("Program/Preparation")!.Copy().Get<Preparation>()!;
    }

    protected override void OnFrame()
    {
        float done = (float)latest.Done;
        // The bar creeps on between two reports, so that it never seems to hang.
        bar.AnchorMax = new(MathF.Max(bar.AnchorMax.X, float.Lerp(bar.AnchorMax.X, done, 0.12f)), 1);
        percentage.Content = $"{MathF.Floor(done * 100)}%";
    }

    private sealed class Receiver : IProgress<WorldProgress>
    {
        public void Report(WorldProgress value) => latest = value;
    }
}
