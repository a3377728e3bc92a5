using System.Numerics;

namespace Troupe.World.Figures;

/// <summary>
/// A face is three meshes below the facial bone, each showing one cell of its picture. A facial clip writes the
/// <see cref="Shift"/> of a cell (<see cref="Eyes"/>, <see cref="Mouth"/>, <see cref="Brows"/>) into the mesh view at these paths,
/// with keys that jump. Cell 0 is the face of her portrait.
/// </summary>
internal static class Expression
{
    public const string EyesName = "face_eyes", MouthName = "face_mouth", BrowsName = "face_brows";

    public static readonly string EyesPath = $"{Skeleton.Facial.Path}/{EyesName}";
    public static readonly string MouthPath = $"{Skeleton.Facial.Path}/{MouthName}";
    public static readonly string BrowsPath = $"{Skeleton.Facial.Path}/{BrowsName}";

    /// <summary>Every picture has so many cells, counted from its top left.</summary>
    public const int Columns = 4, Rows = 2;

    public static Vector2 Shift(int cell) => new((float)(cell % Columns) / Columns, -(float)(cell / Columns) / Rows);
}

/// <summary>A blink is Half for 2 frames of 60, Closed for 4, Half for 3. A wink closes the eye of the side that it names.</summary>
internal enum Eyes { Open, Half, Closed, Smile, WinkLeft, WinkRight, Wide, Soft }

/// <summary>Rest is her own mouth, which some hold open; Closed is for m, b, p and rests; Smile laughs.</summary>
internal enum Mouth { Rest, Closed, A, I, U, E, O, Smile }

internal enum Brows { Level, Raised, Worried, Firm }
