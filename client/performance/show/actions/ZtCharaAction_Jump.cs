/*
 * Splits a jump into two equal segments, up with an ease-out and down with an ease-in, which the
 * base class plays. Only the height changes, so she can be moved sideways meanwhile.
 */
namespace Troupe.Client;

/// <summary>Up and down again, as if thrown.</summary>
public class ZtCharaAction_Jump : ZtCharaAction_Base
{
    private readonly float m_fInitY;

    /// <param name="fHeight">In heights of her figure.</param>
    public ZtCharaAction_Jump(SceneObject pSprite, float fHeight, float fDuration, float fInterTime) : base(pSprite, fInterTime)
    {
        m_fInitY = pSprite.Position.Y;
        // A height of 0.5 for a figure with a world scale of 300 lifts her by 150. Without a
        // puppet below, the object's own scale counts.
        var top = new Vector2(0, fHeight * (pSprite.GetBelow<KvChibiPuppet>(true)?.Object ?? pSprite).WorldScale.Y);
        Then(default, top, fDuration / 2, false, 2);
        Then(top, default, fDuration / 2, true, 2);
    }

    protected override void Show(Vector2 vValue) => m_pTheSprite.Position = m_pTheSprite.Position with { Y = m_fInitY + vValue.Y };

    protected override void _ResetSprite() => Show(default);
}
