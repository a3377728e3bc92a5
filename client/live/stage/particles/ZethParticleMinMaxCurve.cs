/*
 * Holds one or two constants, or one or two curves with a common multiplier, and converts them
 * from and to a CurveRange. The constructors with arguments pass through SetConstant, SetCurve or
 * FromParticleMinMaxCurve, and these set the mode together with the values. There are two ways to
 * ask what it holds: IsConstant compares the constants, while Convert goes by eMode. Writing the
 * public fields directly can therefore make the two disagree.
 */
namespace Troupe.Client;

/// <summary>A <see cref="CurveRange"/> as a record that data files can hold. Curves are shared with whoever gave them.</summary>
public class ZethParticleMinMaxCurve
{
    public enum eMODE { SINGLE_CONSTANT, SINGLE_CURVE, TWO_CONSTANTS, TWO_CURVES }

    /// <summary>The wrong way round while it holds curves.</summary>
    public float constantMax = float.MinValue, constantMin = float.MaxValue;
    public Curve curveMax = new(), curveMin = new();
    public float curveScalar = 1;
    public eMODE eMode;

    public ZethParticleMinMaxCurve() { }

    public ZethParticleMinMaxCurve(float fConstant) => SetConstant(fConstant);

    public ZethParticleMinMaxCurve(float fMin, float fMax) => SetConstant(fMin, fMax);

    public ZethParticleMinMaxCurve(float fScalar, Curve pCurve) => SetCurve(fScalar, pCurve);

    public ZethParticleMinMaxCurve(float fScalar, Curve pMin, Curve pMax) => SetCurve(fScalar, pMin, pMax);

    public ZethParticleMinMaxCurve(CurveRange range) => FromParticleMinMaxCurve(range);

    /// <summary>
    /// Tells by the order of the constants, not by eMode. Equal ones count as constant.
    /// </summary>
    public bool IsConstant() => constantMax >= constantMin;

    public float GetConstantMin() => constantMin;

    public float GetConstantMax() => constantMax;

    public Curve GetCurveMin() => curveMin;

    public Curve GetCurveMax() => curveMax;

    public float GetCurveScalar() => curveScalar;

    public void SetConstant(float fConstant)
    {
        constantMin = fConstant;
        constantMax = fConstant;
        eMode = eMODE.SINGLE_CONSTANT;
    }

    /// <summary>
    /// fMin must not be above fMax: with 5 and 2, IsConstant would say that it holds curves.
    /// </summary>
    public void SetConstant(float fMin, float fMax)
    {
        constantMin = fMin;
        constantMax = fMax;
        eMode = eMODE.TWO_CONSTANTS;
    }

    public void SetCurve(float fScalar, Curve pCurve)
    {
        // Both ends get the same curve, so a reader that blends between them gets that curve for
        // any seed. The mode has to be set after this call, which leaves TWO_CURVES.
        SetCurve(fScalar, pCurve, pCurve);
        eMode = eMODE.SINGLE_CURVE;
    }

    public void SetCurve(float fScalar, Curve pMin, Curve pMax)
    {
        curveScalar = fScalar;
        curveMin = pMin;
        curveMax = pMax;
        // Puts the constants the wrong way round, which is what makes IsConstant false.
        constantMin = float.MaxValue;
        constantMax = float.MinValue;
        eMode = eMODE.TWO_CURVES;
    }

    public void FromParticleMinMaxCurve(CurveRange range)
    {
        // A range with a single curve or constant is read from its Min side.
        switch (range.Mode)
        {
            case RangeMode.Curve: SetCurve(range.Multiplier, range.MinCurve!); break;
            case RangeMode.TwoCurves: SetCurve(range.Multiplier, range.MinCurve!, range.MaxCurve!); break;
            case RangeMode.TwoConstants: SetConstant(range.Min, range.Max); break;
            default: SetConstant(range.Min); break;
        }
    }

    public CurveRange ToParticleMinMaxCurve() => Convert(static value => value);

    /// <summary>For one that holds degrees.</summary>
    public CurveRange ToParticleMinMaxCurve_Radian() => Convert(static degrees => degrees / 180 * MathF.PI);

    /// <summary>
    /// With curves the unit is applied to the multiplier, so the shared curves stay untouched: 90
    /// degrees times a curve becomes about 1.571 times the same curve. This holds only for units
    /// that are a plain factor, without an offset. Constants are converted directly and ignore
    /// curveScalar.
    /// </summary>
    private CurveRange Convert(Func<float, float> pUnit) => eMode switch
    {
        eMODE.SINGLE_CURVE => new CurveRange(pUnit(curveScalar), curveMin),
        eMODE.TWO_CURVES => new CurveRange(pUnit(curveScalar), curveMin, curveMax),
        eMODE.TWO_CONSTANTS => new CurveRange(pUnit(constantMin), pUnit(constantMax)),
        _ => pUnit(constantMin),
    };
}
