/*
 * Writes one player's track by walking the piece's passages in order, bar by bar, and reading a
 * pattern letter by letter against the chord at each step. The player's role decides what a letter
 * means: a bass note, a chord or a note of a broken chord. All of them end in Strike, which turns
 * steps into seconds and adds small irregularities. The voicing is handed on by reference, so each
 * chord is laid out from the one before it. The noise runs on from one Play to the next, so the
 * order in which players are asked matters.
 */
namespace Troupe.World.Music;

/// <summary>Turns the band's patterns into basses and chords over a piece's harmony.</summary>
internal sealed class Arranger(Composition piece)
{
    private const int LowestBass = 28;

    private readonly Meter meter = piece.Meter;
    private Noise hand = new(piece.Seed * 17 + 3);
    /// <summary>
    /// Set by Play for each passage and multiplied into each note by Strike, so it has to be set
    /// before anything is struck.
    /// </summary>
    private double force = 1;

    public Track Play(Player player)
    {
        var track = new Track(player.Name, player.Level, player.Pan, player.Room) { Duck = player.Duck, Effects = player.Effects };
        int[] voicing = [];
        foreach (var passage in piece.Passages)
        {
            force = passage.Kind == PassageKind.End ? 0.9 : passage.Force;
            if (passage.Kind == PassageKind.End) End(track, player, passage, ref voicing);
            else
                for (int bar = passage.Bar; bar < passage.EndBar; bar++) PlayBar(track, player, passage, bar, ref voicing);
        }
        return track;
    }

    /// <summary>The last chords ring out over the bass's low root.</summary>
    private void End(Track track, Player player, Passage passage, ref int[] voicing)
    {
        // One stroke per chord, cut at the passage's end. Broken players match neither branch and
        // stay silent here.
        for (int step = passage.Bar * meter.Bar, end = passage.EndBar * meter.Bar; step < end;)
        {
            int length = Math.Min(end, piece.ChordAt(step).End) - step;
            if (player.Role == Role.Bass) PlayBass(track, player, step, length, 'r');
            else if (player.Role == Role.Chords) PlayChord(track, player, step, length, 0.9, ref voicing);
            step += length;
        }
    }

    private void PlayBar(Track track, Player player, Passage passage, int bar, ref int[] voicing)
    {
        int start = bar * meter.Bar;
        string pattern = meter.BarOf(player.Patterns[passage.Level], bar - passage.Bar);
        for (int i = 0; i < meter.Bar; i++)
        {
            // A '-' was already counted by the note before it. One that opens a bar sounds
            // nothing, since notes are not held over the bar line.
            if (pattern[i] is '.' or '-' || piece.ChordAt(start + i).IsSilent) continue;
            int length = 1;
            while (i + length < meter.Bar && pattern[i + length] == '-' && !piece.ChordAt(start + i + length).IsSilent) length++;
            if (player.Role == Role.Bass) PlayBass(track, player, start + i, length, pattern[i]);
            else if (player.Role == Role.Broken) PlayBroken(track, player, start + i, length, pattern[i] - '0', ref voicing);
            else PlayChords(track, player, start + i, length, pattern[i] == 'X' ? 0.9 : 0.68, ref voicing);
        }
    }

    private void PlayBass(Track track, Player player, int step, int length, char letter)
    {
        var chord = piece.ChordAt(step).Chord;
        // Both roots lie from 28 to 39, so the line never leaps more than 11 half tones between
        // them.
        int root = Above(LowestBass, chord.Bass), next = Above(LowestBass, piece.ChordAt(step + length + 1).Chord.Bass);
        int fifth = First(root, chord, 7, 6, 8);
        int pitch = letter switch
        {
            'r' => root,
            't' => First(root, chord, 4, 3, 7),
            'f' => fifth,
            'o' => root + 12,
            'n' => next == root ? fifth : next + (next > root ? -1 : 1) * (hand.Part() < 0.5 ? 1 : 2),
            _ => throw new FormatException($"'{letter}' is no note of a bass"),
        };
        Strike(track, player, step, length * 0.92, pitch, step % 4 == 0 ? 0.85 : 0.7);
    }

    /// <summary>A chord that is held follows the harmony.</summary>
    private void PlayChords(Track track, Player player, int step, int length, double strength, ref int[] voicing)
    {
        for (int end = step + length; step < end;)
        {
            // A chord held for 8 steps over a change after 4 is struck twice, 4 steps each.
            int until = Math.Min(end, piece.ChordAt(step).End);
            PlayChord(track, player, step, until - step, strength, ref voicing);
            step = until;
        }
    }

    private void PlayChord(Track track, Player player, int step, int length, double strength, ref int[] voicing)
    {
        var chord = piece.ChordAt(step).Chord;
        int root = Above(player.Low, chord.Root);
        // Down there only a fifth is clear.
        voicing = player.Low < 50 ? [root, root + 7] : Voicing.Next(voicing, chord, player.Low);
        for (int i = 0; i < voicing.Length; i++)
            Strike(track, player, step, length * 0.96, voicing[i], strength * (i == voicing.Length - 1 ? 1 : 0.9), i * player.Strum);
    }

    private void PlayBroken(Track track, Player player, int step, int length, int index, ref int[] voicing)
    {
        voicing = Voicing.Next(voicing, piece.ChordAt(step).Chord, player.Low);
        // Indices past the top go on an octave higher: with three voices, 4 is the second voice
        // plus 12.
        int pitch = voicing[index % voicing.Length] + 12 * (index / voicing.Length);
        Strike(track, player, step, length * 1.3, pitch, step % 4 == 0 ? 0.8 : 0.62);
    }

    private void Strike(Track track, Player player, int step, double length, int pitch, double strength, double late = 0)
    {
        // The irregularity could push a note at the very start below zero. Lengths come in steps,
        // four to a beat.
        double time = Math.Max(0, meter.SecondsAt(step) + late + hand.Next() * 0.003),
            seconds = Math.Max(0.05, length * meter.SecondsOfABeat / 4);
        track.Add(time, player.Instrument, new(pitch, seconds, strength * force * (1 + 0.07 * hand.Next()), hand.Below(1000)));
    }

    /// <summary>The first pitch of a note from a lowest one on.</summary>
    private static int Above(int low, int note) => low + (note - low % 12 + 12) % 12;

    /// <summary>The first of the steps above a root that the chord has; a fifth when it has none.</summary>
    private static int First(int root, Chord chord, params ReadOnlySpan<int> steps)
    {
        // The order of the steps is the order of preference: 4, 3, 7 finds a major third before a
        // minor one.
        foreach (int step in steps)
            if (chord.Has(root + step)) return root + step;
        return root + 7;
    }
}
