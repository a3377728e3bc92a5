/*
 * Writes the three charts of each song with ChartWriter, reads them back through ZrNotesReader,
 * and judges the notes in seconds. One test takes a song at a time and asks whether its charts can
 * be played, grow with difficulty and fit the singing; the other takes a difficulty and compares
 * the songs with one another. Both get their notes from Read and the borders of the sections from
 * SongPlan.
 */
using Troupe.Client;
using Troupe.World.Cast;
using Troupe.World.Music;

namespace Troupe.Tests.WorldTests;

public sealed class ChartTests
{
    private const double Rate = ZrDef.s_sSampleRate;

    public static TheoryData<int> Songs => [.. Roster.Songs.Select(x => x.Id)];

    [Theory, MemberData(nameof(Songs))]
    public void Hands_can_play_every_chart_and_harder_ones_ask_more(int id)
    {
        var song = Roster.Song(id);
        var plan = new SongPlan(song);
        var piece = Composition.Of(song);
        var sung = piece.Melody.ConvertAll(x => piece.Meter.SecondsAt(x.Step));
        Assert.InRange(plan.Length, 70, 130);
        int fewer = 0;
        for (int difficulty = 0; difficulty < 3; difficulty++)
        {
            var notes = Read(song, difficulty);
            // As the count starts from 0, the first chart only has to have a note; after 200 notes
            // the next needs more than 240.
            Assert.True(notes.Count > fewer * 1.2, $"{notes.Count} notes after {fewer}");
            fewer = notes.Count;
            int quick = 0;
            for (int i = 0; i < notes.Count; i++)
            {
                double start = notes[i].lKeyOn / Rate, end = notes[i].lKeyOff / Rate;
                // Gaps run from the release of one note to the press of the next, so holding a
                // long note is no gap. The first note gets a gap of one second, which is neither
                // too quick nor a hole.
                double before = i > 0 ? notes[i - 1].lKeyOff / Rate : start - 1;
                Assert.InRange(notes[i].sGenerateIndex, 0, 11);
                // Time to look up at the beginning, and to see the points at the end.
                bool isSeen = start > plan.Groove1 + 1.2 && end < plan.Performance1 - 2.1
                    || start > plan.Groove2 + 1.2 && end < plan.Performance2 - 2.1
                    || start > plan.Groove3 + 1.2 && end < plan.Groove3End + 0.01;
                Assert.True(isSeen, $"a note at {start:0.00} s");
                Assert.True(start - before > 0.09, $"notes too close at {start:0.00} s");
                // Two gaps under 0.13 s in a row pass and a third fails; a longer gap sets the
                // count back to 0.
                quick = start - before < 0.13 ? quick + 1 : 0;
                Assert.True(quick < 3, $"a row too quick for two thumbs at {start:0.00} s");
                // Performances are longer than any hole.
                bool isHole = start - before is > 2.5 and < 12 && sung.Exists(x => x > before && x < start);
                Assert.False(isHole, $"nothing to hit until {start:0.00} s while somebody sings");
            }
            Assert.Equal(plan.Groove3End, notes[^1].lKeyOn / Rate, 0.01);
        }
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void Songs_climb_to_their_end_and_have_rhythms_of_their_own(int difficulty)
    {
        var charts = Roster.Songs.Select(song => (Song: song, Notes: Read(song, difficulty).ConvertAll(x => x.lKeyOn / Rate))).ToList();
        Assert.InRange(charts.Count(x => IsBusiestAtItsEnd(x.Song, x.Notes)), 15, charts.Count);

        // A single note is nobody's rhythm.
        var bars = charts.ConvertAll(x => x.Notes.GroupBy(note => (int)(note / new SongPlan(x.Song).Bar + 0.01))
            .Where(bar => bar.Count() > 1).ToDictionary(bar => bar.Key, bar => string.Join(' ', bar.Select(note => Math.Round(note * x.Song.Tempo / 15) % 16))));
        // Bars of the same number are compared as strings of sixteenths: at tempo 120 a note at
        // 2.5 s is step 20, written as 4. The share is taken of a's bars, so a pair counts in both
        // orders: 6 bars alike are 0.3 of 20, but 0.2 of 30.
        var shared = bars.SelectMany(a => bars.Where(b => b != a)
            .Select(b => a.Count(bar => b.GetValueOrDefault(bar.Key) == bar.Value) / (double)a.Count));
        Assert.InRange(shared.Max(), 0, 0.25);
    }

    /// <summary>In four seconds of the last chorus or what follows it there is more to hit than in any before.</summary>
    private static bool IsBusiestAtItsEnd(Song song, List<double> notes)
    {
        var plan = new SongPlan(song);
        double chorus = plan.Passages.First(x => x.Kind == PassageKind.LastChorus).Bar * plan.Bar - 0.01;
        // A window can be slid to begin at its first note without losing any, so only windows that
        // begin at notes are tried. Max throws if one side has no notes.
        int Most(Func<double, bool> isThere) => notes.Where(isThere).Max(from => notes.Count(x => isThere(x) && x >= from && x < from + 4));
        return Most(x => x >= chorus) > Most(x => x < chorus);
    }

    private static List<ZrNote> Read(Song song, int difficulty)
    {
        string file = Path.GetTempFileName();
        try
        {
            File.WriteAllBytes(file, ZrNotesWriter.Write(song.Tempo, Meter.TicksOfABeat, ChartWriter.Write(song, difficulty)));
            ZrNotesReader.Read(file, out List<ZrNote> notes, out float tempo);
            Assert.Equal(song.Tempo, tempo);
            return notes;
        }
        finally { File.Delete(file); }
    }
}
