namespace Troupe.World.Music;

/// <summary>A filter that may be turned while it sounds.</summary>
internal struct Filter
{
    private float g, k, a, first, second;

    /// <param name="width">Small values ring; 1.4 is without a peak.</param>
    public void Tune(double hertz, double width = 1.4)
    {
        g = (float)Math.Tan(Math.PI * Math.Clamp(hertz, 10, Mixer.Rate * 0.45) / Mixer.Rate);
        k = (float)width;
        a = 1 / (1 + g * (g + k));
    }

    /// <summary>What lies below the tuned pitch.</summary>
    public float Low(float input)
    {
        Step(input, out _, out float low);
        return low;
    }

    /// <summary>What lies above it.</summary>
    public float High(float input)
    {
        Step(input, out float band, out float low);
        return input - k * band - low;
    }

    /// <summary>What lies around it, as loud at its middle whatever the width.</summary>
    public float Band(float input)
    {
        Step(input, out float band, out _);
        return band * k;
    }

    private void Step(float input, out float band, out float low)
    {
        float rest = input - second;
        band = a * (first + g * rest);
        low = second + g * band;
        first = 2 * band - first;
        second = 2 * low - second;
    }
}
