namespace Troupe.Client;

/// <summary>
/// How a <see cref="KvChibiPuppet"/> stands; the default stands still. Angles are degrees, left and right the viewer's. The numbers
/// lie in three groups, so that a clip needs only three tracks for them.
/// </summary>
public record struct KvChibiPose
{
    public enum eEYES { OPEN, HAPPY, WINK, SHUT }

    /// <summary>OWN is the one that goes with her temper.</summary>
    public enum eMOUTH { OWN, CLOSED, LAUGH, SING, ROUND }

    public Vector4 body, limbs, head;
    public eEYES eyes;
    public eMOUTH mouth;

    /// <summary>The left hand holds a microphone.</summary>
    public bool hasMic;

    public float X { readonly get => body.X; init => body.X = value; }

    /// <summary>Above the floor.</summary>
    public float Y { readonly get => body.Y; init => body.Y = value; }

    /// <summary>From the waist, to the right.</summary>
    public float Lean { readonly get => body.Z; init => body.Z = value; }

    /// <summary>0.1 is a tenth taller and as much thinner; less than 0 crouches.</summary>
    public float Stretch { readonly get => body.W; init => body.W = value; }

    /// <summary>Outwards from hanging down; less than 0 goes before the body.</summary>
    public float ArmLeft { readonly get => limbs.X; init => limbs.X = value; }

    public float ArmRight { readonly get => limbs.Y; init => limbs.Y = value; }

    public float Arms { init => limbs.X = limbs.Y = value; }

    /// <summary>Outwards.</summary>
    public float LegLeft { readonly get => limbs.Z; init => limbs.Z = value; }

    public float LegRight { readonly get => limbs.W; init => limbs.W = value; }

    public float Legs { init => limbs.Z = limbs.W = value; }

    /// <summary>Of the head, to the right.</summary>
    public float Tilt { readonly get => head.X; init => head.X = value; }

    /// <summary>Where she looks: -1 left, 1 right.</summary>
    public float Turn { readonly get => head.Y; init => head.Y = value; }

    /// <summary>Where she looks: -1 down, 1 up.</summary>
    public float Chin { readonly get => head.Z; init => head.Z = value; }

    /// <summary>A pirouette; 360 is once round.</summary>
    public float Spin { readonly get => head.W; init => head.W = value; }

    /// <summary>The same to the other side. A microphone stays in its hand.</summary>
    public readonly KvChibiPose Mirrored => this with
    {
        X = -X,
        Lean = -Lean,
        ArmLeft = hasMic ? ArmLeft : ArmRight,
        ArmRight = hasMic ? ArmRight : ArmLeft,
        LegLeft = LegRight,
        LegRight = LegLeft,
        Tilt = -Tilt,
        Turn = -Turn,
    };

    /// <summary>The face changes half way.</summary>
    public static KvChibiPose Lerp(in KvChibiPose from, in KvChibiPose to, float t) => (t < 0.5f ? from : to) with
    {
        body = Vector4.Lerp(from.body, to.body, t),
        limbs = Vector4.Lerp(from.limbs, to.limbs, t),
        head = Vector4.Lerp(from.head, to.head, t),
    };
}
