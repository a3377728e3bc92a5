namespace Troupe.World.Music;

/// <summary>Lets through what is low. It does less for each sample than <see cref="Filter"/>, which counts in every voice.</summary>
internal struct LowPass
{
    private float b, a1, a2, first, second;

    /// <param name="ring">Small values ring; 1.4 is without a peak.</param>
    public void Tune(double hertz, double ring)
    {
        var (sine, cosine) = Math.SinCos(Math.Tau * Math.Clamp(hertz, 10, Mixer.Rate * 0.45) / Mixer.Rate);
        double width = sine * ring / 2, scale = 1 / (1 + width);
        b = (float)((1 - cosine) / 2 * scale);
        a1 = (float)(-2 * cosine * scale);
        a2 = (float)((1 - width) * scale);
    }

    /// <summary>Takes the settings of another one.</summary>
    public void TuneLike(in LowPass other)
    {
        b = other.b;
        a1 = other.a1;
        a2 = other.a2;
    }

    public float Next(float input)
    {
        float part = b * input, output = part + first;
        first = 2 * part - a1 * output + second;
        second = part - a2 * output;
        return output;
    }
}
