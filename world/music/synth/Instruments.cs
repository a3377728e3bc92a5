/*
 * Ready settings for the instruments and drum kits that songs share, each built once when the
 * class is first used. A tone goes to Play, and for a Bell that makes a new voice with its own
 * phases and level, so one instance can sound many tones at once. The kits differ in that they
 * keep their rendered hits. Changing a number here changes every song that uses the instrument.
 */
namespace Troupe.World.Music;

/// <summary>The instruments of the house.</summary>
internal static class Instruments
{
    // ---- low ----
    public static readonly IInstrument FingerBass = new Synth(Wave.Saw, new(0.004, 0.5, 0.55, 0.09))
    { Cutoff = 420, Sweep = 1.8, SweepTime = 0.12, Sub = 0.7 };
    /// <summary>
    /// The four numbers in brackets are attack, decay, sustain and release. Here a tone is full
    /// after 4 milliseconds, sinks to about 0.62 by 0.6 seconds and, once let go, is below 1
    /// percent after another 0.08.
    /// </summary>
    public static readonly IInstrument RoundBass = new Synth(Wave.Reed, new(0.004, 0.6, 0.6, 0.08)) { Cutoff = 1500, Sub = 0.4 };
    public static readonly IInstrument PickBass = new Synth(Wave.Saw, new(0.003, 0.7, 0.6, 0.06))
    { Cutoff = 700, Sweep = 2.4, SweepTime = 0.06, Sub = 0.5, Unison = 2, Detune = 6, Width = 0 };
    public static readonly IInstrument ClubBass = new Synth(Wave.Square, new(0.003, 0.25, 0.5, 0.05))
    { Cutoff = 520, Sweep = 2.2, SweepTime = 0.1, Ring = 0.8, Sub = 0.6 };
    public static readonly IInstrument UprightBass = new Synth(Wave.Saw, new(0.004, 0.9, 0.35, 0.1))
    { Cutoff = 1100, Sweep = 1.4, SweepTime = 0.1, Sub = 0.35, Scoop = -0.25 };

    // ---- keys and strings that are struck or plucked ----
    public static readonly IInstrument Piano = new Bell(1, 1.5, 3.2) { Hit = 0.25, Glow = 0.2, Release = 0.25, Overtone = 4 };
    /// <summary>
    /// Ringing holds for pitch 64 and halves every 24 steps up: 3.4 seconds there, 1.7 at pitch 88.
    /// The tremolo moves each side between 0.82 and 1.18, one rising as the other falls.
    /// </summary>
    public static readonly IInstrument TinePiano = new Bell(1, 0.9, 3.4)
    { Hit = 0.5, Glow = 0.35, Overtone = 7, Release = 0.3, Tremolo = 0.18 };
    /// <summary>
    /// Just short of 4, so at 440 Hz the shaking sine lies 4.4 Hz below the fourth harmonic and the
    /// overtones drift a little. The long release lets tones ring into the next ones.
    /// </summary>
    public static readonly IInstrument MusicBox = new Bell(3.99, 0.9, 2.2) { Hit = 0.06, Glow = 0.05, Overtone = 5.4, Release = 1.2 };
    /// <summary>
    /// 2.76 is far from a whole number, so the overtones miss the harmonics and the hit sounds like
    /// metal.
    /// </summary>
    public static readonly IInstrument Glockenspiel = new Bell(2.76, 1.1, 1.6) { Hit = 0.08, Glow = 0.05, Overtone = 5.4, Release = 0.9 };
    /// <summary>
    /// Exactly 4 keeps the overtones on whole multiples of the tone. Overtone stays 0, so Bell
    /// leaves out its second tone.
    /// </summary>
    public static readonly IInstrument Vibraphone = new Bell(4, 0.7, 3.5) { Hit = 0.07, Glow = 0.04, Release = 0.6, Tremolo = 0.3 };
    /// <summary>
    /// The brightness of the hit is nearly gone after 0.03 seconds and only 2 percent of it stays,
    /// which leaves almost a pure sine.
    /// </summary>
    public static readonly IInstrument Marimba = new Bell(3.9, 1.2, 0.7) { Hit = 0.03, Glow = 0.02, Release = 0.5 };
    public static readonly IInstrument Guitar = new PluckedString(2.4, 0.7) { Body = 210, Release = 0.1 };
    public static readonly IInstrument MutedGuitar = new PluckedString(0.35, 0.55) { Body = 240, Release = 0.05 };
    public static readonly IInstrument Harp = new PluckedString(3, 0.45) { Place = 0.35, Release = 0.5 };
    public static readonly IInstrument Lute = new PluckedString(0.9, 0.95) { Place = 0.08, Body = 480, Release = 0.15 };

