namespace Troupe.Client;

/// <summary>
/// A bone that swings: a weight at its tip, pulled towards its rest and downwards, and kept out of colliders. It does nothing
/// by itself; the <see cref="ZlClothManager"/> above it sets it up and steps it.
/// </summary>
public sealed class ZlClothBone : Component
{
    public enum eTIPTYPE { CHILD_BONE, CUSTOM_VECTOR }

    /// <summary>LOCAL pulls along the bone's rest, BY_REFERENCE away from <see cref="gravityReference"/>.</summary>
    public enum eGRAVITYTYPE { DOWNWARDS, LOCAL, BY_REFERENCE }

    public const uint TipType_ChildBone = 1, TipType_CustomVector = 2;
    public const uint GravityType_Downwards = 4, GravityType_ByReference = 8, GravityType_Local = 16;
    public const uint State_hasChild = 32, State_hasParentRoot = 64;
    public static readonly Vector3 s_vGRAVITY = -Vector3.UnitY;

    public eTIPTYPE eTipType;
    public SceneObject? tipChild;

    /// <summary>The tip in the bone's own space, for <see cref="eTIPTYPE.CUSTOM_VECTOR"/>.</summary>
    public Vector3 tipDirection;
    public float boneRadius = 0.3f;

    /// <summary>How far a step pulls the tip towards its rest.</summary>
    public float stiffnessForce = 0.01f;

    /// <summary>The share of the tip's last movement that a step takes away.</summary>
    public float liteness = 0.4f;

    /// <summary>Where the bone's sphere sits: 0 at its origin, 1 at its tip.</summary>
    public float collSphereRate = 1;
    public eGRAVITYTYPE gravityType;
    public SceneObject? gravityReference;
    public float gravityStrength = 0.2f;

    private ClothBoneData clothBoneData;
    private ClothBoneParameter clothBoneParameter;

    /// <summary>The tip was set here, and the job has yet to hear of it.</summary>
    public bool HasOverrideBoneTip { get; private set; }

    /// <summary>The chain's anchor: the nearest object above that does not swing.</summary>
    public SceneObject? ParentRoot { get; private set; }
    public ZlClothBone? Parent { get; set; }
    public ClothBoneData BoneData => clothBoneData;
    public ClothBoneParameter BoneParameter => clothBoneParameter;

    /// <summary>The pose in which it was set up.</summary>
    public ClothBoneTransform BoneTransform { get; private set; }
    public Vector3 ZeroRotDir => clothBoneParameter.zeroRotDir;
    public float BoneLength => clothBoneParameter.boneLength;

    /// <summary>Takes the present pose as the rest.</summary>
    public void Init()
    {
        if (!Enabled) return;
        var tip = _GetBoneTipWorldPos();
        var dir = ZlFastMath.Normalize(tip - Object.Position);
        var (zeroRotDir, facing) = _GetZeroRotation_DirAndFacing(dir);
        Parent = SwingingOn(Object.Parent);
        ParentRoot = Object.Parent;
        while (SwingingOn(ParentRoot) != null) ParentRoot = ParentRoot!.Parent;
        if (tipChild == Object) eTipType = eTIPTYPE.CUSTOM_VECTOR;
        if (eTipType == eTIPTYPE.CUSTOM_VECTOR) tipChild = null;
        BoneTransform = new ClothBoneTransform(Object);
        clothBoneParameter = new ClothBoneParameter(tipDirection, zeroRotDir, dir, Geometry.Angles(AnchorRotation), s_vGRAVITY,
            AnchorRotation, boneRadius, stiffnessForce, liteness, facing, Vector3.Distance(tip, Object.Position), collSphereRate,
            gravityStrength, eTipType, gravityType);
        clothBoneData = new ClothBoneData(tip, tip, s_vGRAVITY, s_vGRAVITY, tipChild != null, ParentRoot != null);
        _UpdateStiffnessAndGravity();
    }

