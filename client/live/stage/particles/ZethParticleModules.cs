/*
 * Carries particle settings through three steps: Init reads some from a SpaceParticles and
 * remembers it, the caller changes the modules, and ApplyToParticleSystem writes them back to that
 * same object. The static helpers stand apart from this: they work out the value or colour of one
 * particle from its seed, so the same seed gives the same result without anything being stored.
 * The small classes below hold the settings, with defaults that can be written as they are.
 */
namespace Troupe.Client;

/// <summary>A copy of some settings of <see cref="SpaceParticles"/>, to be taken, changed and written back.</summary>
public class ZethParticleModules
{
    public ZethParticleShapeModule shape = new();
    public ZethParticleEmissionModule emission = new();
    public ZethParticleVelocityOverLifetimeModule velocityOverLifetime = new();
    public ZethParticleColorOverLifetimeModule colorOverLifetime = new();
    public ZethParticleSizeOverLifetimeModule sizeOverLifetime = new();
    public ZethParticleRotationOverLifetimeModule rotationOverLifetime = new();
    public ZethParticleInitialModule initialModule = new();

    private SpaceParticles? m_pSystem;

    public static float _GetConstantFromMinMaxCurve(CurveRange range) => range.First;

    public static Color _GetConstantFromMinMaxGradient(ColorRange range) => range.At(0, 0);

    /// <summary>
    /// Clears the lowest bit and sets bit 16 if bits 0, 2, 3 and 5 have an odd sum. Seed 1 gives
    /// 65536, seed 4 gives 65540 and seed 0 stays 0. The other bits pass through, so the result
    /// stays close to the seed.
    /// </summary>
    public static uint _URand(uint uSeed) => uSeed & ~1u | ((uSeed ^ uSeed >> 2 ^ uSeed >> 3 ^ uSeed >> 5) & 1) << 16;

    /// <summary>
    /// Seeds have to be spread over all 32 bits to spread the values: small ones land next to fMin.
    /// Seed 2147483648 gives the middle, so 3 between 2 and 4. Equal ends are returned exactly,
    /// without rounding.
    /// </summary>
    public static float _RandomSeedf(uint uSeed, float fMin, float fMax) => fMin == fMax ? fMin : fMin + (fMax - fMin) * Fraction(uSeed);

    /// <summary>The value of the particle with this seed, at a share of its life.</summary>
    public static float _InterpolateCurve(ZethParticleMinMaxCurve pCurve, float fRate, uint uSeed) => pCurve.IsConstant()
        ? _RandomSeedf(uSeed, pCurve.constantMin, pCurve.constantMax)
        : _RandomSeedf(uSeed, pCurve.curveMin.At(fRate) * pCurve.curveScalar, pCurve.curveMax.At(fRate) * pCurve.curveScalar);

    /// <inheritdoc cref="_InterpolateCurve"/>
    public static Color _InterpolateGradient(ZethParticleMinMaxGradient pColor, float fRate, uint uSeed) => pColor.isColorConstant
        ? Color.Lerp(pColor.colorMin, pColor.colorMax, Fraction(uSeed))
        : Color.Lerp(pColor.gradientMin.At(fRate), pColor.gradientMax.At(fRate), Fraction(uSeed));

    public static Color ColorMultiply(Color a, Color b) => a * b;

    /// <summary>Takes its emission, and size, angle and colour at the start; everything else is switched off in the copy.</summary>
    public void Init(SpaceParticles pSystem)
    {
        m_pSystem = pSystem;
        initialModule.InitCache();
        // The cache was just emptied, so this is the one colour to choose from until the caller
        // adds more.
        initialModule.AddStartColor(_GetConstantFromMinMaxGradient(pSystem.StartColor));
        emission.enabled = pSystem.Emits;
        // A rate between two constants becomes the higher one: 5 to 10 is copied, and later
        // written back, as a steady 10.
        emission.rate = Math.Max(pSystem.Rate.Min, pSystem.Rate.Max);
        // Only switches are set here. The shape's numbers are not read from the particles, so the
        // caller has to fill them in before applying.
        shape.allowOverride = shape.enabled = velocityOverLifetime.enabled = colorOverLifetime.enabled = false;
        sizeOverLifetime.enabled = false;
        // The start size lands in the module for size over life, and is written back as
        // SizeOverLife, not as the start size.
        sizeOverLifetime.size = new(pSystem.StartSize);
        rotationOverLifetime.enabled = false;
        rotationOverLifetime.z = new(pSystem.StartAngle);
    }

    /// <summary>
    /// Writes every setting below even where its module is off, so numbers left at their defaults
    /// replace those of the particles. The colours in initialModule are not written.
    /// </summary>
    public void ApplyToParticleSystem()
    {
        // Before Init there is nothing to write to, and the call does nothing.
        if (m_pSystem == null) return;
        var to = m_pSystem;
        to.Emits = emission.enabled;
        to.Rate = emission.rate;
        to.UsesShape = shape.enabled;
        to.ShapeArc = shape.arc;
        to.ShapeAngle = shape.angle;
        to.ShapeBox = shape.box;
        to.ShapeLength = shape.length;
        to.ShapeRadius = shape.radius;
        to.RandomDirection = shape.randomDirection ? 1 : 0;
        to.UsesVelocity = velocityOverLifetime.enabled;
        to.VelocityX = velocityOverLifetime.x.ToParticleMinMaxCurve();
        to.VelocityY = velocityOverLifetime.y.ToParticleMinMaxCurve();
        to.VelocityZ = velocityOverLifetime.z.ToParticleMinMaxCurve();
        to.UsesColorOverLife = colorOverLifetime.enabled;
        to.ColorOverLife = colorOverLifetime.color.ToParticleMinMaxGradient();
        to.UsesSizeOverLife = sizeOverLifetime.enabled;
        to.SizeOverLife = sizeOverLifetime.size.ToParticleMinMaxCurve();
        to.UsesSpin = rotationOverLifetime.enabled;
        // The module holds degrees, Spin gets radians: 180 becomes about 3.14.
        to.Spin = rotationOverLifetime.z.ToParticleMinMaxCurve_Radian();
    }

    /// <summary>
    /// The factor is 1 / 2^32, which maps the seed to 0 to 1; the highest seeds round to exactly 1.
    /// </summary>
    private static float Fraction(uint uSeed) => (float)(double)_URand(uSeed) * 2.3283064e-10f;
}

public class ZethParticleEmissionModule
{
    public bool enabled;
    public float rate;
}

/// <summary>
/// The speeds start as constants of 0, so IsConstant holds for them from the start.
/// </summary>
public class ZethParticleVelocityOverLifetimeModule
{
    public bool enabled;
    public ZethParticleMinMaxCurve x = new(0f), y = new(0f), z = new(0f);
}

public class ZethParticleColorOverLifetimeModule
{
    public bool enabled;
    /// <summary>
    /// Built from a colour, which marks it as constant, so that _InterpolateGradient reads the
    /// colours and not the empty ramps.
    /// </summary>
    public ZethParticleMinMaxGradient color = new(Color.White);
}

public class ZethParticleSizeOverLifetimeModule
{
    public bool enabled;
    public ZethParticleMinMaxCurve size = new(1f);
}

/// <summary>Degrees a second; only z reaches the particles, which are flat.</summary>
public class ZethParticleRotationOverLifetimeModule
{
    public bool enabled;
    public ZethParticleMinMaxCurve x = new(0f), y = new(0f), z = new(0f);
}
