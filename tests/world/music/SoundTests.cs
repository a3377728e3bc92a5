/*
 * Tests what is composed and mixed: the loudness that Master reaches, the seam of a loop, the fit
 * of held notes to their chords, and the reading and spacing of tunes. Mastering is tried on noise
 * and the loop on a short chorus, while the two tests of melodies go through the compositions of
 * the whole roster.
 */
using Troupe.World.Cast;
using Troupe.World.Music;

namespace Troupe.Tests.WorldTests;

public sealed class SoundTests
{
    [Fact]
    public void The_peaks_of_a_loud_piece_are_held_back_and_its_loudness_is_reached()
    {
        var sound = new Recording(Mixer.Rate * 3);
        var noise = new Noise(1);
        for (int i = 0; i < sound.Length; i++)
            sound.Left[i] = sound.Right[i] = noise.Next() * (i / 6000 % 4 == 0 ? 5 : 0.3f);
        Master.Finish(sound, -14);
        Assert.True(sound.Left.Max(Math.Abs) < 0.85f);
        Assert.InRange(Master.Loudness(sound), -15.5, -13);
    }

    [Fact]
    public void Loops_have_no_seam()
    {
        var style = Styles.Of("bright", 1);
        var piece = new Composition(SongText.Read("songs/1"), style, new Meter(150, 4), [new Passage(PassageKind.Chorus, 0, 2)], 1);
        float[] loop = Performance.Loop(piece, Master.MenuLoudness).Left;
        // The largest step between neighbouring samples is the measure for the seam: the jump from
        // the last sample back to the first may be at most half of it.
        float usual = loop.Zip(loop.Skip(1)).Max(x => Math.Abs(x.First - x.Second));
        Assert.True(Math.Abs(loop[^1] - loop[0]) <= usual / 2, $"{loop[^1]} leads to {loop[0]}");
    }

    [Fact]
    public void What_singers_hold_belongs_to_the_chord()
    {
        // The chord is looked up two steps after the note begins, so a note that comes up to two
        // steps ahead of a change is judged by the chord it is held into.
        var held = Roster.Songs.Select(Composition.Of).SelectMany(song => song.Melody.Where(x => x.Length >= 6)
            .Select(x => song.ChordAt(x.Step + 2).Chord.Has(x.Pitch) ? "" : $"song {song.Seed}, step {x.Step}")).ToList();
        string[] outside = [.. held.Where(x => x.Length > 0)];
        Assert.True(outside.Length * 12 < held.Count, $"{outside.Length} of {held.Count}: {string.Join("; ", outside)}");
    }

    [Fact]
    public void Written_tunes_keep_their_rhythm_and_leave_room_for_the_next_line_and_a_breath()
    {
        // A plain figure lasts two steps and counts from 0, so 5 gives 4. What stands before the
        // first bar line gets steps below 0. Each ~ adds two steps, - adds one and * takes one; '
        // and , move by 7, so 3' is 2 + 7 = 9 and lasts 2 + 3 * 2 = 8.
        Assert.Equal([new(-4, 2, 4, 0), new(-2, 2, 5, 0), new(0, 8, 9, 0), new(10, 3, 6, -1), new(13, 1, 3, 1), new(14, 2, -1, 0)],
            TuneNote.Read("5 6 | 3'~~~ . 7b- 4#* 7, |", 16));
        Assert.Throws<FormatException>(() => TuneNote.Read("1~~~ 2~~~ | 3~~~ 4~~ | 5", 16));
        // As on the title, where a full last bar meets an upbeat.
        var joined = new Composition(SongText.Read("songs/1"), Styles.Of("bright", 1), new Meter(126, 4),
            [new Passage(PassageKind.Verse, 0, 8), new Passage(PassageKind.Chorus, 8, 8)], 1);
        foreach (var song in Roster.Songs.Select(Composition.Of).Append(joined))
            foreach (var (before, next) in song.Melody.Zip(song.Melody.Skip(1)))
            {
                Assert.True(before.End <= next.Step, $"song {song.Seed}: two notes at step {next.Step}");
                double rest = song.Meter.SecondsAt(next.Step) - song.Meter.SecondsAt(before.Release);
                // Only a change of line needs the rest; the joined piece is let off that, but not
                // the check for overlap.
                Assert.True(before.Line == next.Line || song == joined || rest > 0.04, $"song {song.Seed}: no breath before step {next.Step}");
            }
    }
}
