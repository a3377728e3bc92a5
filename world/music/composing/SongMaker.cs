/*
 * Turns each song of the roster into a bundle for its live, and all songs together into one sheet
 * and bank of previews. List hands out the files with callbacks that make their bytes. Play
 * renders a song into a Sound, which its bundle and the previews share. FilesOf joins that sound
 * with lyrics, timed by the song's Composition, and with charts written at its tempo.
 */
using System.Globalization;
using System.Text;
using System.Xml.Linq;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Music;

/// <summary>The songs as lives play them, and their previews for the lists.</summary>
internal sealed class SongMaker : IMaker
{
    private const int MusicBits = 128_000, PreviewBits = 80_000;

    public IEnumerable<WorldFile> List()
    {
        // The bundle and the previews ask for the same Lazy, so a song is rendered once, even when
        // several threads want it: the others wait for the first.
        var sounds = Roster.Songs.ToDictionary(x => x.Id, x => new Lazy<Sound>(() => Play(x)));
        foreach (var song in Roster.Songs)
        {
            var bundle = WorldFile.OfBundle($"Resources/LiveVer2D/Data/song{song.Id:000}",
                () => Bundle.Pack([.. FilesOf(song, sounds[song.Id].Value), .. ShowData.Of(song)]), 4000);
            yield return bundle with { Source = $"{SourceOf(song)} {song.Artist} {song.Unit?.Main}" };
        }

        // Songs are rendered in parallel, but AsOrdered keeps the cues in the order of the
        // dictionary, whichever is ready first. One Write gives both sheet and bank, so the two
        // files below belong together.
        var previews = new Lazy<(byte[] Sheet, byte[]? Bank)>(() =>
            CueSheetWriter.Write([.. sounds.Values.AsParallel().AsOrdered().Select(x => x.Value.Preview)], withBank: true));
        string all = string.Concat(Roster.Songs.Select(SourceOf));
        yield return WorldFile.Asset("Audio/Bgm/BGM_preview.acb", () => previews.Value.Sheet, 500) with { Source = all };
        yield return WorldFile.Asset("Audio/Bgm/BGM_preview.awb", () => previews.Value.Bank!, 500) with { Source = all };
    }

    /// <summary>
    /// Reads the song's text at once, so a song without one throws while List is enumerated, not
    /// when its bytes are made.
    /// </summary>
    private static string SourceOf(Song song) =>
        $"{song.Mood} {song.Tempo} {string.Join(' ', song.Singers.Select(x => x.Id))} {SongText.Source($"songs/{song.Id}")}";

    /// <summary>What every bundle of a song's live holds of the song itself.</summary>
    private static IEnumerable<(string Path, byte[] Bytes)> FilesOf(Song song, Sound sound)
    {
        yield return (ZrDef.s_pACB_NAME + ".bytes", sound.Sheet);
        yield return (ZrDef.s_pAWB_NAME + ".bytes", sound.Bank);
        yield return (ZrDef.s_pLYRICS_NAME + ".xml", LyricsOf(Composition.Of(song)));
        for (var difficulty = ZrDef.eDIFFICULTY.DEBUT; difficulty < ZrDef.eDIFFICULTY.MAX; difficulty++)
            yield return (ZrDef.GetBntName(difficulty) + ".bytes",
                ZrNotesWriter.Write(song.Tempo, Meter.TicksOfABeat, ChartWriter.Write(song, (int)difficulty)));
    }

    /// <summary>Each line shows a moment before it is sung, until the next one comes.</summary>
    private static byte[] LyricsOf(Composition song)
    {
        var lines = song.Melody.GroupBy(x => x.Line).OrderBy(x => x.First().Step).ToList();
        double From(int line) => song.Meter.SecondsAt(lines[line].First().Step) - 0.4;
        double To(int line)
        {
            double end = song.Meter.SecondsAt(lines[line].Last().End) + 0.3;
            // A line leaves 0.02 seconds before the next one shows. If the next is sung from 10.0,
            // it shows at 9.6, and this one goes by 9.58 even if its last note ends at 9.7.
            return line + 1 < lines.Count ? Math.Min(end, From(line + 1) - 0.02) : end;
        }
        static string Write(double seconds) => seconds.ToString("0.00", CultureInfo.InvariantCulture);
        var items = lines.Select((line, i) => new XElement(nameof(ZlLyricsItem),
            new XAttribute(nameof(ZlLyricsItem.lyricLine), song.Lyrics[line.Key].Text),
            new XAttribute(nameof(ZlLyricsItem.showFrom), Write(From(i))),
            new XAttribute(nameof(ZlLyricsItem.showTo), Write(To(i)))));
        return Encoding.UTF8.GetBytes(new XElement(nameof(ZlLyrics), new XElement(nameof(ZlLyrics.theLyrics), items)).ToString());
    }

    /// <summary>A song played once, for its live and its preview.</summary>
    private sealed record Sound(byte[] Sheet, byte[] Bank, CueSource Preview);

    private static Sound Play(Song song)
    {
        var plan = new SongPlan(song);
        var whole = Performance.Of(song);
        var (sheet, bank) = CueSheetWriter.Write([Cue(whole, MusicBits)], withBank: true);
        double chorus = StartOf(plan.Passages.First(x => x.IsChorus), Composition.Of(song));
        // Lists play it where the screens' music was.
        var preview = Master.Level(whole.Part(chorus, 8 * plan.Bar), Master.MenuLoudness).Fade(0.05, 1.5);
        return new(sheet, bank!, Cue(preview, PreviewBits));

        CueSource Cue(Recording sound, int bits) =>
            new(song.Id.ToString(CultureInfo.InvariantCulture), song.Id, sound.ToStereo(), 2) { BitRate = bits };
    }

    /// <summary>Seconds until a passage begins, with the upbeat that leads into it.</summary>
    private static double StartOf(Passage passage, Composition song)
    {
        int step = passage.Bar * song.Meter.Bar;
        // Takes the first line whose last syllable begins at or after the passage. For a passage
        // at step 160, a line from 156 to 170 moves the start to 156, while one that begins at 164
        // leaves it at 160. Without such a line, First throws.
        return song.Meter.SecondsAt(Math.Min(step, song.Melody.GroupBy(x => x.Line).First(x => x.Last().Step >= step).First().Step));
    }
}
