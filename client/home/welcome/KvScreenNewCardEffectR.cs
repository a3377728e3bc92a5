namespace Troupe.Client;

/// <summary>A card without a scene of its own stands before the common background.</summary>
public class KvScreenNewCardEffectR : KvScreenNewCardEffectBase
{
    [Set] public SceneObject characterBackgroundParent;

    public override void InitializeUI(KvMasterCard pCard)
    {
        base.InitializeUI(pCard);
        KvCommonCardBg.Load(characterBackgroundParent).SetBg(pCard, false);
    }
}
