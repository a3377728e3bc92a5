namespace Troupe.Engine;

/// <summary>Brings the rest of an awaited .NET task back to the loop's thread.</summary>
internal sealed class LoopContext : SynchronizationContext
{
    public override void Post(SendOrPostCallback callback, object? state) => Background.Post(() => callback(state));

    public override void Send(SendOrPostCallback callback, object? state)
    {
        if (Loop.IsLoopThread) callback(state);
        else throw new NotSupportedException("the loop's thread is never waited for");
    }

    public override SynchronizationContext CreateCopy() => this;
}
