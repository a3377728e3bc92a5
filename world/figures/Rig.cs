using System.Numerics;

namespace Troupe.World.Figures;

/// <summary>The chains of bones that one model adds to the skeleton, for what swings.</summary>
internal sealed class Rig
{
    private readonly Dictionary<string, Chain> chains = [];

    public IEnumerable<Chain> Chains => chains.Values;

    /// <summary>The chain of this name, made at first asking through joints given in a frame; the last joint is its tip.</summary>
    public Chain Chain(string name, Bone anchor, Swing swing, Matrix4x4 frame, params Vector3[] joints)
    {
        if (chains.TryGetValue(name, out var known)) return known;
        var bones = new Bone[joints.Length];
        for (int i = 0; i < bones.Length; i++)
            bones[i] = new Bone($"j_{name}_{i:00}", i == 0 ? anchor : bones[i - 1], Vector3.Transform(joints[i], frame));
        return chains[name] = new Chain(bones, swing);
    }
}
