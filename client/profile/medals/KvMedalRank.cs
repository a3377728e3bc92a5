using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The number of a numbered medal, on a badge of its own.</summary>
public class KvMedalRank : Component
{
    [Set] public SceneObject rank;
    [Set] public Text numberText;

    public void Enable(bool bIsNumbered, int sNumber, string pUnit)
    {
        rank.Active = bIsNumbered;
        numberText.Content = KvLocalizeManager.Format(c_MEDAL__RANK_TEXT, sNumber.ToString("#,0", KvDef.Culture), pUnit);
    }
}
