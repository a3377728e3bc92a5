namespace Troupe.Client;

/// <summary>
/// Where the parts of a chibi lie on her square picture. All is measured as on the puppet at rest: from between her soles, y upwards,
/// the crown at <see cref="c_HEIGHT"/>.
/// </summary>
public static class KvChibiSheet
{
    public const float c_SIDE = 512, c_HEIGHT = 240;

    /// <summary>A part: what it covers of the figure, and where its lower left corner lies on the sheet.</summary>
    public readonly record struct Cell(Rect Area, Vector2 Place)
    {
        public Rect Uv => new(Place.X / c_SIDE, Place.Y / c_SIDE, Area.Width / c_SIDE, Area.Height / c_SIDE);
    }

    public static readonly Cell HairBack = new(new(-128, 10, 256, 290), new(2, 2)), HairFront = new(new(-120, 30, 240, 320), new(266, 2));
    public static readonly Cell Skin = new(new(-58, 104, 116, 122), new(2, 298)), Body = new(new(-58, 12, 116, 118), new(124, 298));
    public static readonly Cell ArmLeft = new(new(-52, 38, 48, 72), new(2, 426)), ArmRight = new(new(4, 38, 48, 72), new(56, 426));
    public static readonly Cell LegLeft = new(new(-36, -4, 38, 62), new(110, 426)), LegRight = new(new(-2, -4, 38, 62), new(154, 426));

    /// <summary>Upright, measured from where it is held.</summary>
    public static readonly Cell Mic = new(new(-11, -14, 22, 44), new(198, 426));

    /// <summary>The joints of the right side, and her right hand.</summary>
    public static readonly Vector2 Neck = new(0, 108), Waist = new(0, 52), Shoulder = new(19.5f, 92), Hip = new(13, 44), Hand = new(29, 52);

    public static Cell Eyes(KvChibiPose.eEYES eEyes) =>
        new(new(-46, 134, 92, 46), new(266 + (int)eEyes % 2 * 98, 328 + (int)eEyes / 2 * 52));

    public static Cell Mouth(KvChibiPose.eMOUTH eMouth) => new(new(-14, 111, 28, 22), new(266 + (int)eMouth * 34, 434));
}
