/*
 * Draws one floor effect in one of two ways, chosen by the Init method that follows
 * InitializeCommonParam. A ring switches the particle system's own emission off and writes its
 * particles anew each frame from the tweened size, speeds and range; a spawner hands its settings
 * to the particle system once and lets it run. The controller wakes the effect with Spawned and
 * puts it to rest with Removed, so one object serves several uses and the common parameters have
 * to be set before the kind. A fade that ends dark either hides the view or asks the controller to
 * take the effect back.
 */
namespace Troupe.Client;

/// <summary>
/// One effect on the floor: a ring of pictures that turns and may breathe, which it places itself, or a patch in which its particles
/// come and go. Angles and speeds are in degrees.
/// </summary>
[FrameOrder(ZlStageControllerBase.c_sFRAME_ORDER)]
public class ZlFloorCirclingFXParticle : Component
{
    public enum ePARTICLE_TYPE { NONE, CIRCLE_MOVE, SIN_CIRCLE_MOVE, RANDOM_SPAWNER }

    private readonly ZlTweenedValue m_Color = new(Color.White), m_fFadeInOutAlpha = new(1);
    private readonly ZlTweenedValue m_fSize = new(1), m_fRotateSpeed = new(0), m_fCircleRange = new(0), m_fCircleSpeed = new(0);
    private ZlFloorControllerCirclingFX? m_controller;
    /// <summary>
    /// Kept between frames and uses; it grows when a ring needs more and does not shrink, so only
    /// the first m_sParticleNum entries count.
    /// </summary>
    private SpaceParticle[] m_pParticles = new SpaceParticle[5];
    private ePARTICLE_TYPE m_eParticleType;
    private int m_sParticleNum;
    /// <summary>
    /// The first two are in degrees per second and in units of length, the picture's own turn and
    /// the ring's turn are in degrees, but m_fCurrentSinCircleRot is in radians.
    /// </summary>
    private float m_fSinCircleRangeChangeSpeed, m_fSinCircleRangeMin, m_fCurrentRot, m_fCurrentCircleRot, m_fCurrentSinCircleRot;
    /// <summary>
    /// The second is read when a fade has ended dark: true gives the effect back to the controller,
    /// false only hides it.
    /// </summary>
    private bool m_bPaused, m_bWillDiscardOnEndFadeOut;

    public int ID { get; private set; }

    private SpaceParticles Particles => field ??= Object.GetOrAdd<SpaceParticles>();

    private bool IsRing => m_eParticleType is ePARTICLE_TYPE.CIRCLE_MOVE or ePARTICLE_TYPE.SIN_CIRCLE_MOVE;

    public static ZlFloorCirclingFXParticle InstantiateFX(ZlFloorCirclingFXParticle pTemplate, SceneObject pParent) =>
        Copy(pTemplate, pParent);

    public float GetCurrentRotateSpeed() => m_fRotateSpeed.Value;

    public float GetCurrentItemSize() => m_fSize.Value;

    public Color GetCurrentColor() => m_Color.Color;

    public float GetCurrentCircleRange() => m_fCircleRange.Value;

    public float GetCurrentCircleSpeed() => m_fCircleSpeed.Value;

    public Vector3 GetCenterPosition() => Object.LocalPosition;

    public void Spawned(ZlFloorControllerCirclingFX pController)
    {
        m_controller = pController;
        Object.Active = true;
    }

    /// <summary>
    /// Clears the particles before the object sleeps, so that nothing from this use is there when
    /// the controller wakes it for another.
    /// </summary>
    public void Removed()
    {
        Particles.Clear();
        Object.Active = false;
    }

    /// <summary>Ends all that was left running from its last use.</summary>
    public void InitializeCommonParam(int sID, Texture? pTexture, Vector3 vPosition, float fInitRotation, Color color, float fSize,
        float fRotSpeed, int sDepth)
    {
        ID = sID;
        // With no kind chosen OnFrame moves no ring, so the old one does not come back before the
        // next Init call.
        m_eParticleType = ePARTICLE_TYPE.NONE;
        m_fCurrentRot = fInitRotation;
        m_bPaused = false;
        m_bWillDiscardOnEndFadeOut = false;
        // Writing Color or Value ends the tween of the last use as well as setting the start.
        m_Color.Color = color;
        m_fSize.Value = fSize;
        m_fRotateSpeed.Value = fRotSpeed;
        m_fFadeInOutAlpha.Value = 1;
        m_fCircleRange.Value = 0;
        m_fCircleSpeed.Value = 0;
        // An earlier fade-out without discard may have left the view switched off.
        Particles.View.Enabled = true;
        Particles.View.SortingOrder = sDepth;
        if (pTexture != null) Particles.View.OwnMaterial?.Set(ZlDef.s_SHADERPARAM_MAINTEX, pTexture);
        SetPosition(vPosition);
        ApplyColor();
    }

