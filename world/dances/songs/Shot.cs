using System.Numerics;
using Troupe.World.Figures;

namespace Troupe.World.Dances;

/// <summary>How much of the idols a shot shows.</summary>
internal enum Framing { Face, Waist, Knees, Figure, Hall }

/// <summary>What a camera does between two cuts: it looks at some idols and makes one slow move.</summary>
/// <param name="Places">Whom it shows.</param>
internal sealed record Shot(Framing Framing, params int[] Places)
{
    /// <summary>Pictures are composed for the window's usual shape.</summary>
    private const float Aspect = 16f / 9;

    public float From { get; init; }
    public float To { get; init; }

    /// <summary>Degrees round the idols, to the audience's right, at the beginning and at the end.</summary>
    public (float From, float To) Around { get; init; }

    /// <summary>Degrees above them. Never below: nobody looks up at a skirt.</summary>
    public (float From, float To) Above { get; init; } = (3, 3);

    /// <summary>Of the distance that just frames them.</summary>
    public (float From, float To) Distance { get; init; } = (1.04f, 0.98f);

    /// <summary>Degrees by which the horizon is tilted.</summary>
    public float Roll { get; init; }

    /// <summary>The angle of view, in degrees.</summary>
    public float Lens { get; init; } = Framing switch { Framing.Hall => 26, Framing.Figure => 19, Framing.Knees => 16, _ => 12.6f };

    /// <summary>Metres kept free above their heads, for what the game writes there.</summary>
    public float Headroom { get; init; }

    /// <summary>Of the picture's half width, by which they stand right of its middle.</summary>
    public float Aside { get; init; }

    /// <summary>How much of the window's width it fills.</summary>
    public float Width { get; init; } = 1;

    public bool IsClose => Framing == Framing.Face && Places.Length == 1;

    public Shot Mirrored => this with { Around = (-Around.From, -Around.To), Roll = -Roll };

    public View CameraAt(float seconds, Take[] takes)
    {
        float part = Math.Clamp((seconds - From) / (To - From), 0, 1), moved = float.Lerp(part, Turns.Smooth(part), 0.35f);
        float Now((float From, float To) way) => float.Lerp(way.From, way.To, moved);
        var turn = Turns.Of(new(-Now(Above), -Now(Around), Roll));

        // Several idols are framed by where they are in the middle of the shot, so that the picture does not breathe with them.
        var middle = Array.ConvertAll(Places, place => takes[place].SteadyEyes((From + To) / 2));
        var eyes = Places.Length == 1 ? Vector3.Lerp(middle[0], takes[Places[0]].SteadyEyes(seconds), 0.8f)
            : middle.Aggregate(Vector3.Add) / middle.Length;
        var across = Vector3.Transform(Vector3.UnitX, Turns.Right(-(Around.From + Around.To) / 2));
        float width = 2 * middle.Max(x => MathF.Abs(Vector3.Dot(x - eyes, across))) + (Places.Length > 1 ? 1.25f : 0);
        var (height, level) = Framing switch
        {
            Framing.Face => (0.78f, eyes.Y - 0.05f),
            Framing.Waist => (1.15f, eyes.Y - 0.17f),
            Framing.Knees => (1.55f, 1.04f),
            Framing.Figure => (2.15f, 0.86f),
            _ => (6.2f, 1.9f),
        };
        float tall = MathF.Max(height, width / (Aspect * Width));
        // What a wide group leaves over goes mostly above their heads, where the stage is.
        var aim = eyes with { Y = level + Headroom + (Framing == Framing.Figure ? 0.2f : -0.2f) * (tall - height) };
        var opening = new Vector2(Aspect * Width, 1) * MathF.Tan(float.DegreesToRadians(Lens) / 2);
        float distance = Now(Distance) * tall / 2 / opening.Y;
        aim -= Vector3.Transform(Vector3.UnitX, turn) * (Aside * distance * opening.X);
        return new(aim - Vector3.Transform(Vector3.UnitZ, turn) * distance, turn, aim, opening);
    }
}
