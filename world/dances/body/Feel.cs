namespace Troupe.World.Dances;

/// <summary>The manner in which moves are danced.</summary>
/// <param name="Snap">0 flows from pose to pose; 1 winds up, hits the beat and holds.</param>
/// <param name="Bounce">How many metres the hips dip on a beat.</param>
internal sealed record Feel(float Tempo, float Snap, float Bounce)
{
    public bool IsSoft => Snap == 0;

    public static Feel Of(string mood, float tempo) => mood switch
    {
        "ballad" => new(tempo, 0, 0.008f),
        "waltz" => new(tempo, 0, 0.01f),
        "swing" => new(tempo, 0.55f, 0.028f),
        "rock" => new(tempo, 0.85f, 0.032f),
        "techno" => new(tempo, 1, 0.022f),
        "march" => new(tempo, 0.9f, 0.02f),
        _ => new(tempo, 0.7f, 0.028f),
    };

    public float BeatsOf(float seconds) => seconds * Tempo / 60;
}
