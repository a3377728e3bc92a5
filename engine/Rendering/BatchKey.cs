namespace Troupe.Engine;

/// <summary>What meshes must have in common to be drawn by one call.</summary>
/// <param name="IsSolid">Hides whatever lies below, so nothing is blended.</param>
/// <param name="InPixels">Placed by the target's pixels, not in the world.</param>
internal readonly record struct BatchKey(
    Look Look, Texture? Texture, Material? Material, MaskArea? Mask, bool IsSolid = false, bool InPixels = false)
{
    // Destroyed things equal null elsewhere; here only the very same will do.
    public bool Equals(BatchKey other) =>
        ReferenceEquals(Texture, other.Texture) && Look == other.Look && IsSolid == other.IsSolid && ReferenceEquals(Mask, other.Mask)
        && ReferenceEquals(Material, other.Material) && InPixels == other.InPixels;

    public override int GetHashCode() => HashCode.Combine(Look, Texture, Material, Mask, IsSolid, InPixels);
}
