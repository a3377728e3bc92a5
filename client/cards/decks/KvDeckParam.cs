namespace Troupe.Client;

/// <summary>The parameters of all cards of a deck together.</summary>
public class KvDeckParam
{
    public int vocalPoint, dancePoint, visualPoint;

    public int GetTotalAllParam() => vocalPoint + dancePoint + visualPoint;
}
