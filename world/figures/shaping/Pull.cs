namespace Troupe.World.Figures;

/// <summary>Which bones move a point: at most four, their shares adding up to 1.</summary>
internal readonly record struct Pull((Bone Bone, float Share)[] Shares)
{
    public static implicit operator Pull(Bone bone) => new([(bone, 1)]);

    public static Pull Mix(Pull from, Pull to, float t)
    {
        if (t < 0.01f) return from;
        if (t > 0.99f) return to;
        var all = new List<(Bone Bone, float Share)>(8);
        foreach (var (bone, share) in from.Shares) all.Add((bone, share * (1 - t)));
        foreach (var (bone, share) in to.Shares)
            if (all.FindIndex(x => x.Bone == bone) is var known and >= 0) all[known] = (bone, all[known].Share + share * t);
            else all.Add((bone, share * t));
        all.Sort((a, b) => b.Share.CompareTo(a.Share));
        if (all.Count > 4) all.RemoveRange(4, all.Count - 4);
        float sum = all.Sum(x => x.Share);
        return new([.. all.Select(x => (x.Bone, x.Share / sum))]);
    }

    /// <summary>Hands over to another as <paramref name="x"/> runs between two values.</summary>
    public Pull Then(Pull next, float from, float to, float x) => Mix(this, next, Spline.Ramp(from, to, x));
}
