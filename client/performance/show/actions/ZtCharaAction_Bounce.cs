/*
 * Builds one segment from each enabled key to the next and lets the base class time them. The keys
 * are factors on the size she has when the motion is made, so 1 means that size.
 */
namespace Troupe.Client;

/// <summary>Squashes and stretches her through the enabled keys, and back to the first of them.</summary>
public class ZtCharaAction_Bounce : ZtCharaAction_Base
{
    private const float c_fBOUNCE_EASEVAL = 2;

    private readonly Vector3 m_vInitScale;

    public ZtCharaAction_Bounce(SceneObject pSprite, ZtBounceParam[] pKeys, float fInterTime) : base(pSprite, fInterTime)
    {
        m_vInitScale = pSprite.Scale;
        // With no key enabled the first is used all the same, because the base class needs at
        // least one segment to play.
        var keys = pKeys.Where(key => key.enabled).DefaultIfEmpty(pKeys[0]).ToList();
        // The remainder closes the ring: with three keys, index 2 leads to (2 + 1) % 3 = 0. A lone
        // key leads to itself and holds its scale.
        foreach (var (i, key) in keys.Index())
            Then(key.bounceScale, keys[(i + 1) % keys.Count].bounceScale, key.duration, key.easeIn, c_fBOUNCE_EASEVAL);
    }

    protected override void Show(Vector2 vValue) => m_pTheSprite.Scale = m_vInitScale * new Vector3(vValue, 1);

    protected override void _ResetSprite() => Show(Vector2.One);
}