    public void InitCircleMove(int sParticleNum, float fCircleInitialRotation, float fCircleRotSpeed, float fCircleRange) =>
        InitRing(ePARTICLE_TYPE.CIRCLE_MOVE, sParticleNum, fCircleInitialRotation, fCircleRotSpeed, fCircleRange);

    /// <summary>Its radius swings between the least and the range, from the middle outwards first.</summary>
    public void InitCircleSinMove(int sParticleNum, float fCircleInitialRotation, float fCircleRotSpeed, float fCircleRange,
        float fCircleRangeChangeSpeed, float fSinCircleRangeMin)
    {
        // These three come before InitRing, because it lays out the ring at once and already needs
        // them for the radius. The phase 0 gives the middle: between 1 and 3 the radius starts at
        // 2, and at 90 degrees a second it reaches 3 after one second, 2 after two and 1 after
        // three.
        m_fSinCircleRangeChangeSpeed = fCircleRangeChangeSpeed;
        m_fSinCircleRangeMin = fSinCircleRangeMin;
        m_fCurrentSinCircleRot = 0;
        InitRing(ePARTICLE_TYPE.SIN_CIRCLE_MOVE, sParticleNum, fCircleInitialRotation, fCircleRotSpeed, fCircleRange);
    }

    public void InitRandomSpawner(float fEmissionRate, float fRandomSpawnSizeX, float fRandomSpawnSizeZ, float fPartilceLifeTime)
    {
        LayOut(ePARTICLE_TYPE.RANDOM_SPAWNER);
        Particles.Rate = fEmissionRate;
        Particles.Life = fPartilceLifeTime;
        // Size and spin are read here once; later tweens of them are turned away by TweenRing for
        // this kind.
        Particles.StartSize = m_fSize.Value;
        Particles.ShapeBox = Particles.ShapeBox with { X = fRandomSpawnSizeX, Z = fRandomSpawnSizeZ };
        Particles.Spin = m_fRotateSpeed.Value / 60;
        // Takes away the alpha that a fade of an earlier use may have left in the start colour.
        Particles.StartColor = Color.White;
    }

    public void SetPosition(Vector3 vPosition) => Object.LocalPosition = vPosition;

    /// <summary>
    /// Begins at 0 whatever the alpha was, so the view has to be on before the first step shows.
    /// </summary>
    public void FadeIn(ZlTween tween)
    {
        Particles.View.Enabled = true;
        Fade(0, 1, tween);
    }

    public void FadeOut(ZlTween tween, bool bOnEndDiscard)
    {
        // Set before the fade starts, since one without duration ends inside the call and reads
        // the flag there.
        m_bWillDiscardOnEndFadeOut = bOnEndDiscard;
        Fade(1, 0, tween);
    }

    public void TweenColor(Color pDstColor, ZlTween tween)
    {
        m_Color.Tween(pDstColor, tween);
        ApplyColor();
    }

    /// <summary>For rings only, as are the other three.</summary>
    public void TweenSize(float fDstSize, ZlTween tween) => TweenRing(m_fSize, fDstSize, tween);

    public void TweenRotateSpeed(float fDstSpeed, ZlTween tween) => TweenRing(m_fRotateSpeed, fDstSpeed, tween);

    public void TweenCircleRange(float fDstRange, ZlTween tween) => TweenRing(m_fCircleRange, fDstRange, tween);

    public void TweenCircleSpeed(float fDstSpeed, ZlTween tween) => TweenRing(m_fCircleSpeed, fDstSpeed, tween);

    /// <summary>Its tweens wait, too.</summary>
    public void SetPause(bool bPause)
    {
        if (m_bPaused = bPause) Particles.Pause();
        else Particles.Play();
    }

    public void SetShader(bool bAdditive) =>
        Particles.View.OwnMaterial?.Shader = bAdditive ? ZlDef.s_SHADERNAME_EFFECT_ADDITIVE : ZlDef.s_SHADERNAME_EFFECT_ALPHABLEND;

    protected override void OnFrame()
    {
        if (m_bPaused) return;
        // The fade goes first because its end may remove the effect; the test of Object.Active
        // further down then keeps the ring from filling the cleared particles again.
        if (m_fFadeInOutAlpha.Step()) ApplyFade();
        if (m_Color.Step()) ApplyColor();
        // The results of these four are not needed: MoveRing reads the values afresh in each
        // frame.
        m_fSize.Step();
        m_fRotateSpeed.Step();
        m_fCircleRange.Step();
        m_fCircleSpeed.Step();
        if (IsRing && Object.Active) MoveRing(Time.Delta);
    }

