/*
 * Reads two text forms of a chart into lanes of notes through ZrNotesBuilder. Each method knows
 * its form by the first word of the first line and then takes the rest strictly in line order, as
 * every read moves the reader on. Only the block form has links, and so needs Connect at the end.
 * After false the lanes may be partly filled, so the result must be looked at first.
 */
using System.Globalization;

namespace Troupe.Client;

/// <summary>The charts in text form. False for a file of another form; values that are no numbers throw.</summary>
public static class ZrNotesReaderText
{
    private const float c_fDefaultBpm = 120;

    /// <summary>A block of lines for each note.</summary>
    public static bool TryToReadAsBntText(string pPath, out List<List<ZrNote>> pLanes, out float fBpm)
    {
        pLanes = [];
        fBpm = c_fDefaultBpm;
        using var from = new StreamReader(pPath);
        if (from.ReadLine()?.Split(' ') is not [ZrDef.c_pBntFormatId, _, ..]) return false;
        fBpm = float.Parse(_ReadAttributeVaule(from), CultureInfo.InvariantCulture);
        // Arguments are evaluated from left to right: the ticks per beat come from the earlier
        // line, the lane count from the next.
        var notes = new ZrNotesBuilder(pLanes, fBpm, Number(from), Number(from));
        from.ReadLine();
        while (from.ReadLine() is { } opening)
        {
            if (opening != ZrDef.c_pATTR_KEY_BASIC) return false;
            int lane = Number(from), tick = Number(from);
            var note = notes.AddNamed(lane, tick, Number(from), Number(from), Number(from));
            string? line = from.ReadLine();
            // After its five values a block either ends, with an empty line or the file, or goes
            // on with links.
            if (line is not (null or "" or ZrDef.c_pATTR_KEY_OPTION)) return false;
            if (line != ZrDef.c_pATTR_KEY_OPTION) continue;
            while (from.ReadLine() is { Length: > 0 } option)
            {
                string[] fields = option.Split(' ');
                // Field 1 is not used; the link's kind, lane and tick are fields 2, 3 and 4.
                int kind = Number(fields[2]), toLane = Number(fields[3]), toTick = Number(fields[4]);
                if (fields[0] == ZrDef.c_pATTR_KEY_CONTINUOUS) notes.Chain(note, tick, kind, toLane, toTick);
                else if (fields[0] == ZrDef.c_pATTR_KEY_SAME) notes.Partner(note, tick, kind, toLane, toTick);
                else return false;
            }
        }
        notes.Connect();
        return true;
    }

    /// <summary>A line for each note of the one lane.</summary>
    public static bool TryToReadAsNtd(string pPath, out List<List<ZrNote>> pLanes, out float fBpm)
    {
        pLanes = [];
        fBpm = c_fDefaultBpm;
        using var from = new StreamReader(pPath);
        if (from.ReadLine()?.Split(' ') is not [ZrDef.c_pATTR_KEY_BPM, ..] first) return false;
        fBpm = float.Parse(first[1], CultureInfo.InvariantCulture);
        // Passes over the second to the sixth line; the seventh holds the ticks per beat.
        for (int line = 2; line < 7; line++) from.ReadLine();
        var notes = new ZrNotesBuilder(pLanes, fBpm, Number(from), 1);
        while (from.ReadLine() is { } line)
        {
            string[] fields = line.Split(' ');
            // These notes carry no links, so they are not entered by tick and two may share one.
            notes.Add(0, Number(fields[0]), Number(fields[1]), Number(fields[2]), Number(fields[3]));
        }
        return true;
    }

    /// <summary>The second word of the next line.</summary>
    public static string _ReadAttributeVaule(TextReader pReader) =>
        (pReader.ReadLine() ?? throw new EndOfStreamException("the chart ends too early")).Split(' ')[1];

    private static int Number(TextReader pReader) => Number(_ReadAttributeVaule(pReader));

    private static int Number(string pText) => int.Parse(pText, CultureInfo.InvariantCulture);
}
