/*
 * Binds each entry's sound, on start, to the beginning, end or both of one motion of its player;
 * without a player or valid index nothing is bound.
 */
namespace Troupe.Client;

/// <summary>As <see cref="KvAnimPlayerSeAttachment"/>, with the sounds of animations.</summary>
public class KvAnimPlayerAnimSeAttachment : Component
{
    public List<KvAnimPlayerAnimSeKey> seKeys = [];

    protected override void OnStarted() => Init();

    public void Init()
    {
        foreach (var key in seKeys)
        {
            KvAnimPlayerSeAttachment.Attach(key.player, key.index, key.onEnter, key.onEnd,
                () => KvUIAudioPlayer.PlayAnimationSe(key.cueId, key.isLoop, key.isNative));
        }
    }
}
