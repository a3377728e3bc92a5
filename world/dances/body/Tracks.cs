using System.Numerics;
using Troupe.Engine;
using Troupe.World.Figures;

namespace Troupe.World.Dances;

/// <summary>Makes clip tracks from a value for each frame, leaving out the keys that a straight line replaces.</summary>
internal static class Tracks
{
    /// <summary>In frames; it bounds the work of looking for straight lines.</summary>
    private const int LongestLine = 45;

    public static ClipTrack Position(string path, int rate, Vector3[] frames, float tolerance = 0.0005f) =>
        Thin(path, "position", rate, [.. frames.Select(x => new Vector4(x, 0))], 3, tolerance);

    /// <param name="tolerance">About half the angle, in radians.</param>
    public static ClipTrack Turn(string path, int rate, Quaternion[] frames, float tolerance)
    {
        var values = Array.ConvertAll(frames, x => x.AsVector4());
        for (int i = 1; i < values.Length; i++)
            if (Vector4.Dot(values[i - 1], values[i]) < 0) values[i] = -values[i];
        return Thin(path, "turn", rate, values, 4, tolerance);
    }

    /// <summary>A mesh's cell, which jumps when it changes.</summary>
    public static ClipTrack Cell(string path, int rate, int[] frames)
    {
        int[] changes = [.. Enumerable.Range(0, frames.Length).Where(i => i == 0 || frames[i] != frames[i - 1])];
        var track = new ClipTrack { Path = path, Property = $"{nameof(MeshView)}.{nameof(MeshView.Cell)}", Jumps = true };
        track.SetKeys([.. changes.Select(i => (float)i / rate)], [.. changes.Select(i => new Vector4(Expression.Shift(frames[i]), 0, 0))], 2);
        return track;
    }

    private static ClipTrack Thin(string path, string property, int rate, Vector4[] values, int width, float tolerance)
    {
        bool IsStraight(int from, int to)
        {
            for (int i = from + 1; i < to; i++)
                if (Vector4.Distance(Vector4.Lerp(values[from], values[to], (float)(i - from) / (to - from)), values[i]) > tolerance)
                    return false;
            return true;
        }

        List<int> kept = [0];
        for (int i = 1; i < values.Length; i++)
            if (i == values.Length - 1 || i - kept[^1] >= LongestLine || !IsStraight(kept[^1], i + 1)) kept.Add(i);
        var track = new ClipTrack { Path = path, Property = property };
        track.SetKeys([.. kept.Select(i => (float)i / rate)], [.. kept.Select(i => values[i])], width);
        return track;
    }
}
