namespace Troupe.World.Music;

/// <summary>One player on the stage: what she plays, and how loud, where and how far away she stands.</summary>
/// <param name="level">Decibels beside the leading voice; <see cref="Mixer"/> listens to each track alone to reach it.</param>
internal sealed class Track(string name, double level, double pan = 0, double room = 0.15)
{
    private readonly List<(int Start, Func<Voice> Make)> cues = [];

    public string Name => name;
    public double Level => level;

    /// <summary>From -1, left, to 1.</summary>
    public double Pan => pan;

    /// <summary>How much of it goes into the room.</summary>
    public double Room => room;
    public IEffect[] Effects { get; init; } = [];

    /// <summary>How far it steps back with each kick, from 0 to 1.</summary>
    public double Duck { get; init; }

    public void Add(double time, Func<Voice> make) => cues.Add(((int)Math.Round(time * Mixer.Rate), make));

    public void Add(double time, IInstrument instrument, Tone tone) => Add(time, () => instrument.Play(tone));

    /// <summary>What is played, by time.</summary>
    public List<(int Start, Func<Voice> Make)> InOrder() => [.. cues.OrderBy(x => x.Start)];
}
