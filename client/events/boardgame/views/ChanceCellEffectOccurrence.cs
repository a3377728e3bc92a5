namespace Kv.Sugoroku;

/// <summary>Announces that a chance cell has something in store.</summary>
public class ChanceCellEffectOccurrence : Component
{
    [Set] private KvClipAnimation chanceAnimation;

    /// <summary>Seconds of suspense afterwards.</summary>
    [Set] private float wait;

    public async Task PlayAsync(CancellationToken cancellationToken)
    {
        Object.Active = true;
        await chanceAnimation.ShowAsync(cancellationToken);
        Object.Active = false;
        await Frames.Seconds(wait, cancellationToken);
    }
}
