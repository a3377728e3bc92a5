namespace Kv.ClothBone.Job;

/// <summary>Reads the pose that the frame's clips have left. It touches the scene, so it runs on the main thread.</summary>
public readonly struct CopyFromClothBoneTransform(ClothBoneTransform[] boneTransforms)
{
    public void Execute(int index, SceneObject transform) =>
        boneTransforms[index] = new ClothBoneTransform(transform) { scale = boneTransforms[index].scale };
}
