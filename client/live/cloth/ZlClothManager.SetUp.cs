/*
 * Builds, when the component starts, the arrays that each cloth step works on. The enabled bones
 * below the model are sorted into chain order, and their anchors, gravity references and tip
 * objects become indices into shared arrays. One job is made over those arrays and then reused, so
 * later updates change elements and must not replace an array. Registering with the scheduler
 * comes last, when there is something to step.
 */
using Kv.ClothBone.Job;

namespace Troupe.Client;

public sealed partial class ZlClothManager
{
    /// <summary>A bone in chain order, with the bone on its tip.</summary>
    private sealed record ClothBoneCacheData(ZlClothBone pTarget, ZlClothBone? pChild);

    /// <summary>
    /// Entry i, boneDatas[i], boneTransforms[i] and applyTransforms[i] mean the same bone; this
    /// needs each bone to sit on an object of its own.
    /// </summary>
    private readonly List<ClothBoneCacheData> preProcessBoneDataList = [];
    private List<ZlClothCollider> m_pColliders = [];
    private List<MeshView> baseRenderers = [];
    private SceneObject[] rootBoneParents = [], boneGravityReferences = [];

    /// <summary>The bones in chain order, then the marks at the ends of the chains.</summary>
    private SceneObject[] applyTransforms = [];
    private ApplyTransformData[] applyTransformDatas = [];
    private ClothBoneData[] boneDatas = [];
    private ClothBoneTransform[] boneTransforms = [];
    private ParentData[] parentDatas = [];

    /// <summary>What took each anchor from its last pose to the present one.</summary>
    private Matrix4x4[] anchorMoves = [];
    private Vector3[] referenceDatas = [];
    private ClothColliderData[] colliderDatas = [];
    private ClothJobHandle? calculateJobHandle;

    protected override void OnStarted()
    {
        baseRenderers = GetAllBelow<MeshView>(includeInactive: true);
        m_pColliders = GetAllBelow<ZlClothCollider>().FindAll(collider => collider.Enabled);
        var found = GetAllBelow<ZlClothBone>().FindAll(bone => bone.Enabled);
        foreach (var bone in found) bone.Init();
        // Chains start at the bones that no other bone's tip leads to: of A, B and C in a row, B
        // and C are tips' bones, so only A is a head.
        foreach (var head in _CollectParentBones(found)) PreProcessCacheRecurseBones(head);

        var bones = preProcessBoneDataList.ConvertAll(entry => entry.pTarget);
        SceneObject[] Distinct(Func<ZlClothBone, SceneObject?> of) => [.. bones.Select(of).OfType<SceneObject>().Distinct()];
        // Union keeps the first place of each object, so a chain A, B with a bare mark M at its
        // end gives A, B, M.
        applyTransforms = [.. Distinct(bone => bone.Object).Union(Distinct(bone => bone.tipChild))];
        rootBoneParents = Distinct(bone => bone.ParentRoot);
        boneGravityReferences = Distinct(bone => bone.gravityReference);
        applyTransformDatas = new ApplyTransformData[applyTransforms.Length];
        parentDatas = new ParentData[rootBoneParents.Length];
        anchorMoves = new Matrix4x4[rootBoneParents.Length];
        referenceDatas = new Vector3[boneGravityReferences.Length];
        colliderDatas = new ClothColliderData[m_pColliders.Count];
        boneTransforms = [.. bones.Select(bone => bone.BoneTransform)];
        // InitializeBoneData looks up the arrays above and writes flags into applyTransformDatas,
        // so all of them must be filled or sized by now.
        boneDatas = [.. preProcessBoneDataList.Select(entry => InitializeBoneData(entry, bones))];
        calculateJobHandle = new ClothJobHandle(new ClothBoneJob(boneDatas, boneTransforms, [.. bones.Select(bone => bone.BoneParameter)],
            parentDatas, referenceDatas, colliderDatas, applyTransformDatas));

        UpdateParentData();
        UpdateColliderData();
        // UpdateParentData has just compared the anchors with empty records, whose zero rotation
        // gives a turn with W = 0, below 0.8. That counts as a jump and must not reach the first
        // step.
        hasJumped = false;
        ZlClothJobScheduler.Init();
        ZlClothJobScheduler.I!.Register(this);
    }

    private static IEnumerable<ZlClothBone> _CollectParentBones(List<ZlClothBone> pBones) =>
        pBones.Except(pBones.Select(bone => ZlClothBone.SwingingOn(bone.tipChild)).OfType<ZlClothBone>());

    /// <summary>A bone that two chains lead to belongs to the first.</summary>
    private void PreProcessCacheRecurseBones(ZlClothBone pBone)
    {
        // This also ends the recursion where tips lead back to a bone already listed.
        if (preProcessBoneDataList.Exists(entry => entry.pTarget == pBone)) return;
        var child = ZlClothBone.SwingingOn(pBone.tipChild);
        preProcessBoneDataList.Add(new ClothBoneCacheData(pBone, child));
        if (child != null) PreProcessCacheRecurseBones(child);
    }

    private ClothBoneData InitializeBoneData(ClothBoneCacheData entry, List<ZlClothBone> bones)
    {
        var bone = entry.pTarget;
        // A lookup that finds nothing leaves -1, which the job takes as no such link.
        var data = bone.BoneData with
        {
            parentDataRootIndex = Array.IndexOf(rootBoneParents, bone.ParentRoot),
            parentIndex = bone.Parent is null ? -1 : bones.IndexOf(bone.Parent),
            gravityReferenceIndex = Array.IndexOf(boneGravityReferences, bone.gravityReference),
            tipChildIndex = Array.IndexOf(applyTransforms, bone.tipChild),
            applyDataIndex = Array.IndexOf(applyTransforms, bone.Object),
        };
        if (data.IsRootBone) applyTransformDatas[data.applyDataIndex].isParent = 1;
        // The job fills in only a position for such a mark, so its rotation must not be written to
        // the scene.
        if (data.HasChild && entry.pChild is null) applyTransformDatas[data.tipChildIndex].isTipChild = 1;
        return data;
    }
}
