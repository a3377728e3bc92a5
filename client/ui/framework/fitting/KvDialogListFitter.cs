namespace Troupe.Client;

/// <summary>
/// Makes a dialog only as high as its list is long, between <see cref="least"/> and the height in its template. The list stays in the
/// middle; what stands above or below it is anchored to the dialog's edges.
/// </summary>
public class KvDialogListFitter : Component
{
    private const float c_QUICKNESS = 16;

    [Set] public ScrollView list;
    public float least = 330;

    private float room, height, spare = -1;

    protected override void OnStarted() => (room, height) = (list.Object.Size.Y, Object.Size.Y);

    protected override void OnLateFrame()
    {
        float wanted = Math.Clamp(room - (list.Content?.Size.Y ?? 0), 0, height - least);
        if (spare == wanted) return;
        float way = wanted - spare;
        spare = spare < 0 || MathF.Abs(way) < 1 ? wanted : spare + way * (1 - MathF.Exp(-c_QUICKNESS * Time.RealDelta));
        Object.Size = Object.Size with { Y = height - spare };
        list.Object.Size = list.Object.Size with { Y = room - spare };
        if (wanted > 0) list.NormalizedPosition = Vector2.UnitY;
    }
}
