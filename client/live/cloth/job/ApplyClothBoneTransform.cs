namespace Kv.ClothBone.Job;

/// <summary>Writes a step's result. It touches the scene, so it runs on the main thread, parents first.</summary>
public readonly struct ApplyClothBoneTransform(ApplyTransformData[] applyTransforms)
{
    public void Execute(int index, SceneObject transform)
    {
        ref readonly var data = ref applyTransforms[index];
        if (data.isTipChild == 0) transform.Rotation = data.rotation;
        if (data.isParent == 0) transform.Position = data.position;
    }
}
