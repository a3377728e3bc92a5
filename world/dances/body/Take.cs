using System.Numerics;
using Troupe.Engine;
using Troupe.World.Figures;

namespace Troupe.World.Dances;

/// <summary>A dancer filmed frame by frame: what clips are made from, and what cameras look at.</summary>
internal sealed class Take(Dancer dancer, float seconds)
{
    public const int Rate = 30;

    public float Seconds { get; } = seconds;
    public Posture[] Frames { get; } = [.. Enumerable.Range(0, (int)MathF.Ceiling(seconds * Rate) + 1).Select(frame => dancer.At((float)frame / Rate))];

    private Vector3[] Eyes => field ??= Array.ConvertAll(Frames, x => x.Carry(Skeleton.Head, Skeleton.EyesAt));

    public Posture At(float seconds) => Frames[Math.Clamp((int)MathF.Round(seconds * Rate), 0, Frames.Length - 1)];

    /// <summary>Leads the last second over to the first frame, for a dance that ends about as it began.</summary>
    public void CloseLoop()
    {
        for (int i = 1; i <= Rate; i++)
        {
            var late = Frames[^(Rate + 1 - i)];
            float share = Spline.Ramp(0, Rate, i);
            var led = Frames[^(Rate + 1 - i)] = new Posture(Vector3.Lerp(late.Hips, Frames[0].Hips, share));
            foreach (var bone in Skeleton.All) led[bone] = Quaternion.Slerp(late[bone], Frames[0][bone], share);
        }
    }

    /// <summary>Where her eyes are, without what she does within a beat or so: a camera may follow this.</summary>
    public Vector3 SteadyEyes(float seconds)
    {
        const float Reach = 0.8f;
        var sum = Vector4.Zero;
        for (int frame = (int)MathF.Ceiling((seconds - Reach) * Rate); frame <= (seconds + Reach) * Rate; frame++)
        {
            float weight = 1 + MathF.Cos(MathF.PI * ((float)frame / Rate - seconds) / Reach);
            sum += new Vector4(Eyes[Math.Clamp(frame, 0, Eyes.Length - 1)], 1) * weight;
        }
        return sum.AsVector3() / sum.W;
    }

    /// <param name="origin">Where the model will be put.</param>
    public Clip ToClip(Vector3 origin = default, ClipWrap wrap = ClipWrap.Once)
    {
        var clip = new Clip { Length = Seconds, Wrap = wrap };
        clip.Tracks.Add(Tracks.Position(Skeleton.Root.Path, Rate, [.. Frames.Select(x => x.Hips with { Y = 0 } - origin)]));
        clip.Tracks.Add(Tracks.Position(Skeleton.Hip.Path, Rate, [.. Frames.Select(x => Vector3.UnitY * x.Hips.Y)]));
        Limbs[] sides = [Skeleton.Left, Skeleton.Right];
        var fingers = sides.SelectMany(x => x.Fingers).SelectMany(x => x).ToHashSet();
        foreach (var bone in Skeleton.All.Except([Skeleton.Root, Skeleton.Facial]))
        {
            // What carries the feet must be exact, or they slip.
            bool carries = bone == Skeleton.Hip || sides.Any(x => bone == x.UpLeg || bone == x.Knee);
            float tolerance = carries ? 0.001f : fingers.Contains(bone) ? 0.03f : 0.003f;
            clip.Tracks.Add(Tracks.Turn(bone.Path, Rate, [.. Frames.Select(x => x[bone])], tolerance));
        }
        return clip;
    }
}
