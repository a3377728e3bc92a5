using System.Text.RegularExpressions;

namespace Troupe.World.Music;

/// <summary>A note of a tune as a person wrote it, in steps from the beginning of its line's first bar.</summary>
/// <param name="Degree">Degrees above the tonic, from 0.</param>
/// <param name="Shift">Half tones by which it leaves the scale.</param>
internal readonly partial record struct TuneNote(int Step, int Length, int Degree, int Shift)
{
    /// <summary>
    /// Reads "5 6 | 3'~~ 2' 1'~~~ | .~ 7b 6*": a note lasts an eighth, each "~" makes it an eighth longer and "-" a
    /// sixteenth, "*" leaves it a sixteenth. "." rests. What doesn't fill a bar before the first "|" leads into it.
    /// </summary>
    /// <param name="bar">Steps of a bar.</param>
    public static TuneNote[] Read(string tune, int bar)
    {
        var notes = new List<TuneNote>();
        int step = 0, upbeat = 0;
        foreach (string sign in tune.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (sign == "|")
            {
                if (upbeat == 0 && step < bar) upbeat = step;
                if ((step - upbeat) % bar != 0) throw new FormatException($"a bar of '{tune}' has {(step - upbeat) % bar} sixteenths");
                continue;
            }
            var parts = Sign().Match(sign);
            if (!parts.Success) throw new FormatException($"'{sign}' in '{tune}' is no note");
            string name = parts.Groups["name"].Value, length = parts.Groups["length"].Value;
            int steps = 2 + 2 * length.Count('~') + length.Count('-') - length.Count('*');
            if (name != ".")
                notes.Add(new(step, steps, name[0] - '1' + 7 * (name.Count('\'') - name.Count(',')), name.Count('#') - name.Count('b')));
            step += steps;
        }
        return [.. notes.Select(x => x with { Step = x.Step - upbeat })];
    }

    [GeneratedRegex(@"^(?<name>\.|[1-7][#b',]*)(?<length>~*-?|\*)$")]
    private static partial Regex Sign();
}
