using System.Diagnostics;

namespace Troupe.Client;

/// <summary>A stopwatch that runs as long as its scope, to be read in a debugger.</summary>
public sealed class KvDiagnosticsScoped(string message, string color) : IDisposable
{
    private readonly Stopwatch _stopwatch = Stopwatch.StartNew();

    public string Message => message;
    public string Color => color;
    public long Milliseconds => _stopwatch.ElapsedMilliseconds;

    public void Dispose() => _stopwatch.Stop();
}
