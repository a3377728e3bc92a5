namespace Troupe.Client;

/// <summary>A sphere that hair and skirts keep out of. No scale changes its radius.</summary>
public sealed class ZlClothCollider : Component
{
    public float radius;

    public void GetColliderData(ref ClothColliderData data)
    {
        data.position = Object.Position;
        data.radius = radius;
    }
}
