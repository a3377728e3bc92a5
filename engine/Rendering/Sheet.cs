namespace Troupe.Engine;

/// <summary>
/// Batches that are drawn into one picture: the camera's target itself or, deeper, a picture as large, on which groups
/// that are to appear as a whole stand where they will be seen. Groups that do not overlap share one.
/// </summary>
internal sealed class Sheet(int depth)
{
    /// <summary>How far back a mesh looks for its kind.</summary>
    private const int Reach = 16;

    private readonly List<Bounds> taken = [];

    /// <summary>0 for the target; a sheet is drawn before those that lie less deep.</summary>
    public int Depth => depth;

    public List<Batch> Batches { get; } = [];

    /// <summary>Null for the target.</summary>
    public RenderTexture? Picture { get; private set; }

    /// <summary>The part of the sheet that holds groups, drawn or yet to be drawn.</summary>
    public Bounds Used { get; private set; }

    /// <summary>Keeps a place for a group unless another one stands there.</summary>
    public bool Take(Bounds place, View view)
    {
        foreach (var other in taken)
            if (other.Overlaps(place)) return false;
        Used = taken.Count == 0 ? place : Used.Join(place);
        taken.Add(place);
        Fit(view);
        return true;
    }

    /// <summary>Makes the picture large enough; within one drawing only the first call can change it.</summary>
    private void Fit(View view)
    {
        int width = (int)MathF.Ceiling(view.Area.Right), height = (int)MathF.Ceiling(view.Area.Top);
        if (Picture is { } old && old.Width >= width && old.Height >= height) return;
        EngineObject.DestroyNow(Picture);
        Picture = new RenderTexture(width, height) { Name = "Sheet" };
    }

    /// <summary>The batch that takes a mesh: the last one of its kind unless something drawn since lies under it.</summary>
    public Batch Find(in BatchKey key, Bounds place, List<Batch> spare)
    {
        for (int i = Batches.Count - 1, last = Math.Max(0, Batches.Count - Reach); i >= last; i--)
        {
            if (Batches[i].Key == key) return Batches[i];
            if (Batches[i].Touches(place)) break;
        }
        var batch = spare.Count > 0 ? spare[^1] : new Batch();
        if (spare.Count > 0) spare.RemoveAt(spare.Count - 1);
        batch.Begin(key);
        Batches.Add(batch);
        return batch;
    }

    public void Clear(List<Batch> spare)
    {
        foreach (var batch in Batches) batch.Begin(default);
        spare.AddRange(Batches);
        Batches.Clear();
        taken.Clear();
    }
}
