namespace Kv.Work;

/// <summary>Shows what each idol gains.</summary>
public interface IMotivationGainView
{
    ValueTask PlayMotivationGainAnimationsAsync(IReadOnlyList<MotivationGain> gains, CancellationToken ct);
}
