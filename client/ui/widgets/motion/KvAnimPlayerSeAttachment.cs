namespace Troupe.Client;

/// <summary>Hangs sounds on the beginning or end of motions; it takes the place of callbacks set there before.</summary>
public class KvAnimPlayerSeAttachment : Component
{
    public List<KvAnimSeKey> seKeys = [];

    protected override void OnStarted() => Init();

    public void Init()
    {
        foreach (var key in seKeys)
        {
            Attach(key.player, key.index, key.onEnter, key.onEnd,
                () => KvUIAudioPlayer.PlaySe(key.cueId, key.isLoop, key.isNative));
        }
    }

    internal static void Attach(KvAnimPlayer? player, int index, bool onEnter, bool onEnd, Action play)
    {
        if (player == null) return;
        if (onEnter) player.SetOnEnterTween(index, play);
        if (onEnd) player.SetOnEndTween(index, play);
    }
}
