/*
 * Freezes what ZlClothBone.Init measures and copies from the bone, for ClothPhysics to read at
 * each step. A later change to a setting such as stiffnessForce on the bone has no effect here
 * until Init builds a new value.
 */
using static Troupe.Client.ZlClothBone;

namespace Troupe.Client;

/// <summary>What stays as it is once a bone has been set up.</summary>
public readonly struct ClothBoneParameter(
    Vector3 tipDirection, Vector3 zeroRotDir, Vector3 localGravInitDir, Vector3 parentInitEuler, Vector3 gravity, Quaternion parentInitRot,
    float boneRadius, float stiffnessForce, float liteness, float zeroRotFacing, float boneLength, float collSphereRate,
    float gravityStrength, eTIPTYPE tipType, eGRAVITYTYPE gravityType)
{
    public readonly Vector3 tipDirection = tipDirection, zeroRotDir = zeroRotDir, localGravInitDir = localGravInitDir;
    /// <summary>
    /// Aim subtracts the anchor's yaw at setup from its present one: 30 degrees then and 50 now
    /// turn the bone by 20, plus zeroRotFacing.
    /// </summary>
    public readonly Vector3 parentInitEuler = parentInitEuler, gravity = gravity;
    public readonly Quaternion parentInitRot = parentInitRot;
    public readonly float boneRadius = boneRadius, stiffnessForce = stiffnessForce, liteness = liteness, zeroRotFacing = zeroRotFacing;
    public readonly float boneLength = boneLength, collSphereRate = collSphereRate, gravityStrength = gravityStrength;

    /// <summary>
    /// Sets one tip bit and one gravity bit, so exactly one test in each group below is true.
    /// </summary>
    public readonly BitField bitfield = new(
        tipType == eTIPTYPE.CHILD_BONE ? TipType_ChildBone : TipType_CustomVector,
        gravityType switch
        {
            eGRAVITYTYPE.DOWNWARDS => GravityType_Downwards,
            eGRAVITYTYPE.LOCAL => GravityType_Local,
            _ => GravityType_ByReference,
        });

    public bool HasTipType_ChildBone => bitfield.IsFlag(TipType_ChildBone);
    public bool HasTipType_CustomVector => bitfield.IsFlag(TipType_CustomVector);
    public bool HasGravityType_Downwards => bitfield.IsFlag(GravityType_Downwards);
    public bool HasGravityType_Local => bitfield.IsFlag(GravityType_Local);
    public bool HasGravityType_ByReference => bitfield.IsFlag(GravityType_ByReference);
}
