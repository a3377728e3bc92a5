using System.Globalization;
using System.Reflection;

namespace Troupe.World.Music;

/// <summary>
/// A sound effect from its score: "marimba G5 C6 gap .05; wind 800>4000 for .3 vol -6". Layers sound together. A layer is
/// an instrument with notes, a drum, or a sweep (wind, sine, saw, square, triangle) between two pitches in hertz; cheer and
/// clapping take a number of people. After that come pairs of a word and a number: at (seconds), for (seconds), gap
/// (seconds between notes), vol (decibels), side (-1 to 1), peak (of a sweep, 0 to 1). "room" belongs to the whole, and so
/// does "loop": with a number of seconds it begins again on time, without one its end melts into its beginning.
/// </summary>
internal sealed class Effect
{
    /// <summary>The instruments by their names.</summary>
    internal static readonly Dictionary<string, IInstrument> Players = new(
        from field in typeof(Instruments).GetFields(BindingFlags.Public | BindingFlags.Static)
        where field.FieldType == typeof(IInstrument)
        select KeyValuePair.Create(field.Name, (IInstrument)field.GetValue(null)!), StringComparer.OrdinalIgnoreCase);

    private readonly List<(double Time, Func<Voice> Make)> voices = [];
    private readonly string score;
    private double end, room = 0.12, period;
    private bool loops;

    private Effect(string score, int lift)
    {
        this.score = score;
        foreach (string layer in score.Split(';', StringSplitOptions.TrimEntries)) AddLayer(layer.Split(' '), lift);
    }

    /// <param name="lift">Half tones by which all notes are raised.</param>
    /// <param name="loudness">Of its loudest moment, in decibels.</param>
    public static Recording Play(string score, int lift, double loudness) => new Effect(score, lift).Play(loudness);

    private Recording Play(double loudness)
    {
        var track = new Track("", 0, 0, room);
        foreach (var (time, make) in voices) track.Add(time, make);
        double ringing = loops && period == 0 ? 0 : room > 0.2 ? 1.6 : 0.9;
        var sound = new Mixer([track]) { RoomSeconds = 0.5 + room * 3, IsBalanced = false }.Play(end + ringing);
        return Master.Place(period > 0 ? Fold(sound) : loops ? Melt(sound) : Trim(sound), loudness);
    }

    /// <summary>Ends where nobody hears it any more.</summary>
    private static Recording Trim(Recording sound)
    {
        float peak = Math.Max(sound.Left.Max(Math.Abs), sound.Right.Max(Math.Abs)), silence = peak * 0.004f;
        int last = sound.Length - 1;
        while (last > 480 && Math.Abs(sound.Left[last]) < silence && Math.Abs(sound.Right[last]) < silence) last--;
        return sound.Part(0, (last + 1) / (double)Mixer.Rate).Fade(0, 0.02);
    }

    /// <summary>What rings on after the period sounds at its beginning.</summary>
    private Recording Fold(Recording sound)
    {
        var loop = new Recording((int)Math.Round(period * Mixer.Rate));
        for (int i = 0; i < sound.Length; i++)
        {
            loop.Left[i % loop.Length] += sound.Left[i];
            loop.Right[i % loop.Length] += sound.Right[i];
        }
        return loop;
    }

    /// <summary>Its last third fades into its beginning, which is cut off in front.</summary>
    private static Recording Melt(Recording sound)
    {
        int cross = sound.Length / 3, length = sound.Length - cross;
        var loop = new Recording(length);
        for (int i = 0; i < length; i++)
        {
            double part = i < length - cross ? 0 : (i - (length - cross)) / (double)cross;
            float stay = (float)Math.Cos(part * Math.PI / 2), come = (float)Math.Sin(part * Math.PI / 2);
            int from = i + cross, to = i - (length - cross);
            loop.Left[i] = sound.Left[from] * stay + (to >= 0 ? sound.Left[to] * come : 0);
            loop.Right[i] = sound.Right[from] * stay + (to >= 0 ? sound.Right[to] * come : 0);
        }
        return loop;
    }

    // ---- reading -------------------------------------------------------------------------------------------

    private void AddLayer(string[] words, int lift)
    {
        switch (words)
        {
            case ["loop"]: loops = true; return;
            case ["loop", var seconds]: loops = true; period = Number(seconds); return;
            case ["room", var amount]: room = Number(amount); return;
        }
        var notes = new List<string>();
        double at = 0, length = 0, gap = 0, volume = 0, side = 0, peak = 0.3;
        for (int i = 1; i < words.Length; i++)
            switch (words[i])
            {
                case "at": at = Number(words[++i]); break;
                case "for": length = Number(words[++i]); break;
                case "gap": gap = Number(words[++i]); break;
                case "vol": volume = Number(words[++i]); break;
                case "side": side = Number(words[++i]); break;
                case "peak": peak = Number(words[++i]); break;
                default: notes.Add(words[i]); break;
            }
        double gain = Math.Pow(10, volume / 20);
        int seed = voices.Count * 7 + score.Length;
        string kind = words[0];
        if (Players.TryGetValue(kind, out var player))
            for (int i = 0; i < notes.Count; i++)
            {
                if (notes[i] == ".") continue;
                var tone = new Tone(PitchOf(notes[i]) + lift, length > 0 ? length : 0.18, 0.85, seed + i);
                Add(at + i * gap, tone.Seconds, () => player.Play(tone));
            }
        else if (Enum.TryParse<Drum>(kind, true, out var drum))
            for (int i = 0, count = notes.Count > 0 ? int.Parse(notes[0]) : 1; i < count; i++)
                Add(at + i * gap, 0.1, () => Instruments.PopKit.Play(new((int)drum, 1, 0.9)));
        else if (kind == "cheer")
            foreach (var (time, make) in Crowd.Cheer(length, int.Parse(notes[0]), seed)) Add(at + time, 0.1, make);
        else if (kind == "clapping")
            foreach (var (time, make) in Crowd.Clap(length, int.Parse(notes[0]), seed)) Add(at + time, 0.1, make);
        else
        {
            var wave = kind switch
            {
                "wind" => null,
                "sine" => Wave.Sine,
                "saw" => Wave.Saw,
                "square" => Wave.Square,
                "triangle" => Wave.Triangle,
                _ => throw new FormatException($"'{kind}' in '{score}' is no instrument, drum or sweep"),
            };
            string[] ends = notes[0].Split('>');
            double bend = Math.Pow(2, lift / 12.0), from = Number(ends[0]) * bend, to = Number(ends[^1]) * bend;
            Add(at, length, () => new Sweep(wave, from, to, length, peak, 1, seed));
        }

        void Add(double time, double seconds, Func<Voice> make)
        {
            voices.Add((time, () => new Placed(make(), side, gain)));
            end = Math.Max(end, time + seconds);
        }
    }

    private static double Number(string word) => double.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>"C4" is the middle of the piano.</summary>
    private static int PitchOf(string name) => Chord.NoteOf(name, out int length) + 12 * (int.Parse(name[length..]) + 1);
}
