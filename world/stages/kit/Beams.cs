using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>Banks of four moving lights, and the clips that swing them to a song's bars. All banks have all clips.</summary>
internal static class Beams
{
    private const int Count = 4, KeysOfAClip = 96;

    /// <summary>
    /// A name, its bars, and a lamp's degrees outwards by the part of the clip, its side (-1, 1) and whether it is an outer one.
    /// </summary>
    private static readonly (string Name, int Bars, Func<float, int, bool, float> Angle)[] Moves =
    [
        ("drift", 8, (t, side, outer) => (outer ? 4 : 12) + 9 * Wave(t + (outer ? 0.3f : 0) + side * 0.12f)),
        ("sway", 2, (t, side, outer) => (outer ? -2 : 4) + side * 20 * Wave(t - (outer ? 0.04f : 0) * side)),
        ("cross", 2, (t, _, outer) => -6 + 28 * Wave(t + (outer ? 0.5f : 0))),
        ("fan", 1, (t, _, outer) => (outer ? -14 : 0) + (outer ? 24 : 20) * Wave(t)),
        ("snap", 2, (t, side, outer) => -4 + 24 * Snap(t * 4 + (outer ? 1 : 0)) * (t < 0.5f ? 1 : side)),
        ("focus", 4, (t, _, outer) => (outer ? -32 : -13) + 1.5f * Wave(t)),
    ];

    public static IEnumerable<(string, byte[])> Clips(Decor decor) => Moves.Select(move =>
    {
        var clip = new Clip { Length = move.Bars * decor.Bar, Wrap = ClipWrap.Loop };
        float[] parts = [.. Enumerable.Range(0, KeysOfAClip + 1).Select(key => (float)key / KeysOfAClip)];
        for (int lamp = 0; lamp < Count; lamp++)
        {
            var (side, outer) = PlaceOf(lamp);
            clip.Tracks.Add(new ClipTrack { Path = $"mount{lamp}/head", Property = "rotation" });
            clip.Tracks[^1].SetKeys(Array.ConvertAll(parts, t => t * clip.Length),
                Array.ConvertAll(parts, t => new Vector4(-side * move.Angle(t % 1, side, outer))), 1);
        }
        return ($"{move.Name}.clip", ClipFile.Write(clip));
    });

    /// <param name="inner">Where the inner lamp on the right is; the outer one follows.</param>
    /// <param name="size">A beam's length, and its half width at the end.</param>
    /// <param name="isBehind">It stands behind the set, and the light show goes without it.</param>
    public static ModelNode Bank(string name, Vector3 inner, Vector3 outer, bool hangs, Vector2 size, SKColor colour, bool isBehind = false)
    {
        var bank = new ModelNode(name);
        bank.Components.Add(new XElement(nameof(ClipPlayer), new XAttribute("clips", string.Join(';', Moves.Select(x => x.Name)))));
        ModelPart beam = Cone(size, 0.8f, colour), flare = Flare(colour);
        if (isBehind) beam = beam with { SortingOrder = (int)Order.BehindTheSet };
        for (int lamp = 0; lamp < Count; lamp++)
        {
            var (side, isOuter) = PlaceOf(lamp);
            var mount = bank.Add($"mount{lamp}", (isOuter ? outer : inner) * new Vector3(side, 1, 1));
            mount.Scale = new Vector3(1, hangs ? -1 : 1, 1);
            mount.Add("head").Parts.AddRange(isBehind ? [beam] : [beam, flare]);
            if (isBehind) mount.Components.Add(new XElement(nameof(ZlLowSpecHideTarget)));
        }
        return bank;
    }

    /// <summary>One steady beam from above, behind the middle of the stage; it is dark until the script says otherwise.</summary>
    public static ModelNode Spot()
    {
        var spot = new ModelNode(StageParts.Spot);
        var mount = spot.Add("mount", new Vector3(0, 6.4f, 1));
        mount.Scale = new Vector3(1, -1, 1);
        mount.Parts.AddRange([Cone(new Vector2(11, 2), 0.6f, SKColors.Transparent), Flare(SKColors.Transparent)]);
        return spot;
    }

    private static ModelPart Cone(Vector2 size, float strength, SKColor colour) => new Mould().Sheet(1, 1, (u, v) =>
    {
        float half = float.Lerp(0.07f, size.Y, v), x = (2 * u - 1) * half;
        return Mould.Vertex(new Vector3(x, v * size.X, 0), SKColors.White.Fade(strength), new Vector2(x, v)) with { Shade = half };
    }).Part(new ModelMaterial("LightBeam").With("_GlobalColor", Mould.ColorOf(colour)));

    private static ModelPart Flare(SKColor colour)
    {
        var mould = new Mould();
        mould.Lamp(default, 0.85f, Glow.Flare, SKColors.White);
        return mould.Part(Glows.Lamps(colour));
    }

    private static (int Side, bool IsOuter) PlaceOf(int lamp) => (lamp < Count / 2 ? -1 : 1, lamp is 0 or Count - 1);

    private static float Wave(float rounds) => MathF.Sin(rounds * MathF.Tau);

    /// <summary>From one end to the other at the start of each step, and a rest for what is left of it.</summary>
    private static float Snap(float steps) => ((int)steps % 2 * 2 - 1) * MathF.Cos(MathF.Min(1, steps % 1 * 2.5f) * MathF.PI);
}
