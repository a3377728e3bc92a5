namespace Troupe.Client;

/// <summary>The flat layer of the 3D show: shows its effects when their time has come, and destroys them when it is over.</summary>
public class Zl2DManager : Component
{
    [Set] public SceneObject rootINTRO, rootPERFORMANCE;

    private readonly List<Zl2DEffect> m_pFxList = [];

    public static Zl2DManager? I { get; private set; }

    /// <param name="bCopy">The effect gets a copy of its object.</param>
    public Zl2DEffect InternalSetEffect2D(ZlDef.eEFFECT2D_TYPE eType, Zl2DEffect pEffect, bool bCopy)
    {
        if (pEffect.pTheEffect == null) return pEffect;
        pEffect.pTheEffect = _AttachNPrepareFxObject(pEffect.pTheEffect, eType, bCopy);
        m_pFxList.Add(pEffect);
        return pEffect;
    }

    public SceneObject _AttachNPrepareFxObject(SceneObject pObject, ZlDef.eEFFECT2D_TYPE eType, bool bCopy)
    {
        var attached = bCopy ? pObject.Copy() : pObject;
        attached.SetParent(eType == ZlDef.eEFFECT2D_TYPE.INTRO ? rootINTRO : rootPERFORMANCE);
        return attached;
    }

    /// <param name="bAlsoWithDuration">Those too that would end by themselves.</param>
    public void InternalDeletePlayedEffects(bool bAlsoWithDuration) =>
        Delete(fx => fx.IsPlaying && (bAlsoWithDuration || !fx.bUseDuration));

    protected override void OnCreated() => I = this;

    protected override void OnFrame()
    {
        if (ZethLiveManager.I == null) return;
        float now = ZethLiveManager.GetLiveTime();
        foreach (var effect in m_pFxList)
        {
            if (!effect.IsPlaying && now >= effect.fStartTime) effect.PlayFx(now);
            effect.MainUpdate();
        }
        Delete(static fx => fx.bUseDuration && fx.IsReachedDuration);
    }

    protected override void OnDestroyed()
    {
        Delete(_ => true);
        I = null;
    }

    private void Delete(Predicate<Zl2DEffect> pIsOver)
    {
        foreach (var effect in m_pFxList)
            if (pIsOver(effect)) Destroy(effect.pTheEffect);
        m_pFxList.RemoveAll(pIsOver);
    }
}
