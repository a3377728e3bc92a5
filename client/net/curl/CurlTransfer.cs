namespace Velto.CurlClient;

/// <summary>A running request, for those who may want to stop it.</summary>
public sealed class CurlTransfer(CurlRequest request) : IDisposable
{
    /// <summary>Stops it. Its callback still comes: with the answer when that was complete, else with a failure.</summary>
    public void Abort() => request.Abort();

    public void Dispose() => Abort();
}