    private void InitRing(ePARTICLE_TYPE eType, int sParticleNum, float fRotation, float fSpeed, float fRange)
    {
        LayOut(eType);
        // Held between none and what the particle system can take. With 0 the loop in MoveRing
        // does not run, so nothing is divided by it.
        m_sParticleNum = Math.Clamp(sParticleNum, 0, Particles.Most);
        m_fCurrentCircleRot = fRotation;
        m_fCircleSpeed.Value = fSpeed;
        m_fCircleRange.Value = fRange;
        if (m_pParticles.Length < m_sParticleNum) m_pParticles = new SpaceParticle[m_sParticleNum];
        // Zero seconds place the ring at its starting angles without turning it, so it stands
        // right before the first frame.
        MoveRing(0);
    }

    private void LayOut(ePARTICLE_TYPE eType)
    {
        // Has to be set first, since IsRing reads it for the switches below: a ring turns off
        // emission and the changes over life, a spawner turns them on.
        m_eParticleType = eType;
        var particles = Particles;
        particles.Emits = particles.UsesShape = particles.UsesColorOverLife = particles.UsesSizeOverLife = particles.UsesSpin = !IsRing;
        particles.Clear();
        particles.Play();
    }

    /// <summary>
    /// Advances the angles by the given seconds and then builds each particle from the current
    /// values, so a tween shows in the ring in the same frame.
    /// </summary>
    private void MoveRing(float fSeconds)
    {
        m_fCurrentCircleRot += m_fCircleSpeed.Value * fSeconds;
        m_fCurrentRot += m_fRotateSpeed.Value * fSeconds;
        float radius = m_fCircleRange.Value;
        if (m_eParticleType == ePARTICLE_TYPE.SIN_CIRCLE_MOVE)
        {
            m_fCurrentSinCircleRot += float.DegreesToRadians(m_fSinCircleRangeChangeSpeed) * fSeconds;
            // The sine from -1 to 1 becomes a share from 0 to 1, so the radius stays between the
            // least and the tweened range.
            radius = float.Lerp(m_fSinCircleRangeMin, radius, (MathF.Sin(m_fCurrentSinCircleRot) + 1) / 2);
        }
        for (int i = 0; i < m_sParticleNum; i++)
        {
            // Spreads the pictures evenly: four of them at a ring turn of 10 degrees stand at 10,
            // 100, 190 and 280, counted from the X axis towards Z.
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(360f / m_sParticleNum * i + m_fCurrentCircleRot));
            // The fade's alpha is written into each picture here, and the huge life keeps one from
            // running out between two writes.
            m_pParticles[i] = new SpaceParticle
            {
                At = new Vector3(cos, 0, sin) * radius, Life = float.MaxValue, Size = m_fSize.Value,
                Angle = float.DegreesToRadians(m_fCurrentRot), Color = Color.White.WithAlpha(m_fFadeInOutAlpha.Value),
            };
        }
        Particles.SetParticles(m_pParticles.AsSpan(0, m_sParticleNum));
    }

    private void TweenRing(ZlTweenedValue pValue, float fTarget, ZlTween tween)
    {
        // A spawner took its size and spin when it was initialised and has no ring, so these
        // values stay as they are for it.
        if (m_eParticleType != ePARTICLE_TYPE.RANDOM_SPAWNER) pValue.Tween(fTarget, tween);
    }

    private void Fade(float fFrom, float fTo, ZlTween tween)
    {
        // The jump to the start comes first because Tween goes on from wherever the value is.
        m_fFadeInOutAlpha.Value = fFrom;
        m_fFadeInOutAlpha.Tween(fTo, tween);
        ApplyFade();
    }

    private void ApplyFade()
    {
        Particles.StartColor = Color.White.WithAlpha(m_fFadeInOutAlpha.Value);
        // Goes on only when a fade is over and has ended dark. Fades aim at 0 or 1, so the half
        // merely tells the two ends apart.
        if (m_fFadeInOutAlpha is not { IsMoving: false, Value: <= 0.5f }) return;
        // This comes back into Removed on this same object, which clears and deactivates it before
        // the call returns.
        if (m_bWillDiscardOnEndFadeOut) m_controller?.RemoveEffect(ID);
        else Particles.View.Enabled = false;
    }

    /// <summary>
    /// The colour goes into this effect's own material, while the fade's alpha travels in the
    /// particles, so the two can be tweened independently.
    /// </summary>
    private void ApplyColor() => Particles.View.OwnMaterial?.Set(ZlDef.s_SHADERPARAM_COLOR, m_Color.Color);
}
