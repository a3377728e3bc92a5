namespace Troupe.World.Figures;

/// <summary>Bones that hang on one another. The last only marks the tip.</summary>
internal sealed record Chain(Bone[] Bones, Swing Swing)
{
    /// <summary>What moves the point that lies so many bones down the chain.</summary>
    public Pull At(float bones)
    {
        Pull pull = Bones[0].Parent!;
        for (int i = 0; i < Bones.Length - 1; i++) pull = pull.Then(Bones[i], i == 0 ? 0 : i - 0.5f, i + 0.5f, bones);
        return pull;
    }

    /// <summary>The same by a share of its whole length.</summary>
    public Pull Along(float share) => At(share * (Bones.Length - 1));
}
