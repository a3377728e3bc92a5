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
        Assert.InRange(plan.Length, 70, 130);
        int fewer = 0;
        for (int difficulty = 0; difficulty < 3; difficulty++)
        {
            var notes = Read(song, difficulty);
            Assert.True(notes.Count > fewer * 1.3, $"{notes.Count} notes after {fewer}");
            fewer = notes.Count;
            for (int i = 0; i < notes.Count; i++)
            {
                double start = notes[i].lKeyOn / Rate, end = notes[i].lKeyOff / Rate;
                Assert.InRange(notes[i].sGenerateIndex, 0, 11);
                // Time to look up at the beginning, and to see the points at the end.
                bool isSeen = start > plan.Groove1 + 1.2 && end < plan.Performance1 - 2.1
                    || start > plan.Groove2 + 1.2 && end < plan.Performance2 - 2.1
                    || start > plan.Groove3 + 1.2 && end < plan.Groove3End;
                Assert.True(isSeen, $"a note at {start:0.00} s");
                if (i > 0) Assert.True(start - notes[i - 1].lKeyOff / Rate > 0.12, $"notes too close at {start:0.00} s");
            }
        }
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
