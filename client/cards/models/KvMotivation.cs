namespace Troupe.Client;

/// <summary>An idol's motivation in percent. Work may raise it beyond full.</summary>
public class KvMotivation
{
    public const int c_MAX_VALUE = 100;

    /// <summary>Shared: not to be changed.</summary>
    public static readonly KvMotivation c_MAX = new(c_MAX_VALUE), c_ZERO = new(0);

    [Set] private int mbrMotivation;

    public KvMotivation(int sMotivation) => Set(sMotivation);

    /// <param name="fMotivation">1 is full.</param>
    public KvMotivation(float fMotivation) => SetClamped01(fMotivation);

    public static float ConvertToClamped01(int sMotivation) => MathF.Min((float)sMotivation / c_MAX_VALUE, 1);

    public void Set(int sNewMotivation) => mbrMotivation = Math.Max(sNewMotivation, 0);

    public void SetClamped01(float fNewMotivation) => mbrMotivation = (int)(MathF.Max(fNewMotivation, 0) * c_MAX_VALUE);

    public int Get(bool bClamp) => bClamp ? Math.Min(mbrMotivation, c_MAX_VALUE) : mbrMotivation;

    public float GetClamped01() => ConvertToClamped01(mbrMotivation);

    /// <summary>Has no bound at either end.</summary>
    public void Add(int sUppedValue) => mbrMotivation += sUppedValue;

    public bool IsMax() => mbrMotivation >= c_MAX_VALUE;
}
