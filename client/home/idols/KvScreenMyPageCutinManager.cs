namespace Troupe.Client;

/// <summary>One arrangement of partners beside the idol.</summary>
public class KvScreenMyPageCutinManager : Component
{
    /// <summary>In the partners' order.</summary>
    [Set] public List<KvScreenMyPageCutin> cutinList;

    public List<KvScreenMyPageCutinParam> cutinParamList = [];

    /// <param name="cbStopAutoVoice">Runs when the player asks one of the bubbles for its voice.</param>
    public void SetCardData(KvScreenMyPageCutinGroup pGroup, Action cbStopAutoVoice)
    {
        foreach (var (i, cutin) in cutinList.Index()) cutin.SetCutinData(pGroup, i, cutinParamList[i], cbStopAutoVoice);
    }

    public void PlayAnimation(KvScreenMyPageCutin.eCUTIN_ANIM_TYPE eType)
    {
        foreach (var cutin in cutinList) cutin.PlayAnimation(eType);
    }

    public bool IsEndCutinAnimation() => cutinList.TrueForAll(cutin => cutin.IsEndCutinAnimation());
}
