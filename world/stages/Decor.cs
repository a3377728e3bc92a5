using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Stages;

/// <summary>How a song's stage is dressed.</summary>
/// <param name="Set">What is built behind the idols: theatre, garden, neon, dream or street.</param>
/// <param name="Motif">The shape that returns in its ornaments, and falls from above.</param>
/// <param name="Night">The darkest tone.</param>
/// <param name="Key">With the second one, the two colours of its lights.</param>
/// <param name="Trim">Its metal.</param>
internal sealed record Decor(Song Song, string Set, string Motif, SKColor Night, SKColor Wall, SKColor Key, SKColor Second, SKColor Trim)
{
    /// <summary>The light of a plain bulb.</summary>
    public static readonly SKColor Warm = new(255, 208, 140);

    private static readonly List<Decor> All = TextTable.Read("stages/decors", f => new Decor(Roster.Song(int.Parse(f[0])), f[1], f[2],
        SKColor.Parse(f[3]), SKColor.Parse(f[4]), SKColor.Parse(f[5]), SKColor.Parse(f[6]), SKColor.Parse(f[7])));

    public static Decor Of(Song song) => All[song.Id - 1];

    /// <summary>The wall's hue as coloured light.</summary>
    public SKColor Vivid => SKColor.FromHsv(Wall.Hue, 72, 86);

    public float Beat => 60f / Song.Tempo;

    /// <summary>Seconds.</summary>
    public float Bar => Beat * (Song.Mood == "waltz" ? 3 : 4);
}
