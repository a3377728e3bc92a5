using System.Runtime.InteropServices;

namespace Troupe.Engine;

/// <summary>What the process holds.</summary>
public static partial class Memory
{
    private static long last;

    /// <summary>The least time between two tidyings. Players need none; tests, which hurry through many games, set some.</summary>
    public static TimeSpan Pause { get; set; }

    /// <summary>Returns what nobody uses any more to the system. That takes a while: do it when nothing moves.</summary>
    public static void Tidy()
    {
        if (Environment.TickCount64 - last < Pause.TotalMilliseconds) return;
        last = Environment.TickCount64;
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        // Pictures come and go in all sizes; without this, the gaps between them would add up to hundreds of megabytes in an hour.
        if (OperatingSystem.IsLinux()) Trim(0);
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);
}
