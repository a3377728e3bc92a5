namespace Troupe.Client;

/// <summary>The ticking of a number that counts.</summary>
public sealed class KvCountSound(SeCueType eCue, float fInterval)
{
    private float elapsed;

    /// <summary>Once in each frame of the count.</summary>
    public void Tick()
    {
        if ((elapsed += Time.Delta) < fInterval) return;
        elapsed = 0;
        KvUIAudioPlayer.PlaySe(eCue);
    }
}
