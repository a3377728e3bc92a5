/*
 * Checks that ZrNotesReader and ZrNotesReaderText turn chart files into linked notes, with ticks
 * converted to samples, and that broken files are refused. The readers take a path, so Save puts
 * the bytes on disk first; they come from ZrNotesWriter, from Bytes for older binary layouts, or
 * from plain text. Save reuses one file name, so a chart must be read before the next is saved.
 */
using System.Text;
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.ZrDef.eNOTE_TYPE;

namespace Troupe.Tests.RhythmTests;

/// <summary>Charts in all their forms. At 120 beats a minute and 48 ticks a beat, 96 ticks are a second.</summary>
public sealed class ChartTests : GameTest
{
    private static string Save(byte[] chart)
    {
        string path = Path.Combine(Files.DataFolder, "chart.bnt");
        File.WriteAllBytes(path, chart);
        return path;
    }

    private static byte[] Bytes(params object[] values)
    {
        var to = new BinaryWriter(new MemoryStream());
        foreach (object value in values)
        {
            // BinaryWriter puts a length before a string and writes int and float as four bytes.
            // Whatever is left must be a boxed byte, or the cast throws; hence the (byte) casts in
            // the callers.
            if (value is string text) to.Write(text);
            else if (value is int number) to.Write(number);
            else if (value is float real) to.Write(real);
            else to.Write((byte)value);
        }
        return ((MemoryStream)to.BaseStream).ToArray();
    }

    [Fact]
    public void What_the_writer_writes_the_reader_reads_with_links_and_times()
    {
        var partner = new ZrSameNoteData { eSameTiming = ZrDef.eSAME_NOTE_TIMING.OFF_ON, sToLaneNumber = 1, sToTickNumber = 96 };
        string path = Save(ZrNotesWriter.Write(120, 48,
        [
            new(96, 1, 0, NORMAL) { pPartners = [partner], eFlickChain = ZrDef.eFLICKCHAINFLAG.HEAD, sNextTick = 192 },
            new(192, 48, 11, FLICK_UP),
            new(96, 0, 3, DOUBLE) { sLane = 1 },
        ], 2));

        ZrNotesReader.Read(path, out List<List<ZrNote>> lanes, out float tempo);
        var first = lanes[0][0];
        var second = lanes[0][1];
        var other = lanes[1][0];
        // Tick 96 is one second, or 44,100 samples. A length of 1 ends the note one sample later,
        // not one tick later.
        Assert.Equal((120f, 44_100L, 44_101L, 0), (tempo, first.lKeyOn, first.lKeyOff, first.sGenerateIndex));
        // Tick 192 is 88,200 samples, and 48 ticks of length add 22,050. The length also turns
        // FLICK_UP into LONG_FLICK_UP.
        Assert.Equal((88_200L, 110_250L, LONG_FLICK_UP, 11), (second.lKeyOn, second.lKeyOff, second.eType, second.sGenerateIndex));
        Assert.Same(second, first.pNextNote_CHAIN);
        Assert.Same(other, first.pNextNote_SAME[(int)ZrDef.eSAME_NOTE_TIMING.OFF_ON]);
        // This overload hands over lane 0 alone, so the note in lane 1 is not counted.
        ZrNotesReader.Read(path, out List<ZrNote> notes, out _);
        Assert.Equal(2, notes.Count);
    }

    [Fact]
    public void The_older_formats_are_read_too()
    {
        // This layout has no header word and counts paths from 1, so 1 and 2 become index 0 and 1.
        ZrNotesReader.Read(Save(Bytes(120f, 48, 96, 1, (byte)1, (byte)1, 96, 1, (byte)2, (byte)0)), out List<ZrNote> notes, out _);
        Assert.Equal([(44_100L, FLICK_UP, 0), (44_100L, NORMAL, 1)], notes.Select(note => (note.lKeyOn, note.eType, note.sGenerateIndex)));
        // Here path 0 becomes index -1, and a length of 2 is enough to make the note a long one.
        ZrNotesReader.Read(Save(Bytes("BNT", 1, 120f, 48, 1, 0, 96, 2, (byte)0, (byte)0)), out notes, out _);
        Assert.Equal((LONG_NORMAL, -1), (notes[0].eType, notes[0].sGenerateIndex));

        string text = Save(Encoding.UTF8.GetBytes(
            "BNT 1\nBPM 120\nTPB 48\nLANES 1\n\nBASIC\nlane 0\ntick 96\nlength 1\npath 1\ntype 3\nOPTION\nCONTINUOUS = 5 0 192\n\n"
            + "BASIC\nlane 0\ntick 192\nlength 1\npath 1\ntype 4\n"));
        Assert.True(ZrNotesReaderText.TryToReadAsBntText(text, out var lanes, out _));
        Assert.Same(lanes[0][1], lanes[0][0].pNextNote_SLIDE);
        string ntd = Save(Encoding.UTF8.GetBytes("BPM 120\n\n\n\n\n\nTPB 48\n96 1 1 0\n192 1 2 1"));
        Assert.True(ZrNotesReaderText.TryToReadAsNtd(ntd, out lanes, out _));
        Assert.Equal([44_100, 88_200], lanes[0].Select(note => note.lKeyOn));
    }

    /// <summary>
    /// The writer puts these values down unchecked, so it is the reader that has to refuse them.
    /// </summary>
    public static TheoryData<string, byte[]> Damaged => new()
    {
        { "nothing", [] },
        { "cut short", ZrNotesWriter.Write(120, 48, [new(96, 1, 0, NORMAL)])[..^5] },
        { "no tempo", ZrNotesWriter.Write(0, 48, []) },
        { "no tempo at all", ZrNotesWriter.Write(float.NaN, 48, []) },
        { "no ticks", ZrNotesWriter.Write(120, 0, []) },
        { "no lane", ZrNotesWriter.Write(120, 48, [], 0) },
        { "a billion lanes", ZrNotesWriter.Write(120, 48, [], 1_000_000_000) },
        { "two notes on one tick", ZrNotesWriter.Write(120, 48, [new(96, 1, 0, NORMAL), new(96, 1, 1, NORMAL)]) },
        { "a link to nowhere",
            ZrNotesWriter.Write(120, 48, [new(96, 1, 0, NORMAL) { eFlickChain = ZrDef.eFLICKCHAINFLAG.TRUE, sNextTick = 7 }]) },
        { "an unknown kind", ZrNotesWriter.Write(120, 48, [new(96, 1, 0, NONE)]) },
        { "a note before the song", ZrNotesWriter.Write(120, 48, [new(-96, 1, 0, NORMAL)]) },
    };

    [Theory]
    [MemberData(nameof(Damaged))]
    public void A_damaged_chart_is_refused(string what, byte[] chart)
    {
        string path = Save(chart);
        // Any kind of exception counts as a refusal. The typed discard picks the overload, and the
        // row's name is shown when nothing is thrown.
        Assert.True(Record.Exception(() => ZrNotesReader.Read(path, out List<ZrNote> _, out _)) is not null, what);
    }
}
