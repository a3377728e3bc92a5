namespace Kv.ClothBone.Job;

/// <summary>The world pose of a chain's anchor.</summary>
public struct ParentData
{
    public Vector3 eulerAngles, scale, position;
    public Quaternion rotation;
}
