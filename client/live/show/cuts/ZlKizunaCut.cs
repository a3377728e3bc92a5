/*
 * Create builds the cut from actors and props, which ZlCut plays and stops, and adds the words as
 * a separate delayed animation. The words hang under the 2D root and not under the cut, so
 * SetActive, MainUpdate and OnDestroyed must each pass their step on to them. ZlModelController
 * steps only performance cuts, so the MainUpdate of this one has to be called from elsewhere.
 */
namespace Troupe.Client;

/// <summary>The scene of a bonded pair, with their words. A live has one at most; the other idols are always hidden behind it.</summary>
public class ZlKizunaCut : ZlCut
{
    private ZlDelayedAnimTemplate? m_pSerifAnim;

    public static ZlKizunaCut Create(ZlKizunaCutParam pParam, string pName)
    {
        var cut = new SceneObject(pName).Add<ZlKizunaCut>();
        cut.Init(pParam, "AudioPlayer-SE");
        cut.bHideOtherCharas = true;
        foreach (var actor in pParam.pActors) cut.TakeActor(actor, pParam.pFacialBoneName);
        foreach (var prop in pParam.pPropTemplates.OfType<ClipPlayer>()) cut.Take<ZlAnimation>(prop);
        // Without the 2D manager or a picture the cut plays without words, and m_pSerifAnim stays
        // null.
        if (Zl2DManager.I is not { } flat || pParam.pSerifAnim is not { pTextTex: { } picture } words) return cut;
        cut.m_pSerifAnim = ZlDelayedAnimTemplate.Create(words.pAnimTemplate, picture, words.pTextObjName, words.fDelay, "KizunaSerifAnim");
        cut.m_pSerifAnim.useMainUpdateInsteadOfUpdate = true;
        cut.m_pSerifAnim.Object.SetParent(flat.rootPERFORMANCE);
        return cut;
    }

    /// <summary>Also while it does not play.</summary>
    public override bool IsEnd() => !IsPlaying || base.IsEnd();

    public override void SetActive(bool bActive)
    {
        base.SetActive(bActive);
        m_pSerifAnim?.SetVisibiility(bActive);
        if (bActive) m_pSerifAnim?.Play();
        else m_pSerifAnim?.Stop();
    }

    public override void MainUpdate()
    {
        if (IsPlaying) m_pSerifAnim?.MainUpdate();
        base.MainUpdate();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Destroy(m_pSerifAnim?.Object);
    }
}
