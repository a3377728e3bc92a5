using Troupe.World;

namespace Troupe;

/// <summary>Tells on the console, every ten percent, how far the sample world is.</summary>
internal sealed class ConsoleProgress : IProgress<WorldProgress>
{
    private int told;

    public void Report(WorldProgress value)
    {
        int tenth = (int)(value.Done * 10);
        if (Interlocked.Exchange(ref told, tenth) < tenth) Console.Error.WriteLine($"Making the sample world: {tenth * 10}%");
    }
}
