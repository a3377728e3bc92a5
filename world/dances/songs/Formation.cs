using System.Numerics;
using Troupe.World.Stages;

namespace Troupe.World.Dances;

/// <summary>Where the front five stand. All keep their order from left to right, so that nobody's way crosses another's.</summary>
/// <param name="Width">Between neighbours.</param>
/// <param name="Depth">By column, from -2 to 2; the audience is towards -z.</param>
internal sealed record Formation(float Width, Func<int, float> Depth)
{
    public const int Places = 5;

    public static readonly Formation Line = new(0.98f, _ => 0);
    public static readonly Formation Wedge = new(0.88f, column => 0.5f * Math.Abs(column) - 0.55f);
    public static readonly Formation Bay = new(0.96f, column => 0.35f - 0.35f * Math.Abs(column));
    public static readonly Formation Rows = new(0.78f, column => Math.Abs(column) == 1 ? 0.45f : -0.35f);
    public static readonly Formation Arc = new(0.96f, column => 0.16f * column * column - 0.3f);
    public static readonly Formation Slant = new(0.93f, column => 0.28f * column);

    /// <summary>Place 0 is the middle, 1 and 2 are beside it, 3 and 4 the ends; the odd ones to the audience's left.</summary>
    public static int ColumnOf(int place) => (place + 1) / 2 * (place % 2 == 1 ? -1 : 1);

    /// <summary>Where somebody begins. Places 5 to 9 are a second row on the steps, in the same order, who stay where they are.</summary>
    public static Vector3 OriginOf(int place) => place < Places ? Line[place] : Deck.OnSteps(ColumnOf(place - Places) * 1.05f);

    public Vector3 this[int place] => new(ColumnOf(place) * Width, 0, Depth(ColumnOf(place)));
}
