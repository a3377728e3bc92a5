namespace Troupe.Client;

/// <summary>A bone's pose, as the job sees it.</summary>
public struct ClothBoneTransform(SceneObject transform)
{
    public Quaternion rotation = transform.Rotation, localRotation = transform.LocalRotation;
    public Vector3 position = transform.Position, localPosition = transform.LocalPosition, scale = transform.WorldScale;
}
