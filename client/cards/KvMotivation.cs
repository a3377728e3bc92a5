namespace Troupe.Client;

/// <summary>An idol's motivation in percent; more than 100 is possible.</summary>
public class KvMotivation
{
    private readonly float[] mbrValues = new float[1];

    public float Get(int sIndex = 0) => mbrValues[sIndex];

    public KvMotivation(float fPercent = 0) => mbrValues[0] = Math.Max(0, fPercent);
}
