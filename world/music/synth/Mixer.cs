/*
 * Turns tracks of timed cues into one stereo recording, a block of 64 samples at a time. Play
 * first finds a gain for each track; for that, GainFor renders a stretch of it through a separate
 * Player and measures it with Master.Loudness. The main loop then takes a block from each Player,
 * ducks and pans it, and sends a share to one common Room. Players keep voices and effects going
 * between blocks, so Fill must be called with starts that rise block by block.
 */
namespace Troupe.World.Music;

/// <summary>Plays tracks together in a room.</summary>
internal sealed class Mixer(IReadOnlyList<Track> tracks)
{
    public const int Rate = 48_000, Block = 64;

    /// <summary>Times at which ducking tracks step back.</summary>
    public IReadOnlyList<double> Kicks { get; init; } = [];
    /// <summary>Whether there is a sound check. Without one tracks sound as loud as they are.</summary>
    public bool IsBalanced { get; init; } = true;
    public double RoomSeconds { get; init; } = 1.5;
    public double RoomGain { get; init; } = 0.5;

    /// <summary>The sound of the given length, cut off at its end.</summary>
    public Recording Play(double seconds)
    {
        int length = (int)Math.Round(seconds * Rate);
        var recording = new Recording(length);
        var players = tracks.Select(x => new Player(x, IsBalanced ? GainFor(x) : 1)).ToArray();
        var room = new Room(RoomSeconds);
        float[] left = new float[Block], right = new float[Block], send = new float[Block];
        int kick = -1;
        for (int start = 0; start < length; start += Block)
        {
            int count = Math.Min(Block, length - start);
            while (kick + 1 < Kicks.Count && Kicks[kick + 1] * Rate <= start) kick++;
            // Before the first kick, 9 seconds count as long enough ago that nothing ducks.
            double sinceKick = kick < 0 ? 9 : start / (double)Rate - Kicks[kick];
            // Falls from 1 to nearly 0 within 4 ms of a kick, then climbs evenly back to 1 at 240
            // ms; at 120 ms it is 0.5.
            float duck = (float)(1 - Math.Clamp(1 - sinceKick / 0.24, 0, 1) * Math.Min(1, sinceKick / 0.004));
            Array.Clear(send);
            Span<float> toLeft = recording.Left.AsSpan(start, count), toRight = recording.Right.AsSpan(start, count);
            foreach (var player in players)
            {
                if (!player.Fill(start, left, right)) continue;
                float gain = (float)(player.Gain * (1 - player.Track.Duck * (1 - duck)));
                // The squares add up to 2, so the power stays equal wherever the track stands: 1
                // and 1 in the middle, 0 and 1.41 at the far right.
                float l = gain * (float)Math.Sqrt(1 - player.Track.Pan), r = gain * (float)Math.Sqrt(1 + player.Track.Pan);
                float toRoom = (float)player.Track.Room * gain;
                for (int i = 0; i < count; i++)
                {
                    toLeft[i] += left[i] * l;
                    toRight[i] += right[i] * r;
                    send[i] += (left[i] + right[i]) * toRoom;
                }
            }
            // Runs even when no track sounds, or the echoes would stop short instead of dying
            // away.
            room.Add(send.AsSpan(0, count), toLeft, toRight, (float)RoomGain);
        }
        return recording;
    }

    /// <summary>A sound check: the track plays its busiest seconds alone, and is turned until they are as loud as they should be.</summary>
    private static double GainFor(Track track)
    {
        const int Window = 6 * Rate, Reference = -22;
        var cues = track.InOrder();
        if (cues.Count == 0) return 0;
        int start = 0, most = 0;
        for (int first = 0, last = 0; last < cues.Count; last++)
        {
            while (cues[last].Start - cues[first].Start > Window) first++;
            // Only a higher count wins, so of equally busy windows the earliest is kept.
            if (last - first + 1 <= most) continue;
            start = cues[first].Start;
            most = last - first + 1;
        }
        var player = new Player(track, 1, start);
        var recording = new Recording(Window);
        float[] left = new float[Block], right = new float[Block];
        for (int at = 0; at < Window; at += Block)
        {
            if (!player.Fill(start + at, left, right)) continue;
            left.CopyTo(recording.Left.AsSpan(at));
            right.CopyTo(recording.Right.AsSpan(at));
        }
        // A track measured at -28 with a Level of 0 lacks 6 decibels and gets a gain of about 2.
        return Math.Pow(10, (Reference + track.Level - Master.Loudness(recording)) / 20);
    }

    private sealed class Player(Track track, double gain, int from = 0)
    {
        /// <summary>Effects go on for so long after the last voice.</summary>
        private const int Afterwards = 3 * Rate;

        private readonly List<(int Start, Func<Voice> Make)> cues = [.. track.InOrder().Where(x => x.Start >= from)];
        private readonly List<Voice> voices = [];
        private readonly Action<float[], float[]>[] effects = [.. track.Effects.Select(x => x.Begin())];
        private int next, lastSound = -Afterwards;

        public Track Track => track;
        public double Gain => gain;

        public bool Fill(int start, float[] left, float[] right)
        {
            bool hasCue = next < cues.Count && cues[next].Start < start + Block;
            // On false the buffers still hold the block before, so the caller must skip them.
            if (!hasCue && voices.Count == 0 && (effects.Length == 0 || start - lastSound > Afterwards)) return false;
            Array.Clear(left);
            Array.Clear(right);
            int kept = 0;
            // Voices that go on move down over those that have ended; the rest is cut off after
            // the loop.
            for (int i = 0; i < voices.Count; i++)
                if (voices[i].Add(left, right)) voices[kept++] = voices[i];
            voices.RemoveRange(kept, voices.Count - kept);
            for (; next < cues.Count && cues[next].Start < start + Block; next++)
            {
                var voice = cues[next].Make();
                // A cue at sample 100, in the block from 64, starts at offset 36: notes are exact
                // to the sample, not to the block.
                int offset = Math.Max(0, cues[next].Start - start);
                if (voice.Add(left.AsSpan(offset), right.AsSpan(offset))) voices.Add(voice);
            }
            if (voices.Count > 0) lastSound = start;
            foreach (var effect in effects) effect(left, right);
            return true;
        }
    }
}
