namespace Troupe.Client;

/// <summary>Leaves sparks where its object has been. They are made once and used in turn.</summary>
public class KvSparkTrail : Component
{
    /// <summary>Each plays its default clip when its turn comes.</summary>
    public List<ClipPlayer> sparks = [];

    /// <summary>From one spark to the next.</summary>
    public float spacing = 24;

    private Vector3[] places = [];
    private Vector3 last;
    private int next;

    protected override void OnStarted()
    {
        places = new Vector3[sparks.Count];
        last = Object.Position;
    }

    protected override void OnLateFrame()
    {
        var way = Object.Position - last;
        // After a leap the sparks lie along the way, too.
        for (float left = way.Length(); left >= spacing; left -= spacing)
        {
            last += Vector3.Normalize(way) * spacing;
            places[next] = last;
            sparks[next].Stop();
            sparks[next].Play();
            next = (next + 1) % sparks.Count;
        }
        for (int i = 0; i < places.Length; i++) sparks[i].Object.Position = places[i];
    }
}
