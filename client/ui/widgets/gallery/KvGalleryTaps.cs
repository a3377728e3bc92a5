namespace Troupe.Client;

/// <summary>Repeats an effect at places side by side, each a little later, so that one picture shows its whole course.</summary>
public class KvGalleryTaps : Component
{
    [Set] public SceneObject effect;
    public float interval = 0.07f, step = 130;
    public int places = 8;

    private float waited;
    private int next;

    protected override void OnFrame()
    {
        waited += Time.RealDelta;
        if (waited < interval) return;
        waited = 0;
        effect.Copy(Object).LocalPosition = new Vector3((next - (places - 1) / 2f) * step, 0, 0);
        next = (next + 1) % places;
    }
}
