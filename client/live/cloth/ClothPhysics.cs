using static Troupe.Client.ZlFastMath;

namespace Troupe.Client;

/// <summary>The laws of one bone, the same on a worker and on the main thread. A step is a frame, however long it took.</summary>
internal static class ClothPhysics
{
    /// <summary>Where the bone wants to point, and how far gravity moves its tip in this step.</summary>
    public static void UpdateStiffnessAndGravity(
        in ClothBoneParameter parameter, ref ClothBoneData bone, Vector3 position, Quaternion anchorRotation, Vector3? reference)
    {
        var turn = bone.HasParentRoot ? Multiply(anchorRotation, Quaternion.Inverse(parameter.parentInitRot)) : Identity;
        bone.stiffnessDir = parameter.HasGravityType_ByReference && reference is { } source
            ? Normalize(position - source) : Normalize(Vector3.Transform(parameter.localGravInitDir, turn));
        var down = parameter.HasGravityType_Downwards ? Normalize(parameter.gravity) : bone.stiffnessDir;
        bone.validGravity = Multiply(down, parameter.gravityStrength);
    }

    /// <summary>The tip moves on, is pulled, and is put back at the bone's length.</summary>
    public static void Swing(in ClothBoneParameter parameter, ref ClothBoneData bone, Vector3 position)
    {
        var moved = bone.boneEndTip + (bone.boneEndTip - bone.boneEndTipPrev) * (1 - parameter.liteness)
            + bone.stiffnessDir * parameter.stiffnessForce + bone.validGravity;
        bone.boneEndTipPrev = bone.boneEndTip;
        bone.boneEndTip = Towards(position, moved, parameter.boneLength);
    }

    public static Vector3 GetCollSphere(in ClothBoneParameter parameter, Vector3 tip, Vector3 position) =>
        Towards(position, tip, parameter.boneLength * Math.Clamp(parameter.collSphereRate, 0, 1));

    /// <summary>Whether two spheres meet; <paramref name="boneMover"/> takes the bone's out until they only touch.</summary>
    public static bool CollisionBoneXCollider(
        Vector3 boneCenter, float boneRadius, Vector3 collCenter, float collRadius, out Vector3 boneMover)
    {
        float depth = boneRadius + collRadius - Magnitude(boneCenter - collCenter);
        boneMover = depth < 0 ? Zero : Multiply(Normalize(boneCenter - collCenter), depth);
        return depth >= 0;
    }

    /// <summary>Turns the tip until the bone's sphere is out of each collider, one after the other.</summary>
    public static void Collide(
        in ClothBoneParameter parameter, ref ClothBoneData bone, Vector3 position, ReadOnlySpan<ClothColliderData> colliders)
    {
        var centre = GetCollSphere(parameter, bone.boneEndTip, position);
        foreach (var collider in colliders)
        {
            if (!CollisionBoneXCollider(centre, parameter.boneRadius, collider.position, collider.radius, out var mover)) continue;
            centre += mover;
            if (Normalize(centre - position) != Zero) bone.boneEndTip = Towards(position, centre, parameter.boneLength);
        }
    }

    /// <summary>The world rotation that points the bone at its tip, twisted as its anchor has turned; null if the tip is nowhere.</summary>
    public static Quaternion? Aim(in ClothBoneParameter parameter, in ClothBoneData bone, Vector3 position, float anchorYaw)
    {
        var dir = Normalize(bone.boneEndTip - position);
        if (dir == Zero || parameter.zeroRotDir == Zero) return null;
        // Turned about the vertical: about its own axis, a bone that stands up, as in an ear, would turn the other way than the head.
        float yaw = bone.HasParentRoot ? anchorYaw - parameter.parentInitEuler.Y + parameter.zeroRotFacing : 0;
        var facing = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(yaw));
        return Multiply(FromTo(Vector3.Transform(parameter.zeroRotDir, facing), dir), facing);
    }

    /// <summary>Takes the tip along for a share of its anchor's move, without setting it swinging.</summary>
    public static void Carry(ref ClothBoneData bone, in Matrix4x4 move, float share)
    {
        bone.boneEndTip = Vector3.Lerp(bone.boneEndTip, Vector3.Transform(bone.boneEndTip, move), share);
        bone.boneEndTipPrev = Vector3.Lerp(bone.boneEndTipPrev, Vector3.Transform(bone.boneEndTipPrev, move), share);
    }

    public static Vector3 Towards(Vector3 from, Vector3 to, float length) => from + Multiply(Normalize(to - from), length);
}
