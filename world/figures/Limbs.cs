using System.Numerics;

namespace Troupe.World.Figures;

/// <summary>The leg, arm and fingers of one side.</summary>
internal sealed class Limbs
{
    internal Limbs(int sign, Bone hip, Bone chest)
    {
        Sign = sign;
        string j = sign > 0 ? "j_L_" : "j_R_";
        UpLeg = new Bone(j + "upleg", hip, new(sign * 0.046f, 0.8f, 0));
        Knee = new Bone(j + "knee", UpLeg, new(sign * 0.046f, 0.44f, 0));
        Foot = new Bone(j + "foot", Knee, new(sign * 0.046f, 0.085f, 0));
        Toe = new Bone(j + "toe", Foot, new(sign * 0.046f, 0.02f, -0.07f));

        Along = Vector3.Normalize(new Vector3(sign, -1, 0));
        Palm = Vector3.Normalize(new Vector3(-sign, -1, 0));
        Shoulder = new Bone(j + "shoulder", chest, new(sign * 0.025f, 1.1f, 0));
        Arm = new Bone(j + "arm", Shoulder, new(sign * 0.085f, 1.09f, 0));
        Drape = new Bone(j + "drape", Shoulder, Arm.At);
        Elbow = new Bone(j + "elbow", Arm, Arm.At + Along * 0.17f);
        Hand = new Bone(j + "hand", Elbow, Elbow.At + Along * 0.155f);

        Bone[] Finger(string name, float along, float forward, float length, float fan)
        {
            var root = new Bone($"{j}{name}_00", Hand, Hand.At + Along * along + Skeleton.Forward * forward);
            return [root, new Bone($"{j}{name}_01", root, root.At + Vector3.Normalize(Along + Skeleton.Forward * fan) * length)];
        }

        Fingers =
        [
            Finger("thumb", 0.014f, 0.013f, 0.021f, 0.9f), Finger("index", 0.044f, 0.0145f, 0.02f, 0.1f),
            Finger("middle", 0.046f, 0.0048f, 0.022f, 0.02f), Finger("ring", 0.045f, -0.0048f, 0.02f, -0.06f),
            Finger("pinky", 0.041f, -0.014f, 0.016f, -0.16f),
        ];
    }

    /// <summary>1 for her left side, which lies at +x; -1 for her right.</summary>
    public int Sign { get; }

    public Bone UpLeg { get; }
    public Bone Knee { get; }

    /// <summary>The ankle: as high above the floor as at rest while the sole lies flat.</summary>
    public Bone Foot { get; }

    /// <summary>The ball of the foot.</summary>
    public Bone Toe { get; }

    /// <summary>The collar bone; the arm itself turns at <see cref="Arm"/>.</summary>
    public Bone Shoulder { get; }
    public Bone Arm { get; }

    /// <summary>Points where the arm does, without its twist: for what lies loose on it.</summary>
    public Bone Drape { get; }
    public Bone Elbow { get; }

    /// <summary>The wrist. Give half of a hand's twist to the elbow, or the wrist gets thin.</summary>
    public Bone Hand { get; }

    /// <summary>Thumb, index, middle, ring and little finger, two joints each.</summary>
    public Bone[][] Fingers { get; }

    /// <summary>Where arm and hand point at rest: straight, 45 degrees down. The thumb is in front, the elbow's point behind.</summary>
    public Vector3 Along { get; }

    /// <summary>Where the palm looks at rest: down and towards the body.</summary>
    public Vector3 Palm { get; }

    public IEnumerable<Bone> All => [UpLeg, Knee, Foot, Toe, Shoulder, Arm, Drape, Elbow, Hand, .. Fingers.SelectMany(finger => finger)];

    /// <summary>The local turn of a finger's joint: curl 0 is straight and 1 a fist; spread 1 fans the hand wide.</summary>
    public Quaternion FingerTurn(int finger, int joint, float curl, float spread = 0)
    {
        var pointing = Vector3.Normalize(Fingers[finger][1].Local);
        // The thumb folds across the palm, the others into it.
        var towards = finger == 0 ? Palm * 0.8f - Skeleton.Forward * (joint == 0 ? 0.45f : 1) : Palm;
        float most = finger == 0 ? 0.95f : joint == 0 ? 1.45f : 1.85f;
        var bend = Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(pointing, towards)), curl * most);
        float fan = joint > 0 ? 0 : spread * (finger == 0 ? 0.25f : (2.3f - finger) * 0.2f);
        return Quaternion.CreateFromAxisAngle(Vector3.Cross(Along, Skeleton.Forward), fan) * bend;
    }
}
