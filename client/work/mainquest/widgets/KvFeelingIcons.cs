namespace Troupe.Client;

/// <summary>Both signs of mood in one place; at most one of them shows.</summary>
public class KvFeelingIcons : Component
{
    [Set] public KvHappyIcon good, special;

    /// <param name="sClip">See <see cref="KvHappyIcon.c_OFFERED"/>.</param>
    public void Show(KvDef.eIDOL_FEELING eFeeling, int sClip)
    {
        Hide();
        if (eFeeling is not (KvDef.eIDOL_FEELING.GOOD or KvDef.eIDOL_FEELING.SPECIAL)) return;
        var icon = eFeeling == KvDef.eIDOL_FEELING.GOOD ? good : special;
        icon.Object.Active = true;
        icon.PlayIcon(sClip);
    }

    public void Hide() => good.Object.Active = special.Object.Active = false;
}
