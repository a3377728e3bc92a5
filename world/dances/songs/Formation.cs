using System.Numerics;
using Troupe.World.Stages;

namespace Troupe.World.Dances;

/// <summary>The two at either side of the middle, as the audience sees them.</summary>
[Flags]
internal enum Wings { None, Left, Right, Both }

/// <summary>Where the front five stand.</summary>
/// <param name="Width">Between neighbours.</param>
/// <param name="Depth">By column, from -2 to 2; the audience is towards -z.</param>
internal sealed record Formation(float Width, Func<int, float> Depth)
{
    public const int Places = 5;

    /// <summary>How far the singer comes to the front, and how far her neighbours make room.</summary>
    private const float Forwards = 0.45f, Back = 0.15f;

    public static readonly Formation Line = new(0.98f, _ => 0);
    public static readonly Formation Wedge = new(0.88f, column => 0.5f * Math.Abs(column) - 0.55f);
    public static readonly Formation Fan = new(1.04f, column => 0.3f * Math.Abs(column) - 0.8f);
    public static readonly Formation Bay = new(0.96f, column => 0.35f - 0.35f * Math.Abs(column));
    public static readonly Formation Rows = new(0.78f, column => Math.Abs(column) == 1 ? 0.45f : -0.35f);
    public static readonly Formation Arc = new(0.96f, column => 0.16f * column * column - 0.3f);
    public static readonly Formation Slant = new(0.93f, column => 0.28f * column);

    /// <summary>The place of her who stands before the others.</summary>
    public int? Leader { get; init; }

    /// <summary>Where the two have changed places, so that the end stands beside the middle.</summary>
    public Wings Crossed { get; init; }

    /// <summary>Place 0 is the middle, 1 and 2 are beside it, 3 and 4 the ends; the odd ones to the audience's left.</summary>
    public static int ColumnOf(int place) => (place + 1) / 2 * (place % 2 == 1 ? -1 : 1);

    /// <summary>Where somebody begins. Places 5 to 9 are a second row on the steps, in the same order, who stay where they are.</summary>
    public static Vector3 OriginOf(int place) => place < Places ? Line[place] : Deck.OnSteps(ColumnOf(place - Places) * 1.05f);

    /// <summary>Where she stands in this formation, counted as <see cref="ColumnOf"/>.</summary>
    public int ColumnNow(int place)
    {
        int column = ColumnOf(place);
        return Crossed.HasFlag(column < 0 ? Wings.Left : Wings.Right) ? 3 * Math.Sign(column) - column : column;
    }

    public Vector3 this[int place]
    {
        get
        {
            int column = ColumnNow(place);
            float back = Leader is not { } leader ? 0 : Math.Abs(column - ColumnNow(leader)) switch { 0 => -Forwards, 1 => Back, _ => 0 };
            return new(column * Width, 0, Depth(column) + back);
        }
    }
}
