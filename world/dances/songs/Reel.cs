using System.Numerics;
using System.Text;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.World.Dances;

/// <summary>Shots one after the other, as the files of a camera rig.</summary>
internal static class Reel
{
    /// <summary>The show samples its cameras at this rate, so a cut lies between two such frames.</summary>
    private const int Rate = 60;

    /// <summary>The moment of a cut: between two frames, so that the script's change of lens meets the jump.</summary>
    public static float CutAt(float seconds) => seconds <= 0 ? 0 : (MathF.Round(seconds * Rate) - 0.5f) / Rate;

    /// <summary>A rig of that name and its clip; the script may switch to the others.</summary>
    public static IEnumerable<(string Path, byte[] Bytes)> Files(string name, Clip clip, params (string Name, Clip Clip)[] others)
    {
        (string Name, Clip Clip)[] clips = [($"{name}_shots", clip), .. others];
        string names = string.Join("; ", clips.Select(x => x.Name));
        yield return ($"{name}.xml",
            Encoding.UTF8.GetBytes($"""<Object><ClipPlayer clips="{names}"/><Object name="{ZlDef.s_CAMERABONENAME}"/></Object>"""));
        foreach (var each in clips) yield return ($"{each.Name}.clip", ClipFile.Write(each.Clip));
    }

    public static Clip ToClip(IReadOnlyList<Shot> shots, Take[] takes)
    {
        // Cameras move slowly: a few keys a second, and two at the moment of each cut.
        var keys = shots.SelectMany(shot =>
        {
            float from = CutAt(shot.From), to = shot == shots[^1] ? shot.To : CutAt(shot.To);
            int count = (int)MathF.Ceiling((to - from) * 15);
            return Enumerable.Range(0, count + 1).Select(i => i == count ? to : float.Lerp(from, to, (float)i / count))
                .Select(time => (Time: time, Camera: shot.CameraAt(time, takes)));
        }).ToList();

        ClipTrack Track(string property, int width, IEnumerable<Vector4> values)
        {
            var track = new ClipTrack { Path = ZlDef.s_CAMERABONENAME, Property = property };
            track.SetKeys([.. keys.Select(x => x.Time)], [.. values], width);
            return track;
        }

        return new Clip
        {
            Length = shots[^1].To,
            Tracks =
            [
                Track("position", 3, keys.Select(x => new Vector4(x.Camera.At, 0))), Track("turn", 4, keys.Select(x => x.Camera.Turn.AsVector4())),
            ],
        };
    }
}
