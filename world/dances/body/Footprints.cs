using System.Numerics;

namespace Troupe.World.Dances;

/// <summary>The way of one foot: it is planted, held up, or in the air between two prints.</summary>
internal sealed class Footprints
{
    private readonly List<(float Leaves, float Arrives, Print Print)> prints = [];

    public Print Last => prints[^1].Print;

    public void Add(float leaves, float arrives, Print print) => prints.Add((leaves, arrives, print));

    public Print At(float beat)
    {
        int index = Sorted.LastUpTo(prints, beat, x => x.Leaves);
        if (index <= 0) return prints[0].Print;
        var (from, (leaves, arrives, to)) = (prints[index - 1].Print, prints[index]);
        float part = Math.Clamp((beat - leaves) / (arrives - leaves), 0, 1), eased = Turns.Smooth(part);
        var print = new Print(Vector3.Lerp(from.At, to.At, eased), float.Lerp(from.Heel, to.Heel, eased), float.Lerp(from.Turn, to.Turn, eased));
        if (!from.IsDown || !to.IsDown || from.IsAt(to)) return print;
        float arc = MathF.Sin(MathF.PI * part), height = MathF.Min(0.06f, 0.025f + 0.15f * Vector3.Distance(from.At, to.At));
        return print with { At = print.At + Vector3.UnitY * (arc * height), Heel = print.Heel + arc * 18 };
    }

    /// <param name="At">The floor under the ball of the foot, lifted with it.</param>
    /// <param name="Heel">Degrees by which it is raised; below 0 the foot stands on it.</param>
    /// <param name="Turn">Degrees to her right.</param>
    public readonly record struct Print(Vector3 At, float Heel, float Turn)
    {
        public bool IsDown => At.Y < 0.001f;

        public bool IsAt(Print other) => Vector3.DistanceSquared(At, other.At) < 1e-6f;
    }
}
