/*
 * Gathers what a site needs to show a task and owns the sprite caches behind it. The constructor
 * fills in name and colours, but the sprites stay null until InitializeAsync has finished, and
 * Dispose clears them again.
 */
namespace Kv.Work;

/// <summary>How a task shows while it is worked: its name, its colours and its picture in three sizes.</summary>
public sealed class TaskViewSettings : IDisposable
{
    private readonly KvSpriteCache[] spriteCaches;
    private bool disposed;

    public TaskViewSettings(Task task, Color mainColor, Color outlineColor, IMasterQuestWorkProvider masterQuestWorkProvider)
    {
        var work = masterQuestWorkProvider.Provide(task);
        Task = task;
        TaskName = work.name;
        MainColor = mainColor;
        OutlineColor = outlineColor;
        // The order large, middle, small is the one InitializeAsync counts on when it hands out
        // the results.
        spriteCaches = [new(work.imagePath, true), new(work.imageMPath, true), new(work.imageSPath, true)];
    }

    public Task Task { get; }
    public string TaskName { get; }
    public Color MainColor { get; }
    public Color OutlineColor { get; }
    public Sprite? SpriteL { get; private set; }
    public Sprite? SpriteM { get; private set; }
    public Sprite? SpriteS { get; private set; }

    public async ValueTask InitializeAsync(CancellationToken ct)
    {
        // ConvertAll starts all three loads before the first is awaited, so they overlap.
        var loads = Array.ConvertAll(spriteCaches, cache => KvAwait.Answer<Sprite?>(cache.GetAsync, ct));
        SpriteL = await loads[0];
        SpriteM = await loads[1];
        SpriteS = await loads[2];
    }

    public void Dispose()
    {
        // A second call returns here, so the caches are unloaded once.
        if (disposed) return;
        disposed = true;
        SpriteL = null;
        SpriteM = null;
        SpriteS = null;
        foreach (var cache in spriteCaches) cache.Unload();
    }
}
