using System.Text.RegularExpressions;

namespace Troupe.World.Music;

/// <summary>
/// A line of lyrics, readings included: "&lt;朝,あさ&gt;が来る" is written 朝が来る and sung as its reading says. Behind "=" it may
/// bring its tune, a degree of the scale for each syllable.
/// </summary>
internal sealed partial class SungLine
{
    public SungLine(string line)
    {
        string[] parts = line.Split('=', StringSplitOptions.TrimEntries);
        Text = parts[0];
        var words = Reading().Replace(Topic().Replace(Text, "わ"), "$1").Split(' ').Select(BeatsOf).ToList();
        Beats = [.. words.SelectMany(x => x)];
        int sum = 0;
        FirstHalf = words.Select(x => sum += x.Count).MinBy(x => Math.Abs(2 * x - Beats.Count - 1));
        // Who speaks without a pause is parted in the middle.
        if (FirstHalf == Beats.Count || FirstHalf > 8 || Beats.Count - FirstHalf > 8) FirstHalf = (Beats.Count + 1) / 2;
        Tune = parts.Length > 1 ? [.. parts[1].Split(' ').Select(DegreeOf)] : [];
        if (Tune.Length > 0 && Tune.Length != Beats.Count)
            throw new FormatException($"'{Text}' has {Beats.Count} syllables, its tune {Tune.Length} notes");
    }

    public string Text { get; }

    /// <summary>What is sung, beat by beat. The stop of a doubled consonant has no note of its own.</summary>
    public List<Mora> Beats { get; }

    /// <summary>How many of them belong to the first bar.</summary>
    public int FirstHalf { get; }

    /// <summary>Degrees above the tonic, from 0; empty when the tune is still to be found.</summary>
    public int[] Tune { get; }

    private static List<Mora> BeatsOf(string kana) => [.. Mora.Of(kana).Where(x => x.Onset != Onset.Stop)];

    /// <summary>"1" is the tonic, "1'" that of the next octave, "7," the note below.</summary>
    private static int DegreeOf(string name) => name[0] - '1' + 7 * (name.Count(x => x == '\'') - name.Count(x => x == ','));

    [GeneratedRegex("<[^,>]*,([^>]*)>")]
    private static partial Regex Reading();

    /// <summary>The "wa" that marks what a sentence is about is written as "ha".</summary>
    [GeneratedRegex("(?<=>|に|で|の)は(?= |<|$)|(?<=[^ ])は(?= )")]
    private static partial Regex Topic();
}
