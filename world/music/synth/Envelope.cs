namespace Troupe.World.Music;

/// <summary>How a tone swells and fades, in seconds; <see cref="Sustain"/> is the part of its strength that is held.</summary>
internal readonly record struct Envelope(double Attack, double Decay, double Sustain, double Release)
{
    /// <summary>Below this nobody hears it any more.</summary>
    public const double Silence = 0.0005;

    /// <summary>The strength at a time after the beginning, for a tone that is let go after <paramref name="held"/> seconds.</summary>
    public double At(double time, double held)
    {
        if (time < 0) return 0;
        double level = Held(Math.Min(time, held));
        return time <= held ? level : level * Math.Exp(-(time - held) / Release * 5);
    }

    private double Held(double time) =>
        time < Attack ? time / Attack : Sustain + (1 - Sustain) * Math.Exp(-(time - Attack) / Decay * 3);
}
