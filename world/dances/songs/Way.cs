using System.Numerics;

namespace Troupe.World.Dances;

/// <summary>How somebody gets from her place in one formation to that in the next.</summary>
internal readonly record struct Way(Vector3 From, Vector3 To, float Tempo)
{
    /// <summary>Metres a beat: any quicker, and a sidestep would cross the legs.</summary>
    private const float Sidestep = 0.11f, Forwards = 0.25f;

    /// <summary>Two who change places take so many seconds, turn to where they go, and keep so far from the straight line.</summary>
    private const float Exchange = 1.9f, Turn = 65, Bend = 0.4f;

    private float Aside => To.X - From.X;
    private bool IsExchange => MathF.Abs(Aside) > 0.6f;

    public int Beats => IsExchange ? Math.Max(4, (int)MathF.Round(Exchange * Tempo / 60))
        : 2 * (int)MathF.Ceiling(MathF.Max(MathF.Abs(Aside) / Sidestep, MathF.Abs(To.Z - From.Z) / Forwards) / 2);

    /// <summary>Where a step leads, and how many degrees to her right she is turned there.</summary>
    /// <param name="beat">From 0, when she sets out.</param>
    public (Vector3 At, float Facing) At(float beat)
    {
        if (!IsExchange) return (Vector3.Lerp(From, To, MathF.Min(1, (beat + 1) / MathF.Max(1, Beats - 1))), 0);
        float part = (beat + 1) / Beats, arc = MathF.Sin(MathF.PI * part);
        // She who goes outwards passes in front.
        float bend = MathF.Abs(To.X) > MathF.Abs(From.X) ? -Bend : Bend;
        var backwards = Vector3.Normalize(Vector3.Cross(To - From, Vector3.UnitY)) * MathF.Sign(Aside);
        return (Vector3.Lerp(From, To, part) + backwards * (bend * arc), -MathF.Sign(Aside) * Turn * arc);
    }
}
