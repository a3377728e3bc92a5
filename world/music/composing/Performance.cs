using Troupe.World.Cast;

namespace Troupe.World.Music;

/// <summary>A piece as it sounds: the band, the singers and the leading instrument.</summary>
internal static class Performance
{
    public static Recording Of(Song song)
    {
        var plan = new SongPlan(song);
        var sound = Play(Composition.Of(song), plan.Length, [.. song.Singers.Select(Throats.Of)], []);
        return Master.Finish(sound, Master.SongLoudness).Fade(0, (plan.EndBars - 0.5) * plan.Bar);
    }

    /// <summary>A piece without words, with tracks of the caller's own.</summary>
    public static Recording Of(Composition piece, Track[] more) => Master.Finish(Play(piece, piece.Seconds, [], more), Master.SongLoudness);

    /// <summary>A piece without words whose end leads into its beginning.</summary>
    public static Recording Loop(Composition piece, double loudness)
    {
        const double Ringing = 4;
        var whole = Play(piece.PlayOn(), piece.Seconds + Ringing, [], []);
        int length = (int)Math.Round(piece.Seconds * Mixer.Rate);
        // What rings on at the end sounds at the beginning, and the last hand hears the end before it.
        int before = length / 2;
        var twice = new Recording(before + length);
        for (int i = 0; i < twice.Length; i++)
        {
            int at = (i + length - before) % length, ringing = at + length;
            twice.Left[i] = whole.Left[at] + (ringing < whole.Length ? whole.Left[ringing] : 0);
            twice.Right[i] = whole.Right[at] + (ringing < whole.Length ? whole.Right[ringing] : 0);
        }
        return Master.Finish(twice, loudness).Part(before / (double)Mixer.Rate, piece.Seconds);
    }

    private static Recording Play(Composition piece, double seconds, Throat[] singers, Track[] more)
    {
        var arranger = new Arranger(piece);
        var drummer = new Drummer(piece);
        var voices = singers.Length > 0 ? new Choir(piece, singers).Sing() : [];
        Track[] tracks =
        [
            .. piece.Style.Band.Select(arranger.Play), .. drummer.Tracks, .. voices,
            Lead(piece, singers.Length > 0), Double(piece), Wind(piece), .. more,
        ];
        return new Mixer(tracks) { Kicks = drummer.Kicks, RoomSeconds = piece.Style.RoomSeconds }.Play(seconds);
    }

    private static Track Lead(Composition piece, bool hasSingers)
    {
        var track = new Track("lead", -3, 0.08, 0.22) { Effects = piece.Style.LeadEffects };
        // Without singers the tune is the instrument's, too.
        var notes = hasSingers ? piece.Lead : piece.Melody.Concat(piece.Lead);
        foreach (var note in notes) Play(track, piece, note, piece.Style.Lead, note.Pitch, 0.85);
        return track;
    }

    /// <summary>Doubles the chorus an octave higher, softly, so that its tune is remembered.</summary>
    private static Track Double(Composition piece)
    {
        var track = new Track("double", -14, -0.15, 0.3);
        foreach (var note in piece.Melody.Where(x => piece.PassageAt(x.Step).IsChorus))
            Play(track, piece, note, piece.Style.Double, note.Pitch + 12, 0.7);
        return track;
    }

    /// <summary>A wind that rises for a bar before each chorus.</summary>
    private static Track Wind(Composition piece)
    {
        var track = new Track("wind", -17, 0, 0.3);
        double bar = piece.Meter.Beats * piece.Meter.SecondsOfABeat;
        foreach (var chorus in piece.Passages.Where(x => x.IsChorus && x.Bar > 0))
            track.Add((chorus.Bar - 1) * bar, () => new Sweep(null, 500, 7500, bar, 0.97, 0.5, chorus.Bar));
        return track;
    }

    private static void Play(Track track, Composition piece, SungNote note, IInstrument instrument, int pitch, double strength)
    {
        double start = piece.Meter.SecondsAt(note.Step), seconds = (piece.Meter.SecondsAt(note.Release) - start) * 0.95;
        track.Add(start, instrument, new(pitch, seconds, note.Step % 4 == 0 ? strength : strength * 0.85, note.Step));
    }
}
