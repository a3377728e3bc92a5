using System.Text.RegularExpressions;

namespace Troupe.World.Music;

/// <summary>
/// A line of lyrics, readings included: "&lt;朝,あさ&gt;が来る" is written 朝が来る and sung as its reading says. Behind "=" it may
/// bring its tune, a note for each syllable; without words an instrument plays it.
/// </summary>
internal sealed partial class SungLine
{
    /// <param name="bar">Steps of a bar.</param>
    public SungLine(string line, int bar)
    {
        string[] parts = line.Split('=', StringSplitOptions.TrimEntries);
        Text = parts[0];
        var words = Reading().Replace(Aim().Replace(Topic().Replace(Text, "わ"), "え"), "$1").Split(' ').Select(BeatsOf).ToList();
        Beats = [.. words.SelectMany(x => x)];
        int sum = 0;
        FirstHalf = words.Select(x => sum += x.Count).MinBy(x => Math.Abs(2 * x - Beats.Count - 1));
        // Who speaks without a pause is parted in the middle.
        if (FirstHalf == Beats.Count || FirstHalf > 8 || Beats.Count - FirstHalf > 8) FirstHalf = (Beats.Count + 1) / 2;
        Tune = parts.Length > 1 ? TuneNote.Read(parts[1], bar) : [];
        if (Tune.Length > 0 && !IsPlayed && Tune.Length != Beats.Count)
            throw new FormatException($"'{Text}' has {Beats.Count} syllables, its tune {Tune.Length} notes");
    }

    public string Text { get; }

    /// <summary>What is sung, beat by beat. The stop of a doubled consonant has no note of its own.</summary>
    public List<Mora> Beats { get; }

    /// <summary>How many of them belong to the first bar.</summary>
    public int FirstHalf { get; }

    public bool IsPlayed => Text.Length == 0;

    /// <summary>Empty when the tune is still to be found.</summary>
    public TuneNote[] Tune { get; }

    private static List<Mora> BeatsOf(string kana) => [.. Mora.Of(kana).Where(x => x.Onset != Onset.Stop)];

    [GeneratedRegex("<[^,>]*,([^>]*)>")]
    private static partial Regex Reading();

    /// <summary>The "wa" that marks what a sentence is about is written as "ha".</summary>
    [GeneratedRegex("(?<=[^ ])は(?= |<|$)")]
    private static partial Regex Topic();

    /// <summary>The "e" that says where to is written as "he".</summary>
    [GeneratedRegex("(?<=[^ ])へ(?= |<|$)")]
    private static partial Regex Aim();
}
