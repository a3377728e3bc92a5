using Kv.ClothBone.Job;

namespace Troupe.Client;

/// <summary>
/// The cloth of one model: all enabled <see cref="ZlClothBone"/>s and <see cref="ZlClothCollider"/>s below it when it starts.
/// Whoever makes the model jump calls <see cref="ForceFixClothBonePos"/>; a jump that nobody tells of is noticed here.
/// </summary>
public sealed partial class ZlClothManager : Component
{
    /// <summary>No dance moves an anchor so far (metres) or turns it so much (cosine of half of 75 degrees) in one frame.</summary>
    private const float c_JUMP_DISTANCE = 0.25f, c_JUMP_TURN = 0.8f;

    /// <summary>The seconds for which the bones' forces are made.</summary>
    private const float c_STEP = 1 / 60f;

    /// <summary>False steps the bones on the main thread.</summary>
    public bool isParallelCalculation = true;

    private bool hasPrevVisible = true, hasJumped, isAtRest;

    public SceneObject MyObject => Object;

    /// <summary>All bones go to their rest under the present pose, and stand still. Before the start they are there anyway.</summary>
    public void ForceFixClothBonePos()
    {
        foreach (var entry in preProcessBoneDataList) entry.pTarget.ForceSetBoneTip();
        isAtRest = true;
    }

    public bool IsVisible() => baseRenderers.Exists(static renderer => renderer != null && renderer.IsVisible);

    public void UpdateParentData()
    {
        for (int i = 0; i < parentDatas.Length; i++)
        {
            var anchor = rootBoneParents[i];
            var position = anchor.Position;
            var rotation = anchor.Rotation;
            var from = parentDatas[i].position;
            var turn = rotation * Quaternion.Conjugate(parentDatas[i].rotation);
            hasJumped |= Vector3.Distance(position, from) > c_JUMP_DISTANCE || MathF.Abs(turn.W) < c_JUMP_TURN;
            anchorMoves[i] = Matrix4x4.CreateFromQuaternion(turn) with { Translation = position - Vector3.Transform(from, turn) };
            parentDatas[i] = new ParentData
            {
                position = position, rotation = rotation, eulerAngles = Geometry.Angles(rotation), scale = anchor.WorldScale,
            };
        }
    }

    public void UpdateReferenceData()
    {
        for (int i = 0; i < referenceDatas.Length; i++) referenceDatas[i] = boneGravityReferences[i].Position;
    }

    public void UpdateColliderData()
    {
        for (int i = 0; i < colliderDatas.Length; i++) m_pColliders[i].GetColliderData(ref colliderDatas[i]);
    }

    /// <summary>Begins this frame's step; <see cref="CompleteCalculateJob"/> ends it.</summary>
    public void ScheduleCalculateJob(float dt)
    {
        if (!IsActiveAndEnabled || calculateJobHandle is null) return;
        bool isVisible = IsVisible();
        if (hasJumped || isParallelCalculation && isVisible && !hasPrevVisible) ForceFixClothBonePos();
        if (!isAtRest && dt > c_STEP) Carry(1 - c_STEP / dt);
        hasJumped = false;
        isAtRest = false;
        hasPrevVisible = isVisible;
        if (!isParallelCalculation)
        {
            SingleUpdate();
            return;
        }
        UpdateBoneData();
        var copy = new CopyFromClothBoneTransform(boneTransforms);
        for (int i = 0; i < boneTransforms.Length; i++) copy.Execute(i, applyTransforms[i]);
        calculateJobHandle.Schedule();
    }

    /// <summary>Hands the tips that were set from outside to the job.</summary>
    public void UpdateBoneData()
    {
        for (int i = 0; i < boneDatas.Length; i++)
            if (preProcessBoneDataList[i].pTarget is { HasOverrideBoneTip: true } bone)
                bone.GetClothBoneData(ref boneDatas[i], ref boneTransforms[i]);
    }

    /// <summary>Waits for the step that was begun, if any, and poses the bones by it.</summary>
    public void CompleteCalculateJob()
    {
        if (calculateJobHandle?.Complete() != true) return;
        var apply = new ApplyClothBoneTransform(applyTransformDatas);
        for (int i = 0; i < applyTransforms.Length; i++) apply.Execute(i, applyTransforms[i]);
    }

    /// <summary>One whole step, on the main thread.</summary>
    public void SingleUpdate()
    {
        UpdateColliderData();
        foreach (var entry in preProcessBoneDataList) entry.pTarget.MainUpdate();
        foreach (var entry in preProcessBoneDataList) entry.pTarget._ProcessCollisionAndRotationSingle(colliderDatas, entry.pChild);
    }

    protected override void OnDestroyed()
    {
        ZlClothJobScheduler.I?.UnRegister(this);
        calculateJobHandle?.Complete();
    }

    /// <summary>In a long frame the bones feel only one step of what the body did, or a hop would throw the skirt over.</summary>
    private void Carry(float share)
    {
        for (int i = 0; i < boneDatas.Length; i++)
        {
            if (boneDatas[i].parentDataRootIndex is not (var anchor and >= 0)) continue;
            if (isParallelCalculation) ClothPhysics.Carry(ref boneDatas[i], anchorMoves[anchor], share);
            else preProcessBoneDataList[i].pTarget.Carry(anchorMoves[anchor], share);
        }
    }
}