    // ---- what is held ----
    public static readonly IInstrument Strings = new Synth(Wave.Saw, new(0.14, 1, 0.9, 0.35))
    { Unison = 4, Detune = 16, Cutoff = 2600, Vibrato = 8 };
    /// <summary>
    /// For faster notes than Strings: after 0.03 seconds this is at full strength, where Strings
    /// with its attack of 0.14 has reached only about a fifth.
    /// </summary>
    public static readonly IInstrument QuickStrings = new Synth(Wave.Saw, new(0.03, 0.4, 0.7, 0.2))
    { Unison = 4, Detune = 14, Cutoff = 3200, Vibrato = 8 };
    /// <summary>
    /// Swells for a quarter of a second, so a note of 0.1 seconds gets no further than 0.4 of its
    /// strength.
    /// </summary>
    public static readonly IInstrument WarmPad = new Synth(Wave.Saw, new(0.25, 1, 0.9, 0.6)) { Unison = 4, Detune = 18, Cutoff = 1300 };
    public static readonly IInstrument AirPad = new Synth(Wave.Triangle, new(0.3, 1, 0.9, 0.8)) { Unison = 3, Detune = 12, Cutoff = 3600 };
    /// <summary>
    /// A sustain of 0.95 holds the tone almost level until it is let go, and the short release then
    /// ends it quickly.
    /// </summary>
    public static readonly IInstrument Organ = new Synth(Wave.Organ, new(0.006, 1, 0.95, 0.05)) { Unison = 2, Detune = 8, Cutoff = 5000 };
    public static readonly IInstrument Brass = new Synth(Wave.Saw, new(0.035, 0.5, 0.8, 0.1))
    { Unison = 3, Detune = 10, Cutoff = 1500, Sweep = 1.2, SweepTime = 0.5, Scoop = -0.4 };
    public static readonly IInstrument Wide = new Synth(Wave.Saw, new(0.006, 0.5, 0.75, 0.16))
    { Unison = 6, Detune = 26, Width = 0.9, Cutoff = 6500 };
    public static readonly IInstrument Power = new Synth(Wave.Saw, new(0.004, 1.4, 0.8, 0.05))
    { Unison = 2, Detune = 9, Cutoff = 3800, Width = 0 };

    // ---- what carries a tune ----
    public static readonly IInstrument Flute = new Synth(Wave.Pipe, new(0.045, 0.4, 0.85, 0.1))
    { Cutoff = 5200, Breath = 0.12, Vibrato = 22, Scoop = -0.3 };
    public static readonly IInstrument Whistle = new Synth(Wave.Pipe, new(0.03, 0.3, 0.85, 0.08))
    { Cutoff = 6500, Breath = 0.13, Vibrato = 26, Scoop = -1.2 };
    public static readonly IInstrument Clarinet = new Synth(Wave.Reed, new(0.035, 0.4, 0.85, 0.08))
    { Cutoff = 2600, Breath = 0.05, Vibrato = 14, Scoop = -0.5 };
    public static readonly IInstrument Violin = new Synth(Wave.Saw, new(0.06, 0.5, 0.9, 0.14))
    { Unison = 2, Detune = 5, Width = 0.3, Cutoff = 2900, Vibrato = 24, Scoop = -0.5 };
    public static readonly IInstrument Trumpet = new Synth(Wave.Saw, new(0.025, 0.4, 0.85, 0.07))
    { Cutoff = 2100, Sweep = 0.8, SweepTime = 0.3, Vibrato = 14, Scoop = -0.5 };
    public static readonly IInstrument SawLead = new Synth(Wave.Saw, new(0.005, 0.5, 0.8, 0.12))
    { Unison = 3, Detune = 14, Width = 0.5, Cutoff = 5200, Vibrato = 14, Scoop = -0.3 };
    public static readonly IInstrument PulseLead = new Synth(Wave.Pulse, new(0.004, 0.4, 0.75, 0.1))
    { Unison = 2, Detune = 8, Width = 0.4, Cutoff = 5600, Vibrato = 14 };
    public static readonly IInstrument GuitarLead = new Synth(Wave.Saw, new(0.006, 1.4, 0.85, 0.1))
    { Cutoff = 3000, Vibrato = 26, Scoop = -1 };
    /// <summary>
    /// The low sustain makes the pluck: about 0.18 seconds in, the level is down to 0.16, and a
    /// longer note goes on quietly near 0.12.
    /// </summary>
    public static readonly IInstrument PulsePluck = new Synth(Wave.Pulse, new(0.003, 0.18, 0.12, 0.12))
    { Unison = 2, Detune = 10, Cutoff = 3200, Sweep = 1.6, SweepTime = 0.12 };
    public static readonly IInstrument SawPluck = new Synth(Wave.Saw, new(0.003, 0.16, 0.1, 0.14))
    { Unison = 3, Detune = 14, Cutoff = 1800, Sweep = 2.2, SweepTime = 0.14 };

    /// <summary>
    /// Weight and Electric reach only kick and snare, so the other drums follow the same recipe in
    /// all four. The kick rings 0.224 seconds in SoftKit and 0.36 in RockKit; in ClubKit it starts
    /// at 236 Hz and falls to 46.
    /// </summary>
    public static readonly DrumKit PopKit = new(0.5), RockKit = new(1), SoftKit = new(0.15), ClubKit = new(0.8, Electric: true);
}
