using Troupe.Engine;

namespace Troupe.World.Music;

/// <summary>The music of the screens: the songs again, without words and in another dress. Every piece loops without a seam.</summary>
internal static class MenuMusic
{
    private const int Bits = 80_000;

    private static readonly List<Row> Rows = TextTable.Read("music/menus",
        f => new Row(f[0], f[1].Split(' '), int.Parse(f[2]), int.Parse(f[3]), f[4], int.Parse(f[5]), f[6]));

    private sealed record Row(string Cue, string[] Sheets, int Id, int Song, string Mood, int Tempo, string Form);

    /// <summary>The names of a sheet's cues in order.</summary>
    public static IEnumerable<string> CuesOf(string sheet) =>
        Rows.Where(x => x.Sheets.Contains(sheet)).Select(x => x.Cue).Concat(HallsOf(sheet));

    /// <summary>All pieces of a sheet: "common", "produce" and so on.</summary>
    public static (byte[] Sheet, byte[]? Bank) Make(string sheet)
    {
        var cues = Rows.Where(x => x.Sheets.Contains(sheet)).ToList();
        var pieces = cues.AsParallel().AsOrdered().Select((x, i) => Cue(x.Cue, x.Id > 0 ? x.Id : i, Play(x)));
        return CueSheetWriter.Write([.. pieces, .. HallsOf(sheet).Select((x, i) => Cue(x, cues.Count + i, Hall(i)))], withBank: true);
    }

    /// <summary>One more piece, for a sheet that is made elsewhere.</summary>
    public static CueSource Piece(string cue, int song, string mood, int tempo, string form) =>
        Cue(cue, 0, Play(new Row(cue, [], 0, song, mood, tempo, form)));

    /// <summary>Where lives are prepared the hall is heard already.</summary>
    private static string[] HallsOf(string sheet) => sheet == "produce" ? ["ui_loadaudience1", "ui_loadaudience2"] : [];

    private static CueSource Cue(string name, int id, Recording sound) => new(name, id, sound.ToStereo(), 2) { BitRate = Bits };

    private static Recording Play(Row row)
    {
        var style = Styles.Of(row.Mood, row.Cue.Length * 31 + row.Song);
        int bar = 0;
        var passages = new List<Passage>();
        foreach (string part in row.Form.Split(' '))
        {
            int digits = part.IndexOfAny([.. "0123456789"]), bars = int.Parse(part[digits..]);
            passages.Add(new Passage(Enum.Parse<PassageKind>(part[..digits]), bar, bars));
            bar += bars;
        }
        var meter = new Meter(row.Tempo, row.Mood == "waltz" ? 3 : 4, style.Swing);
        return Performance.Loop(new Composition(SongText.Read($"songs/{row.Song}"), style, meter, passages, row.Song), Master.MenuLoudness);
    }

    /// <summary>People waiting for the curtain.</summary>
    private static Recording Hall(int number) => number == 0
        ? Effect.Play($"loop; {Crowds(9)}; clapping 3 for 22 vol -16; room .5", 0, -27)
        : Effect.Play($"loop; {Crowds(18)}; clapping 16 for 22 vol -6; room .5", 0, -23);

    /// <summary>One group after the other, so that the hall is never silent.</summary>
    private static string Crowds(int people) =>
        string.Join("; ", Enumerable.Range(0, 8).Select(x => $"cheer {people + x % 3} for 6 at {2.4 * x:0.0}"));
}
