namespace Troupe.Tests.ServerTests;

/// <summary>A clock that moves only when told.</summary>
internal sealed class TestClock : TimeProvider
{
    public long Now { get; set; } = 1_800_000_000;

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeSeconds(Now);
}
