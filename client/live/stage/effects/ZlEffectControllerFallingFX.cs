namespace Troupe.Client;

/// <summary>What falls over the stage: petals, snow, confetti. Until <see cref="Create"/> there is nothing to change.</summary>
[FrameOrder(ZlStageControllerBase.c_sFRAME_ORDER)]
public class ZlEffectControllerFallingFX : Component
{
    public enum eSHADER { ADDITIVE, ALPHABLEND }

    /// <summary>The smallest and the largest item at the size 1.</summary>
    private static readonly Vector2 m_vInitSizeScalar = new(0.05f, 0.2f);

    private readonly ZlTweenedValue m_ColorNow = new(Color.White), m_fSpeedNow = new(1), m_fItemSize = new(1);
    private SpaceParticles? m_particleSystem_template, m_particleSystem;
    private IReadOnlyList<Texture?> m_pTextureList = [];

    /// <summary>Its own: the template's would carry one live's colour and picture into the next.</summary>
    private Material? Material => m_particleSystem?.View.OwnMaterial;

    public void Init(SpaceParticles? ParticleFallingFx, IReadOnlyList<Texture?> pListTexture)
    {
        m_particleSystem_template = ParticleFallingFx;
        m_pTextureList = pListTexture;
    }

    /// <summary>A fresh one, in the place of the last.</summary>
    public void Create()
    {
        if (m_particleSystem_template == null) return;
        DestroyNow(m_particleSystem?.Object);
        var particles = m_particleSystem = Copy(m_particleSystem_template, Object);
        particles.Object.Active = particles.UsesVelocity = particles.UsesSizeOverLife = particles.UsesSpin = true;
        m_fSpeedNow.Value = particles.SimulationSpeed;
    }

    public bool CheckCreate() => m_particleSystem is not null;

    public bool IsPlaying() => m_particleSystem is { IsPlaying: true };

    /// <summary>Nothing while it plays.</summary>
    public void Reset()
    {
        if (m_particleSystem is not { IsPlaying: false }) return;
        TweenColor(Color.White, default);
        SetTexture(0);
        SetShader(eSHADER.ADDITIVE);
        SetVelocityLifetimeCurve();
    }

    public void Play() => m_particleSystem?.Play();

    /// <summary>What is out falls on.</summary>
    public void Stop() => m_particleSystem?.Stop();

    public void TweenColor(Color pDstColor, ZlTween tween)
    {
        m_ColorNow.Tween(pDstColor, tween);
        ApplyColor();
    }

    /// <summary>Of its whole time, 1 being the game's.</summary>
    public void TweenSpeed(float fSpeed, ZlTween tween)
    {
        m_fSpeedNow.Tween(fSpeed, tween);
        ApplySpeed();
    }

    public void TweenItemSize(float fItemSize, ZlTween tween)
    {
        m_fItemSize.Tween(fItemSize, tween);
        ApplySize();
    }

    public void SetItemSize(float fSize) => TweenItemSize(fSize, default);

    /// <summary>New items take a colour between the first two; fewer than two change nothing.</summary>
    public void SetRandomColor(IReadOnlyList<Color> pColors)
    {
        if (pColors is not [var first, var second, ..]) return;
        m_particleSystem?.StartColor = new ZethParticleMinMaxGradient(first, second).ToParticleMinMaxGradient();
    }

    public void ResetRandomColor() => m_particleSystem?.StartColor = Color.White;

    public void SetPosition(Vector3 vPosition) => m_particleSystem?.Object.LocalPosition = vPosition;

    public void SetEmmisisonRate(float fRate) => m_particleSystem?.Rate = fRate;

    public void SetShapeBox(Vector3 vSize) => m_particleSystem?.ShapeBox = vSize;

    /// <summary>One that is not there leaves the last.</summary>
    public void SetTexture(int sIndex)
    {
        if (m_pTextureList.ElementAtOrDefault(sIndex) is { } texture) Material?.Set(ZlDef.s_SHADERPARAM_MAINTEX, texture);
    }

    public void SetShader(eSHADER eShader) => Material?.Shader =
        eShader == eSHADER.ADDITIVE ? ZlDef.s_SHADERNAME_FALLINGPARTICLE_ADDITIVE : ZlDef.s_SHADERNAME_FALLINGPARTICLE_ALPHABLEND;

    /// <summary>Each item falls at its own speed and sways twice in its life, as far as it likes.</summary>
    public void SetVelocityLifetimeCurve()
    {
        var sway = new CurveRange(-0.5f, ZethAnimationCurve.CreateCurve_Cos(2), ZethAnimationCurve.CreateCurve_Constant(0));
        SetVelocity(sway, new CurveRange(-0.3f, -1), sway);
    }

    public void SetVelocityLifetimeConst(Vector3 vPos) => SetVelocity(vPos.X, vPos.Y, vPos.Z);

    protected override void OnFrame()
    {
        if (m_ColorNow.Step()) ApplyColor();
        if (m_fSpeedNow.Step()) ApplySpeed();
        if (m_fItemSize.Step()) ApplySize();
    }

    private void SetVelocity(CurveRange x, CurveRange y, CurveRange z)
    {
        if (m_particleSystem is { } particles)
        {
            particles.VelocityX = x;
            particles.VelocityY = y;
            particles.VelocityZ = z;
        }
    }

    private void ApplyColor() => Material?.Set(ZlDef.s_SHADERPARAM_COLOR, m_ColorNow.Color);

    private void ApplySpeed() => m_particleSystem?.SimulationSpeed = m_fSpeedNow.Value;

    private void ApplySize() =>
        m_particleSystem?.SizeOverLife = new CurveRange(m_vInitSizeScalar.X * m_fItemSize.Value, m_vInitSizeScalar.Y * m_fItemSize.Value);
}
