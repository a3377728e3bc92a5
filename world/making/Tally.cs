namespace Troupe.World;

/// <summary>
/// How far the files are that somebody waits for: those of the <see cref="Opening"/> when she waits to play, else all. Their cost
/// measures it, whether they are made or only taken from the cache.
/// </summary>
internal sealed class Tally
{
    private readonly HashSet<string> awaited;
    private readonly IProgress<WorldProgress>? progress;
    private readonly double all;
    private double done;
    private bool isMaking;

    public Tally(IReadOnlyCollection<WorldFile> files, IProgress<WorldProgress>? progress, bool isForOpening)
    {
        this.progress = progress;
        awaited = [.. files.Select(file => file.Path).Where(path => !isForOpening || Opening.Needs(path))];
        all = files.Where(IsAwaited).Sum(file => file.Cost);
    }

    public bool IsAwaited(WorldFile file)
    {
        lock (awaited) return awaited.Contains(file.Path);
    }

    /// <summary>What the cache lacks is promised, so that from now on the game may begin as soon as nothing is awaited.</summary>
    public void BeginMaking()
    {
        isMaking = true;
        if (awaited.Count == 0) progress?.Report(new(1, ""));
    }

    /// <summary>One more stands in its place, or could not be made.</summary>
    public void Count(WorldFile file, bool isThere = true)
    {
        lock (awaited)
        {
            // Without a file that is awaited, nobody may take the whole for done.
            if (isThere && awaited.Remove(file.Path)) done += file.Cost;
            progress?.Report(new(isMaking && awaited.Count == 0 ? 1 : Math.Min(0.99, done / all), file.Path));
        }
    }
}
