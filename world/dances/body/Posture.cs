using System.Numerics;
using Troupe.World.Figures;

namespace Troupe.World.Dances;

/// <summary>The whole skeleton at one moment. Bones are set from the hips outwards.</summary>
internal sealed class Posture(Vector3 hips)
{
    private static readonly Dictionary<Bone, int> Numbers = Skeleton.All.Index().ToDictionary(x => x.Item, x => x.Index);

    private readonly Quaternion[] turns = [.. Skeleton.All.Select(_ => Quaternion.Identity)];

    /// <summary>On the stage.</summary>
    public Vector3 Hips => hips;

    /// <summary>A bone's turn under its parent.</summary>
    public Quaternion this[Bone bone]
    {
        get => turns[Numbers[bone]];
        set => turns[Numbers[bone]] = value;
    }

    /// <summary>A bone's turn on the stage.</summary>
    public Quaternion TurnOf(Bone bone) => bone.Parent is null ? this[bone] : TurnOf(bone.Parent) * this[bone];

    public Vector3 PlaceOf(Bone bone) => bone == Skeleton.Hip ? hips : Carry(bone.Parent!, bone.At);

    /// <summary>Where a bone takes a point of the resting figure.</summary>
    public Vector3 Carry(Bone bone, Vector3 atRest) => PlaceOf(bone) + Vector3.Transform(atRest - bone.At, TurnOf(bone));

    public void TurnTo(Bone bone, Quaternion onStage) => this[bone] = Quaternion.Inverse(TurnOf(bone.Parent!)) * onStage;
}
