using Troupe.Client;
using Troupe.Engine;

namespace Troupe.World.Music;

/// <summary>What players learn with: a practice song in three lessons, and a beat by which they set their timing.</summary>
internal static class Training
{
    private const int PracticeTempo = 108, BeatTempo = 100, Bits = 80_000, MusicId = 1;

    /// <summary>Bars of the practice song: taps and holds, then flicks and doubles, and after a performance all of it together.</summary>
    private const int Taps = 2, Flicks = 10, Everything = 26;

    private static readonly ZrDef.eNOTE_TYPE[] FlickKinds =
        [ZrDef.eNOTE_TYPE.FLICK_UP, ZrDef.eNOTE_TYPE.FLICK_RIGHT, ZrDef.eNOTE_TYPE.FLICK_LEFT, ZrDef.eNOTE_TYPE.FLICK_UP];

    public static (byte[] Sheet, byte[] Bank, byte[] Chart) Practice()
    {
        var passages = Passages((PassageKind.Intro, 2), (PassageKind.Verse, 8), (PassageKind.Verse, 8), (PassageKind.Chorus, 8),
            (PassageKind.Hook, 2), (PassageKind.Chorus, 8), (PassageKind.End, 2));
        List<ZrChartNote> notes =
        [
            .. Bars(Taps, Taps + 3, x => [Note(x, 0), Note(x, 2)]),
            .. Bars(Taps + 3, Taps + 6, x => [Note(x, 0, beats: 2), Note(x, 3)]),
            .. Bars(Flicks, Flicks + 3, x => [Note(x, 0), Note(x, 2, FlickKinds[x % 4])]),
            .. Bars(Flicks + 3, Flicks + 6, x => [Note(x, 0, ZrDef.eNOTE_TYPE.DOUBLE), Note(x, 2)]),
            .. Finale(Everything + 2),
        ];
        return Pack(Play(PracticeTempo, passages), ZrNotesWriter.Write(PracticeTempo, Meter.TicksOfABeat, notes));
    }

    /// <summary>No denser than a first song, with one of the runs that wait in the hardest charts.</summary>
    private static IEnumerable<ZrChartNote> Finale(int bar) =>
    [
        Note(bar, 0, ZrDef.eNOTE_TYPE.DOUBLE), Note(bar, 2),
        Note(bar + 1, 0), Note(bar + 1, 2, ZrDef.eNOTE_TYPE.FLICK_UP),
        Note(bar + 2, 0, beats: 2), Note(bar + 2, 3),
        Note(bar + 3, 0), Note(bar + 3, 1), Note(bar + 3, 2, ZrDef.eNOTE_TYPE.FLICK_RIGHT),
        Note(bar + 4, 0, ZrDef.eNOTE_TYPE.DOUBLE), Note(bar + 4, 2), Note(bar + 4, 3),
        Note(bar + 5, 0, beats: 2),
        .. Run(Note(bar + 6, 0, ZrDef.eNOTE_TYPE.FLICK_LEFT), Note(bar + 6, 1, ZrDef.eNOTE_TYPE.FLICK_RIGHT),
            Note(bar + 6, 2, ZrDef.eNOTE_TYPE.FLICK_LEFT)),
        Note(bar + 7, 0), Note(bar + 7, 1), Note(bar + 7, 2, ZrDef.eNOTE_TYPE.DOUBLE),
    ];

    /// <summary>Links strokes to a zigzag.</summary>
    private static IEnumerable<ZrChartNote> Run(params ZrChartNote[] strokes) => strokes.Select((stroke, i) => stroke with
    {
        eFlickChain = i == 0 ? ZrDef.eFLICKCHAINFLAG.HEAD : ZrDef.eFLICKCHAINFLAG.ZIGZAG,
        sNextTick = i + 1 < strokes.Length ? strokes[i + 1].sTick : -1,
    });

    /// <summary>A beat from the first sample on, 100 a minute. Every second beat from the second bar on is a note.</summary>
    public static (byte[] Sheet, byte[] Bank, byte[] Chart) Beat()
    {
        const int Bars = 12;
        var beat = new Track("beat", 0, 0, 0.02);
        for (int i = 0; i < 4 * Bars; i++)
            beat.Add(i * 60.0 / BeatTempo, Instruments.PopKit, new((int)(i % 4 == 0 ? Drum.Clap : Drum.Wood), 1, 1));
        var notes = Enumerable.Range(2, 2 * Bars - 3).Select(x => Note(x / 2, x % 2 * 2));
        return Pack(Play(BeatTempo, Passages((PassageKind.Verse, 8), (PassageKind.SecondVerse, 4)), beat),
            ZrNotesWriter.Write(BeatTempo, Meter.TicksOfABeat, notes));
    }

    private static Recording Play(int tempo, List<Passage> passages, params Track[] more)
    {
        var style = Styles.Of("bright", MusicId);
        var piece = new Composition(SongText.Read($"songs/{MusicId}"), style, new Meter(tempo, 4, style.Swing), passages, MusicId);
        return Performance.Of(piece, more).Fade(0, 1);
    }

    private static List<Passage> Passages(params (PassageKind Kind, int Bars)[] order)
    {
        int bar = 0;
        return [.. order.Select(x => new Passage(x.Kind, (bar += x.Bars) - x.Bars, x.Bars))];
    }

    private static IEnumerable<ZrChartNote> Bars(int from, int to, Func<int, ZrChartNote[]> notes) =>
        Enumerable.Range(from, to - from).SelectMany(notes);

    /// <summary>Notes swing over the fan from bar to bar.</summary>
    private static ZrChartNote Note(int bar, double beat, ZrDef.eNOTE_TYPE kind = ZrDef.eNOTE_TYPE.NORMAL, double beats = 0) =>
        new((int)((4 * bar + beat) * Meter.TicksOfABeat), (int)(beats * Meter.TicksOfABeat),
            bar % 2 == 0 ? 3 + (int)beat : 8 - (int)beat, kind);

    private static (byte[], byte[], byte[]) Pack(Recording sound, byte[] chart)
    {
        var (sheet, bank) = CueSheetWriter.Write([new CueSource("music", MusicId, sound.ToStereo(), 2) { BitRate = Bits }], withBank: true);
        return (sheet, bank!, chart);
    }
}
