namespace Troupe.Client;

/// <summary>Two idols give each other a high five for their bond's new level.</summary>
public class KvLevelUpKizuna : KvLevelUpPerformance
{
    [Set] public SceneObject objectChibiCharaParentLeft, objectChibiCharaParentRight;

    public void Play(KvWorkPartKizunaModel pKizunaModel) => Play(pKizunaModel.GetUserKizuna().GetLevel(),
        (pKizunaModel.GetIdolModel2(), objectChibiCharaParentLeft), (pKizunaModel.GetIdolModel1(), objectChibiCharaParentRight));

    /// <summary>Called by the clip. Each motion is named after the side towards which it goes.</summary>
    public void PlayHightTouch()
    {
        OnStage[0].Play(eCHIBICHARA_ANIM.HIGHTOUCH_RIGHT_IN, null, ClipWrap.Once, 1);
        OnStage[1].Play(eCHIBICHARA_ANIM.HIGHTOUCH_LEFT_IN, null, ClipWrap.Once, 1);
    }
}
