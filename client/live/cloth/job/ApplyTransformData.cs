namespace Kv.ClothBone.Job;

/// <summary>Where a step has taken one object.</summary>
public struct ApplyTransformData
{
    /// <summary>1 for the first bone of a chain, which only turns.</summary>
    public int isParent;

    /// <summary>1 for the mark at the end of a chain, which only moves.</summary>
    public int isTipChild;
    public Vector3 position;
    public Quaternion rotation;
}
