/*
 * Plays three segments through the base class: a wait at 0 degrees, a turn to 90 and the way back.
 */
namespace Troupe.Client;

/// <summary>After a delay she turns until only her edge is seen, and back.</summary>
public class ZtCharaAction_Spin : ZtCharaAction_Base
{
    private readonly Vector3 m_vInitEuler;

    public ZtCharaAction_Spin(SceneObject pSprite, float fDelay, float fDuration, float fInterTime) : base(pSprite, fInterTime)
    {
        m_vInitEuler = pSprite.Angles;
        var edge = new Vector2(0, 90);
        // The delay is a segment of its own, so it returns in each cycle. Delay 1, duration 2 and
        // rest 1 make a cycle of 4 seconds, with the edge seen at second 2.
        Then(default, default, fDelay, false, 1);
        Then(default, edge, fDuration / 2, false, 1);
        Then(edge, default, fDuration / 2, true, 1);
    }

    protected override void Show(Vector2 vValue) => m_pTheSprite.Angles = m_pTheSprite.Angles with { Y = vValue.Y };

    protected override void _ResetSprite() => m_pTheSprite.Angles = m_vInitEuler;
}
