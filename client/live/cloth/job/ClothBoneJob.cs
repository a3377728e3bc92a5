/*
 * Steps a model's bones in three passes over arrays shared with their owner, who fills them before
 * Execute and reads applyTransforms after it. The first pass poses each bone from the one above
 * and swings its tip, the second pushes tips out of colliders and turns the bones towards them,
 * and the third copies the outcome. Parents must stand before their children, since each bone is
 * worked out from a parent already done in the same pass.
 */
namespace Kv.ClothBone.Job;

/// <summary>
/// One step of all bones of a model, on records alone, for any thread. The bones stand in chain order: the bone below
/// another is the next entry.
/// </summary>
public readonly struct ClothBoneJob(
    ClothBoneData[] boneDatas, ClothBoneTransform[] boneTransforms, ClothBoneParameter[] boneParameters, ParentData[] parentDatas,
    Vector3[] referenceDatas, ClothColliderData[] colliderDatas, ApplyTransformData[] applyTransforms)
{
    public void Execute()
    {
        for (int i = 0; i < boneDatas.Length; i++)
        {
            // Where the bone above has swung, SetPosition has already put its new tip into this
            // bone's localPosition, so this keeps that place and adds the parent's rotation.
            FollowParent(i);
            MainUpdate(i, boneParameters[i], ref boneDatas[i], boneTransforms[i]);
        }
        // The parent's rotation is read anew for each bone, after the bones above have been aimed.
        for (int i = 0; i < boneDatas.Length; i++)
            ProcessCollisionAndRotationSingle(i, boneParameters[i], ref boneDatas[i], ref boneTransforms[i], ParentOf(i).rotation);
        for (int i = 0; i < boneDatas.Length; i++)
        {
            ref var apply = ref applyTransforms[boneDatas[i].applyDataIndex];
            apply.position = boneTransforms[i].position;
            apply.rotation = boneTransforms[i].rotation;
        }
        // Comes after the bones' own positions, so a bone on another's tip ends exactly at that
        // tip.
        foreach (ref readonly var bone in boneDatas.AsSpan())
            if (bone.tipChildIndex != -1) applyTransforms[bone.tipChildIndex].position = bone.boneEndTip;
    }

    private void MainUpdate(int i, in ClothBoneParameter parameter, ref ClothBoneData bone, in ClothBoneTransform transform)
    {
        if (!bone.HasChild && parameter.HasTipType_ChildBone) return;
        ClothPhysics.UpdateStiffnessAndGravity(parameter, ref bone, transform.position, AnchorOf(i).rotation,
            bone.HasGravityReference ? referenceDatas[bone.gravityReferenceIndex] : null);
        ClothPhysics.Swing(parameter, ref bone, transform.position);
        if (bone.HasChild) SetChildPosition(i, bone.boneEndTip);
    }

    private void ProcessCollisionAndRotationSingle(
        int i, in ClothBoneParameter parameter, ref ClothBoneData bone, ref ClothBoneTransform transform, Quaternion parentRotation)
    {
        ClothPhysics.Collide(parameter, ref bone, transform.position, colliderDatas);
        // Without a rotation from Aim the bone keeps its own, and those below need no new pose.
        if (ClothPhysics.Aim(parameter, bone, transform.position, AnchorOf(i).eulerAngles.Y) is { } rotation)
        {
            transform.rotation = rotation;
            // Chosen so that FollowParent, which multiplies by the parent's rotation, gives the
            // same world rotation again.
            transform.localRotation = Quaternion.Inverse(parentRotation) * rotation;
            UpdateChildBoneData(i);
        }
        if (!bone.HasChild || !LeadsOn(i)) return;
        // Turning has moved the next bone by its old offset. Its base goes back to this tip, and
        // its own tip is set anew from there by its boneLength before its turn to collide comes.
        SetChildPosition(i, bone.boneEndTip);
        ref var child = ref boneDatas[i + 1];
        child.boneEndTip = ClothPhysics.Towards(bone.boneEndTip, child.boneEndTip, boneParameters[i + 1].boneLength);
    }

    private void SetChildPosition(int i, Vector3 newTip)
    {
        if (LeadsOn(i)) SetPosition(i + 1, newTip);
    }

    /// <summary>What hangs below moves along.</summary>
    private void SetPosition(int index, Vector3 newPosition)
    {
        ref var transform = ref boneTransforms[index];
        // Taken before the position is overwritten; a bone moved by 0.1 along X shifts all that
        // hangs below by the same 0.1.
        var delta = newPosition - transform.position;
        var parent = ParentOf(index);
        transform.position = newPosition;
        // The reverse of FollowParent: at a parent scale of 2, a world offset of 1 is stored as
        // 0.5. No part of the scale may be zero.
        transform.localPosition = Vector3.Transform(newPosition - parent.position, Quaternion.Inverse(parent.rotation)) / parent.scale;
        for (int k = index + 1; k < boneDatas.Length; k++)
            if (boneDatas[k].parentIndex == index) SetPosition(k, boneTransforms[k].position + delta);
    }

    private void UpdateChildBoneData(int parentIndex)
    {
        for (int k = parentIndex + 1; k < boneDatas.Length; k++)
        {
            if (boneDatas[k].parentIndex != parentIndex) continue;
            FollowParent(k);
            UpdateChildBoneData(k);
        }
    }

    private void FollowParent(int i)
    {
        var parent = ParentOf(i);
        ref var transform = ref boneTransforms[i];
        transform.position = parent.position + Vector3.Transform(transform.localPosition * parent.scale, parent.rotation);
        transform.rotation = parent.rotation * transform.localRotation;
    }

    private bool LeadsOn(int i) => i + 1 < boneDatas.Length && boneDatas[i + 1].parentIndex == i;

    /// <summary>
    /// Without an anchor, a root's local pose serves as its world pose.
    /// </summary>
    private ParentData AnchorOf(int i) => boneDatas[i].parentDataRootIndex is var index and >= 0
        ? parentDatas[index] : new ParentData { rotation = Quaternion.Identity, scale = Vector3.One };

    private ParentData ParentOf(int i)
    {
        if (boneDatas[i].IsRootBone) return AnchorOf(i);
        ref readonly var parent = ref boneTransforms[boneDatas[i].parentIndex];
        // The eulerAngles stay unset, as Aim takes them from AnchorOf.
        return new ParentData { position = parent.position, rotation = parent.rotation, scale = parent.scale };
    }
}
