namespace Troupe.Client;

/// <summary>Marks a mesh of glow sticks that its shader moves; see <see cref="ZlCyalumeCollection"/>.</summary>
public class ZlCyalumeClip : Component
{
    public ZlCyalumeParameter? parameter;

    public ZlCyalumeParameter? Parameter => parameter;

    public Material? Material => Get<MeshView>()?.Material;
}
