namespace Troupe.Engine;

/// <summary>A value over time, smooth between its keys, which stand in order of time.</summary>
public sealed class Curve
{
    public List<CurveKey> Keys = [];

    /// <summary>The value at a time; before the first key and after the last one theirs, 0 without keys.</summary>
    public float At(float time)
    {
        int count = Keys.Count;
        if (count == 0) return 0;
        if (!(time > Keys[0].Time)) return Keys[0].Value;
        if (time >= Keys[count - 1].Time) return Keys[count - 1].Value;
        int low = 0, high = count - 1;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (Keys[middle].Time <= time) low = middle;
            else high = middle;
        }
        CurveKey a = Keys[low], b = Keys[high];
        // An endless slope marks a jump.
        if (!float.IsFinite(a.OutSlope) || !float.IsFinite(b.InSlope)) return a.Value;
        float span = b.Time - a.Time, t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutSlope
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InSlope;
    }
}
