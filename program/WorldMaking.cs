using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Troupe.World;

namespace Troupe;

/// <summary>
/// The sample world being made by a process of its own, which leaves the game its memory and its processor time. The two talk in
/// lines: files that the game waits for, and files that are done.
/// </summary>
internal sealed class WorldMaking : IDisposable
{
    private readonly Process maker;
    private readonly ConcurrentDictionary<string, TaskCompletionSource> awaited = [];
    private readonly TaskCompletionSource opening = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <param name="progress">Hears how far the files are without which no game begins.</param>
    public WorldMaking(IProgress<WorldProgress> progress)
    {
        maker = new Process
        {
            StartInfo = new(Path.Combine(AppContext.BaseDirectory, "troupe"), Options.MakesWorldWord)
            {
                RedirectStandardInput = true, RedirectStandardOutput = true,
                // Large pictures and songs come and go on all cores: tidied up more often, they need 300 MB less, and no more time.
                Environment = { ["DOTNET_GCgen0size"] = "0x4000000", ["DOTNET_GCConserveMemory"] = "5", ["MALLOC_ARENA_MAX"] = "4" },
            },
            EnableRaisingEvents = true,
        };
        maker.Exited += (_, _) => End();
        maker.OutputDataReceived += (_, line) =>
        {
            if (line.Data?.Split(' ', 2) is not [var done, var file]) return;
            var news = new WorldProgress(double.Parse(done, CultureInfo.InvariantCulture), file);
            progress.Report(news);
            if (news.Done >= 1) opening.TrySetResult();
            if (awaited.TryRemove(file, out var waiting)) waiting.SetResult();
        };
        maker.Start();
        maker.BeginOutputReadLine();
    }

    /// <summary>Ends when the game can begin.</summary>
    public Task Opening => opening.Task;

    /// <summary>Ends when the file of the world is there, which is made next if it is not.</summary>
    public Task Make(string file)
    {
        var waiting = awaited.GetOrAdd(file, _ => new(TaskCreationOptions.RunContinuationsAsynchronously));
        if (maker.HasExited || File.Exists(Path.Combine(World.World.Folder, file)))
        {
            awaited.TryRemove(file, out _);
            return Task.CompletedTask;
        }
        lock (maker) maker.StandardInput.WriteLine(file);
        return waiting.Task;
    }

    /// <summary>The other process: makes the world, and ends when nobody listens any more.</summary>
    public static void Serve()
    {
        using (var self = Process.GetCurrentProcess()) self.PriorityClass = ProcessPriorityClass.BelowNormal;
        var requests = new Requests();
        new Thread(Listen) { IsBackground = true }.Start();
        World.World.Make(World.World.Folder, new Lines(), requests: requests);

        void Listen()
        {
            while (Console.ReadLine() is { } file) requests.Add(file);
            Environment.Exit(0);
        }
    }

    public void Dispose()
    {
        maker.StandardInput.Close();
        maker.Dispose();
    }

    private void End()
    {
        if (maker.ExitCode == 0) opening.TrySetResult();
        else opening.TrySetException(new InvalidOperationException("The sample world could not be made."));
        foreach (string file in awaited.Keys)
            if (awaited.TryRemove(file, out var waiting)) waiting.SetResult();
    }

    private sealed class Lines : IProgress<WorldProgress>
    {
        public void Report(WorldProgress value) => Console.WriteLine(FormattableString.Invariant($"{value.Done:0.0000} {value.File}"));
    }
}
