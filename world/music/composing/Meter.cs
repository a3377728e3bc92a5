namespace Troupe.World.Music;

/// <summary>Turns steps, sixteenths of a whole note from the beginning, into moments.</summary>
/// <param name="Swing">How far the second half of a beat comes late: 0 even, 1/3 a full swing.</param>
internal sealed record Meter(double Tempo, int Beats = 4, double Swing = 0)
{
    public const int TicksOfABeat = 48;

    /// <summary>Steps of a bar.</summary>
    public int Bar => Beats * 4;

    public double SecondsOfABeat => 60 / Tempo;

    /// <summary>What a pattern of one or more bars says for a bar.</summary>
    public string BarOf(string pattern, int bar) => pattern.Length % Bar == 0
        ? pattern.Substring(bar % (pattern.Length / Bar) * Bar, Bar)
        : throw new FormatException($"the pattern '{pattern}' does not fill bars of {Bar} steps");

    public double SecondsAt(double step) => BeatsAt(step) * SecondsOfABeat;

    public int TickAt(double step) => (int)Math.Round(BeatsAt(step) * TicksOfABeat);

    private double BeatsAt(double step)
    {
        double beat = Math.Floor(step / 4), part = step / 4 - beat, middle = 0.5 + Swing / 2;
        return beat + (part < 0.5 ? part * 2 * middle : middle + (part - 0.5) * 2 * (1 - middle));
    }
}
