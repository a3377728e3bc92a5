using System.Diagnostics;

namespace Troupe.Client;

/// <summary>One shared stopwatch, to be read in a debugger.</summary>
public static class KvDiagnostics
{
    public static readonly Stopwatch Instance = new();

    public static void Begin() => Instance.Restart();

    public static void End(string message, string color) => Instance.Stop();
}
