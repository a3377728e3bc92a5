namespace Troupe.Client;

/// <summary>A number or a colour of the show that commands move. Its owner steps it once a frame.</summary>
public sealed class ZlTweenedValue
{
    private readonly ZlValueAnimator m_pValAnim = new();
    private Vector4 m_vNow;

    public ZlTweenedValue(float fValue) => Value = fValue;

    public ZlTweenedValue(Color color) => Color = color;

    /// <summary>Writing it ends a tween.</summary>
    public float Value { get => m_vNow.X; set => Jump(new Vector4(value, 0, 0, 0)); }

    /// <inheritdoc cref="Value"/>
    public Color Color { get => new(m_vNow.X, m_vNow.Y, m_vNow.Z, m_vNow.W); set => Jump(Parts(value)); }

    public bool IsMoving => !m_pValAnim.IsEnd();

    /// <summary>From where it is. A jump, and what a late command catches up, count at once.</summary>
    public void Tween(float fTarget, ZlTween tween) => Tween(new Vector4(fTarget, 0, 0, 0), tween);

    /// <inheritdoc cref="Tween(float, ZlTween)"/>
    public void Tween(Color target, ZlTween tween) => Tween(Parts(target), tween);

    /// <summary>Whether it has moved.</summary>
    public bool Step()
    {
        if (!IsMoving) return false;
        m_pValAnim.MainUpdate();
        m_vNow = m_pValAnim.GetResultVec4();
        return true;
    }

    private static Vector4 Parts(Color color) => new(color.R, color.G, color.B, color.A);

    private void Jump(Vector4 vTarget) => Tween(vTarget, default);

    private void Tween(Vector4 vTarget, ZlTween tween)
    {
        var ease = tween.EaseIn ? ZlValueAnimator.eEASETYPE.EASE_IN : ZlValueAnimator.eEASETYPE.EASE_OUT;
        m_pValAnim.AnimateVec4(m_vNow, vTarget, tween.Duration, ease, tween.EaseVal);
        m_pValAnim.SetTimeNow(tween.Elapsed);
        m_vNow = m_pValAnim.IsEnd() ? vTarget : m_pValAnim.GetResultVec4();
    }
}
