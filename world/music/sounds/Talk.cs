using Troupe.World.Cast;

namespace Troupe.World.Music;

/// <summary>
/// Says a line in the idols' own babble: kana as written, and for every other character a syllable or two that are always
/// the same, so that one almost understands her. Of long lines only the beginning is heard.
/// </summary>
internal static class Talk
{
    /// <summary>After so many beats a line ends with its phrase.</summary>
    private const int Enough = 13;

    private const string Readings = "かいきょうこんさいしょうしんせいそらたいちょうてんとうなみにじねつのはなひかりほしまちみなむねもりやまゆめよるりんるいれいろくわか";

    /// <param name="text">With "|" where it may break.</param>
    /// <param name="loudness">In decibels below full scale.</param>
    public static float[] Say(Idol idol, string text, int seed, double loudness = Master.VoiceLoudness)
    {
        var any = new Noise(seed);
        // Beats a second, how far the pitch moves, and how strongly she speaks.
        var (pace, range, effort) = idol.Temper switch
        {
            Temper.Lively => (10, 1.15, 0.9),
            Temper.Sunny => (8.8, 1, 0.75),
            Temper.Mischievous => (9.2, 1.1, 0.75),
            Temper.Proud => (8, 0.85, 0.7),
            Temper.Cool => (8.4, 0.55, 0.6),
            Temper.Gentle => (7.2, 0.75, 0.55),
            Temper.Shy => (7.6, 0.75, 0.45),
            Temper.Calm => (7.2, 0.6, 0.5),
            _ => (6.3, 0.7, 0.45),
        };
        var throat = Throats.Of(idol);
        var syllables = new List<Syllable>();
        double time = 0;
        foreach (var phrase in Split(text))
        {
            var beats = phrase.Beats;
            int accent = 1 + any.Below(Math.Max(1, beats.Count - 1));
            for (int i = 0; i < beats.Count; i++)
            {
                bool isLast = i == beats.Count - 1;
                double length = (1 + 0.12 * any.Next()) / pace * (isLast ? 1.7 : beats[i].Onset == Onset.Stop ? 0.8 : 1);
                // A step up after the first beat, down after the accent, and slowly down all along.
                double pitch = (i == 0 ? 0 : i <= accent ? 3.4 : 0.4) - 2.2 * i / beats.Count + any.Next() * 0.5;
                if (isLast) pitch += phrase.End switch { '？' => 6, '！' => 2, '♪' => 4, _ => -1.2 };
                syllables.Add(new(time, time + length, throat.Pitch + pitch * range, beats[i], effort * (phrase.End == '！' ? 1.1 : 1)));
                time += length;
            }
            if (syllables.Count >= Enough) break;
            time += phrase.End switch { '、' => 0.1, '…' => 0.26, '\0' => 0.03, _ => 0.2 };
        }
        return Record(throat.Say(syllables, sings: false, seed), Utterance.Lead + time + 0.12, loudness);
    }

    /// <summary>A voice close to the microphone.</summary>
    private static float[] Record(Voice voice, double seconds, double loudness)
    {
        float[] sound = new float[(int)(seconds * Mixer.Rate)];
        float[] unheard = new float[Mixer.Block];
        for (int at = 0; at < sound.Length; at += Mixer.Block)
        {
            int count = Math.Min(Mixer.Block, sound.Length - at);
            if (!voice.Add(sound.AsSpan(at, count), unheard.AsSpan(0, count))) break;
        }
        return Master.Level(sound, loudness);
    }

    private sealed record Phrase(List<Mora> Beats, char End);

    private static IEnumerable<Phrase> Split(string text)
    {
        var beats = new List<Mora>();
        foreach (char letter in text)
        {
            if ("、。！？…♪".Contains(letter))
            {
                if (beats.Count > 0) yield return new(beats, letter);
                beats = [];
            }
            else if (letter is '|' && beats.Count > 7)
            {
                yield return new(beats, '\0');
                beats = [];
            }
            else if (letter is >= 'ぁ' and <= 'ー') Join(beats, letter);
            else if (char.IsLetterOrDigit(letter)) beats.AddRange(Guess(letter));
        }
        if (beats.Count > 0) yield return new(beats, '\0');
    }

    /// <summary>Small letters change the beat before them, so the text so far is needed.</summary>
    private static void Join(List<Mora> beats, char letter)
    {
        bool joins = "ゃゅょぁぃぅぇぉャュョァィゥェォー".Contains(letter) && beats.Count > 0;
        if (!joins) beats.AddRange(Mora.Of(letter.ToString()));
        else if (letter == 'ー') beats.Add(new(Onset.None, beats[^1].Vowel));
        else beats[^1] = beats[^1] with { Vowel = Mora.Of("か" + letter)[0].Vowel, Soft = "ゃゅょャュョ".Contains(letter) };
    }

    private static List<Mora> Guess(char letter)
    {
        var any = new Noise(letter);
        int start = any.Below(Readings.Length - 2);
        while ("ょゅゃん".Contains(Readings[start])) start--;
        return Mora.Of(Readings.Substring(start, 2));
    }
}