    /// <summary>The enabled bone on an object, if there is one.</summary>
    internal static ZlClothBone? SwingingOn(SceneObject? at) => at != null && at.Get<ZlClothBone>() is { Enabled: true } bone ? bone : null;

    /// <summary>Hands an overridden tip to the job's records, at rest.</summary>
    public void GetClothBoneData(ref ClothBoneData data, ref ClothBoneTransform boneTransform)
    {
        data.boneEndTip = data.boneEndTipPrev = clothBoneData.boneEndTip;
        boneTransform.scale = Object.WorldScale;
        HasOverrideBoneTip = false;
    }

    /// <summary>The bone goes back to its rest under the present pose, and stands still there.</summary>
    public void ForceSetBoneTip()
    {
        // No clip sets these bones back, so they would keep their swing from before the jump.
        Object.LocalPosition = BoneTransform.localPosition;
        Object.LocalRotation = BoneTransform.localRotation;
        SetBoneEndTip(Swings ? _GetBoneTipWorldPos() : Object.Position);
        clothBoneData.boneEndTipPrev = clothBoneData.boneEndTip;
    }

    public void SetBoneEndTip(Vector3 vTip)
    {
        clothBoneData.boneEndTip = vTip;
        HasOverrideBoneTip = true;
    }

    /// <inheritdoc cref="ClothPhysics.Carry"/>
    internal void Carry(in Matrix4x4 move, float share) => ClothPhysics.Carry(ref clothBoneData, move, share);

    public Vector3 GetCollSphere() => ClothPhysics.GetCollSphere(clothBoneParameter, clothBoneData.boneEndTip, Object.Position);

    /// <summary>The first half of a step on the main thread: the swing.</summary>
    public void MainUpdate()
    {
        if (!Swings) return;
        _UpdateStiffnessAndGravity();
        ClothPhysics.Swing(clothBoneParameter, ref clothBoneData, Object.Position);
        if (tipChild != null) tipChild.Position = clothBoneData.boneEndTip;
    }

    /// <summary>The second half, once all bones have swung.</summary>
    public void _ProcessCollisionAndRotationSingle(ReadOnlySpan<ClothColliderData> pColliders, ZlClothBone? pChild)
    {
        ClothPhysics.Collide(clothBoneParameter, ref clothBoneData, Object.Position, pColliders);
        HasOverrideBoneTip = true;
        ProcessRotation();
        if (tipChild == null) return;
        var tip = tipChild.Position = clothBoneData.boneEndTip;
        if (pChild != null) pChild.SetBoneEndTip(ClothPhysics.Towards(tip, pChild.clothBoneData.boneEndTip, pChild.BoneLength));
    }

    public void ProcessRotation()
    {
        if (ClothPhysics.Aim(clothBoneParameter, clothBoneData, Object.Position, Geometry.Angles(AnchorRotation).Y) is { } rotation)
            Object.Rotation = rotation;
    }

    private bool Swings => eTipType == eTIPTYPE.CUSTOM_VECTOR || tipChild != null;

    private Quaternion AnchorRotation => ParentRoot != null ? ParentRoot.Rotation : Quaternion.Identity;

    private Vector3 _GetBoneTipWorldPos() =>
        eTipType == eTIPTYPE.CUSTOM_VECTOR ? Vector3.Transform(tipDirection, Object.WorldMatrix)
        : tipChild != null ? tipChild.Position : Vector3.Zero;

    private (Vector3 Dir, float Facing) _GetZeroRotation_DirAndFacing(Vector3 vWorldDir) =>
        tipChild == null || eTipType == eTIPTYPE.CUSTOM_VECTOR ? (-Vector3.UnitY, 0)
        : (Vector3.Transform(vWorldDir, Quaternion.Inverse(Object.Rotation)), Geometry.Angles(Object.Rotation).Y);

    private void _UpdateStiffnessAndGravity() => ClothPhysics.UpdateStiffnessAndGravity(
        clothBoneParameter, ref clothBoneData, Object.Position, AnchorRotation, gravityReference != null ? gravityReference.Position : null);
}
