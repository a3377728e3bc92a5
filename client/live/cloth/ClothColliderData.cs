namespace Troupe.Client;

/// <summary>A collider's sphere in the world.</summary>
public struct ClothColliderData
{
    public float radius;
    public Vector3 position;
}
