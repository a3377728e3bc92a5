using SkiaSharp;

namespace Troupe.World.Cast;

/// <summary>
/// Everyone and everything in the sample world: units, idols, cards, songs and chapters, each with ids from 1 without
/// gaps, in id order. Read from the text tables beside this file, the same on every machine.
/// </summary>
public static class Roster
{
    public static IReadOnlyList<Unit> Units { get; } = TextTable.Read("cast/units", f => new Unit(int.Parse(f[0]), f[1], f[2], f[3], f[4],
        f[5], f[6], SKColor.Parse(f[7]), SKColor.Parse(f[8]), SKColor.Parse(f[9]), SKColor.Parse(f[10]), int.Parse(f[11])));

    public static IReadOnlyList<Idol> Idols { get; } = TextTable.Read("cast/idols", ReadIdol);

    public static IReadOnlyList<Card> Cards { get; } = TextTable.Read("cast/cards", f => new Card(int.Parse(f[0]), int.Parse(f[1]),
        Enum.Parse<Rarity>(f[2].TrimEnd('+')), f[3], f[4], f[2].EndsWith('+')));

    public static IReadOnlyList<Song> Songs { get; } = TextTable.Read("cast/songs", f =>
        new Song(int.Parse(f[0]), int.Parse(f[1]), f[2], f[3],
        int.Parse(f[4]), f[5], f[6]));

    /// <summary>The main story, a chapter for each unit.</summary>
    public static IReadOnlyList<Chapter> Chapters => field ??= TextTable.Read("cast/chapters", f =>
    {
        int unit = int.Parse(f[0]), area = unit * 2 - 1;
        static string[] Quests(string names) => names.Split(';', StringSplitOptions.TrimEntries);
        return new Chapter(unit, f[1], [new Area(area, f[2], f[3], f[4], Quests(f[5])), new Area(area + 1, f[6], f[7], f[8],
            Quests(f[9]))]);
    });

    public static IReadOnlyList<Poster> Posters => field ??= TextTable.Read("cast/posters", f => new Poster(f[0], int.Parse(f[1]), f[2],
        f[3], f[4], [.. f[5].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)]));

    public static Unit Unit(int id) => Units[id - 1];
    public static Idol Idol(int id) => Idols[id - 1];
    public static Card Card(int id) => Cards[id - 1];
    public static Song Song(int id) => Songs[id - 1];

    /// <summary>A colour as the master tables write it: eight hexadecimal digits, red first.</summary>
    public static string ToRgba(this SKColor c) => $"{c.Red:x2}{c.Green:x2}{c.Blue:x2}{c.Alpha:x2}";

    public static IEnumerable<Poster> PostersOf(string kind) => Posters.Where(x => x.Kind == kind);

    private static Idol ReadIdol(string[] f)
    {
        string[] birthday = f[7].Split('/');
        return new Idol(int.Parse(f[0]), int.Parse(f[1]), f[2], f[3], f[4], int.Parse(f[5]), int.Parse(f[6]),
            int.Parse(birthday[0]), int.Parse(birthday[1]), int.Parse(f[8]), f[9], f[10], f[11], f[12],
            Enum.Parse<Temper>(f[13], true), SKColor.Parse(f[14]), SKColor.Parse(f[15]), SKColor.Parse(f[16]),
            f[17], f[18]);
    }
}
