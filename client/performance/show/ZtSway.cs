namespace Troupe.Client;

/// <summary>Swings its object with the beat: a glow stick, a beam of light. Neighbours in a row swing a little after one another.</summary>
public class ZtSway : Component
{
    /// <summary>Degrees to each side; beats for there and back; how far it bobs on each beat.</summary>
    public float angle = 20, beats = 2, bob;

    /// <summary>By how much it may stand off its place, as people do.</summary>
    public Vector2 scatter;

    private ZtBeat beat = null!;
    private Vector3 home;
    private float rest, lag;

    protected override void OnStarted()
    {
        var chance = new Vector2(Loop.Random.NextSingle(), Loop.Random.NextSingle()) * 2 - Vector2.One;
        beat = GetAbove<ZtBeat>()!;
        rest = Object.Angles.Z;
        home = Object.LocalPosition + new Vector3(chance * scatter, 0);
        lag = Object.LocalPosition.X / 4000 + chance.Y * 0.08f;
    }

    protected override void OnFrame()
    {
        float turn = (beat.Now - lag) * MathF.PI;
        Object.Angles = new(0, 0, rest + angle * MathF.Cos(2 * turn / beats));
        Object.LocalPosition = home + Vector3.UnitY * bob * MathF.Abs(MathF.Sin(turn));
    }
}
