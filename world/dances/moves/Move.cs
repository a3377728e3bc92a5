using Troupe.World.Cast;

namespace Troupe.World.Dances;

/// <summary>Poses or stances by name, each on its beat; legs.txt tells how they are written.</summary>
internal sealed class Move
{
    public Move(string text)
    {
        string[] beats = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Beats = beats.Length;
        for (int beat = 0; beat < beats.Length; beat++)
        {
            string[] parts = beats[beat].Split('/');
            for (int i = 0; i < parts.Length; i++)
                if (parts[i] is var word and not ".")
                    Keys.Add(new(beat + (float)i / parts.Length, word.Trim('^', '@', '\''), word.Contains('\''), word[0] == '^', word[^1] == '@'));
        }
    }

    public string Name { get; init; } = "";
    public string[] Uses { get; init; } = [];
    public string[] Moods { get; init; } = [];
    public int Beats { get; }
    public List<Key> Keys { get; } = [];

    public bool Suits(string use, Song song) => Uses.Contains(use) && (IsSignatureOf(song) || Moods.Contains(song.Mood)
        || song.Mood != "waltz" && (Moods.Contains("four") || song.Mood != "ballad" && Moods.Contains("beat")));

    public bool IsSignatureOf(Song song) => Moods is [var only] && only == $"{song.Id}";

    /// <summary>The keys from a beat on, repeated or cut to fill a length.</summary>
    /// <param name="skipped">How many beats of the move are left out at its beginning.</param>
    public IEnumerable<Key> Fill(float from, float length, bool mirrored, float skipped = 0) =>
        from round in Enumerable.Range(0, (int)MathF.Ceiling((skipped + length) / Beats))
        from key in Keys
        let beat = round * Beats + key.Beat - skipped
        where beat >= 0 && beat < length
        select key with { Beat = @from + beat, IsMirrored = key.IsMirrored != mirrored };

    public readonly record struct Key(float Beat, string Name, bool IsMirrored, bool Hops, bool Spins);
}
