using System.Globalization;
using Troupe.Engine;

namespace Troupe.World.Music;

/// <summary>The sheets of sound effects, from effects.txt.</summary>
internal static class EffectBook
{
    private const int Bits = 56_000;

    /// <summary>How much higher each further cue of a row sounds: steps that fit together in any order.</summary>
    private static readonly int[] Lifts = [0, 2, 4, 7, 9, 12, 14];

    private static readonly Dictionary<string, List<Row>> Sheets = Read();

    private sealed record Row(string Cue, string Score, double Loudness, int Lift);

    public static IEnumerable<string> Names => Sheets.Keys;

    /// <summary>The finished sheet "Se/outgameSE" and so on.</summary>
    public static byte[] Make(string sheet) =>
        CueSheetWriter.Write([.. Sheets[sheet].Select((row, i) => (row, i)).AsParallel().AsOrdered().Select(x => Cue(x.row, x.i))],
            withBank: false).Sheet;

    /// <summary>A sheet of one sound.</summary>
    public static byte[] Make(string cue, string score, double loudness) =>
        CueSheetWriter.Write([Cue(new(cue, score, loudness, 0), 0)], withBank: false).Sheet;

    private static CueSource Cue(Row row, int id) =>
        new(row.Cue, id, Effect.Play(row.Score, row.Lift, row.Loudness).ToStereo(), 2) { BitRate = Bits };

    private static Dictionary<string, List<Row>> Read()
    {
        var sheets = new Dictionary<string, List<Row>>();
        List<Row> sheet = [];
        foreach (string[] fields in TextTable.Read("music/effects", x => x))
            if (fields is [var name]) sheets.Add(name.TrimStart('=', ' '), sheet = []);
            else
                sheet.AddRange(fields[0].Split(' ')
                    .Select((cue, i) => new Row(cue, fields[1], double.Parse(fields[2], CultureInfo.InvariantCulture), Lifts[i])));
        return sheets;
    }
}
