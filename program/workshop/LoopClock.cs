using Troupe.Engine;

namespace Troupe;

/// <summary>Lets the server live by the loop's calendar, wherever that was set and however it is stepped.</summary>
internal sealed class LoopClock : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => Time.Utc;
}
