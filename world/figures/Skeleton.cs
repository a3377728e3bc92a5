using System.Numerics;

namespace Troupe.World.Figures;

/// <summary>
/// The one skeleton of all idols, so that every dance fits everyone. She stands on y = 0, 1.57 m tall, and looks along -z, at
/// the audience; her left side is +x. Clips move the bones listed here. Below <see cref="Hip"/> and <see cref="Head"/> each
/// model adds chains for its own skirt and hair, which the cloth swings and no clip touches.
/// </summary>
internal static class Skeleton
{
    public static readonly Vector3 Forward = -Vector3.UnitZ;

    public static readonly Bone Root = new("j_root", null, Vector3.Zero);
    public static readonly Bone Hip = new("j_hip", Root, new(0, 0.84f, 0));
    public static readonly Bone Waist = new("j_waist", Hip, new(0, 0.9f, 0));
    public static readonly Bone Spine = new("j_spine_00", Waist, new(0, 0.955f, 0));
    public static readonly Bone Chest = new("j_spine_01", Spine, new(0, 1.02f, 0));
    public static readonly Bone Neck = new("j_neck", Chest, new(0, 1.135f, 0));
    public static readonly Bone Head = new("j_head", Neck, new(0, 1.2f, 0));

    /// <summary>Facial clips are limited to what lies below it: see <see cref="Expression"/>.</summary>
    public static readonly Bone Facial = new("j_facial", Head, new(0, 1.2f, 0));

    public static readonly Limbs Left = new(1, Hip, Chest), Right = new(-1, Hip, Chest);

    /// <summary>Parents come before their children.</summary>
    public static readonly IReadOnlyList<Bone> All = [Root, Hip, Waist, Spine, Chest, Neck, Head, Facial, .. Left.All, .. Right.All];

    /// <summary>The ball that holds the hair, at rest; hands keep out of it. Hats and ears reach 0.15 m higher.</summary>
    public static readonly Vector3 HeadCentre = new(0, 1.39f, 0.01f);
    public const float HeadRadius = 0.19f;

    /// <summary>Between the eyes, and the lips, on the skin and at rest.</summary>
    public static readonly Vector3 EyesAt = new(0, 1.31f, -0.125f), MouthAt = new(0, 1.23f, -0.115f);

    /// <summary>From the wrist to the tip of the middle finger.</summary>
    public const float HandLength = 0.09f;

    /// <summary>How far the widest skirt reaches from the body's axis at a height above the floor, at rest.</summary>
    public static float SkirtRadius(float height) => 0.06f + 0.16f * MathF.Pow(Math.Clamp((0.92f - height) / 0.3f, 0, 1), 0.7f);

    /// <param name="sign">1 for her left, -1 for her right.</param>
    public static Limbs Side(int sign) => sign > 0 ? Left : Right;
}
