namespace Troupe.Client;

/// <summary>The stamp of a week's grade.</summary>
public class KvWorkResult : Component
{
    [Set] public KvAnimationAudioEvent audioEvent;
    [Set] public KvClipAnimation clipAnim;

    /// <summary>Shows it, and calls back when it has come down.</summary>
    public void Play(bool bSoundOn, Action? pCallback)
    {
        Object.Active = true;
        audioEvent.SetSound(bSoundOn);
        clipAnim.objAnim.Rewind();
        clipAnim.Reset();
        clipAnim.Play(pCallback);
    }
}
