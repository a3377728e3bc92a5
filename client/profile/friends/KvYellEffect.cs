namespace Troupe.Client;

/// <summary>The coins that a yell earns, flying up from its button.</summary>
public class KvYellEffect : Component
{
    [Set] public KvClipAnimation animation;
    [Set] public Text friendCoinText;

    public void Play(int sYells)
    {
        friendCoinText.Content = $"+{sYells * KvMasterManager.GetConstNumber(KvDef.YellItemAcquiredQuantityKey)}";
        animation.Replay(() => Object.Active = false);
    }
}
