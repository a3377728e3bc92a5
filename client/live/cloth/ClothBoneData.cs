/*
 * Carries a bone's changing state: ClothPhysics reads its movement as boneEndTip minus
 * boneEndTipPrev, so equal tips mean a bone at rest.
 */
namespace Troupe.Client;

/// <summary>What a bone carries from one step to the next, and its places in its manager's arrays (-1: none).</summary>
public struct ClothBoneData(
    Vector3 boneEndTip, Vector3 boneEndTipPrev, Vector3 validGravity, Vector3 stiffnessDir, bool hasChild, bool hasParentRoot)
{
    public Vector3 boneEndTip = boneEndTip, boneEndTipPrev = boneEndTipPrev, validGravity = validGravity, stiffnessDir = stiffnessDir;
    /// <summary>
    /// The -1 defaults come from the constructor; a default value or a new array element holds 0,
    /// which reads as a real index.
    /// </summary>
    public int parentDataRootIndex = -1, parentIndex = -1, gravityReferenceIndex = -1, tipChildIndex = -1, applyDataIndex = -1;
    public BitField field = new(hasChild ? ZlClothBone.State_hasChild : 0, hasParentRoot ? ZlClothBone.State_hasParentRoot : 0);

    public readonly bool IsRootBone => parentIndex == -1;
    public readonly bool HasChild => this.field.IsFlag(ZlClothBone.State_hasChild);
    public readonly bool HasParentRoot => this.field.IsFlag(ZlClothBone.State_hasParentRoot);
    public readonly bool HasGravityReference => gravityReferenceIndex >= 0;
}
