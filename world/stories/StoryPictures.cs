/*
 * Makes the picture bundles that the story scripts draw on: one for each place, with a single
 * painting, and one for each shown speaker, with a picture for every mood. Place and Figure give
 * the paths, and Staging names its textures through the same two methods, so a change there
 * reaches both sides. List only sets up the files; the painting happens inside the functions it
 * hands over.
 */
using SkiaSharp;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Stories;

/// <summary>The bundles that dramas share: each place, and each speaker with all her faces.</summary>
internal sealed class StoryPictures : IMaker
{
    /// <summary>Of a figure, from above her head to her knees.</summary>
    public const int Width = 580, Height = 840;

    public static IEnumerable<string> Places => Pictures.Places.Append(Backdrop.Teahouse);

    public static string Place(string name) => $"place/{name}/{name}.png";

    public static string Figure(Speaker who, Mood face) => $"figure/{who.Id:000}/{face}.png".ToLowerInvariant();

    /// <summary>
    /// Cuts off the file name: figure/003/smile.png belongs to charageki/figure/003. A speaker's
    /// faces share one folder, so List may ask with any mood.
    /// </summary>
    public static string BundleOf(string picture) => "charageki/" + picture[..picture.LastIndexOf('/')];

    public IEnumerable<WorldFile> List() =>
    [
        .. Places.Select(name => WorldFile.OfBundle(BundleOf(Place(name)), () =>
            Bundle.Pack([(Place(name), Canvas.Jpeg(Backdrop.Width, Backdrop.Height, canvas =>
            {
                if (name == Backdrop.Teahouse) Backdrop.PaintTeahouse(canvas);
                else Backdrop.Paint(canvas, name);
            }))]), 150)),
        .. Speaker.Shown.Select(who => WorldFile.OfBundle(BundleOf(Figure(who, Mood.Normal)), () =>
            Bundle.Pack(Enum.GetValues<Mood>().Select(face => (Figure(who, face), Draw(who, face)))), 700)),
    ];

    private static byte[] Draw(Speaker who, Mood face)
    {
        // A speaker with a borrowed voice has another id than its owner, so she gets the
        // navigator's look and, below, the uniform instead of the idol's stage outfit.
        var look = who.IsIdol ? Look.Of(who.Voice!) : Look.Navigator;
        var (left, right) = Gesture(look.Temper, face);
        // Only the arms change with the face, so that she stays where she is.
        var pose = Pose.Quiet with { Left = left, Right = right, Tilt = who.Id % 2 == 0 ? 4 : -4, Turn = 0 };
        var figure = new Art.Figure(look, who.IsIdol ? Outfit.Stage(look) : HouseArt.Uniform, pose, face);
        return new LivingPicture(who.Id, look, face).WebP(Width, Height, (canvas, guise) =>
        {
            canvas.Translate(Width / 2, 280);
            canvas.Scale(1.7f);
            figure.Draw(canvas, SKColors.White.Fade(0.4f), guise);
        });
    }

    /// <summary>
    /// The order matters: five moods are settled first, each with its special tempers before its
    /// general case, and only then does temper alone decide. A mischievous idol smiles with Hip and
    /// Peace, but at Mood.Normal has both arms Back.
    /// </summary>
    private static (Arm Left, Arm Right) Gesture(Temper temper, Mood face) => (face, temper) switch
    {
        (Mood.Sing, _) => (Arm.Out, Arm.Sing),
        (Mood.Sad, Temper.Cool or Temper.Proud or Temper.Calm) => (Arm.Down, Arm.Heart),
        (Mood.Sad, _) => (Arm.Clasp, Arm.Clasp),
        (Mood.Surprised, Temper.Cool or Temper.Proud or Temper.Calm) => (Arm.Down, Arm.Chin),
        (Mood.Surprised, _) => (Arm.Cheek, Arm.Cheek),
        (Mood.Wink, Temper.Sunny or Temper.Lively) => (Arm.Hip, Arm.Peace),
        (Mood.Wink, _) => (Arm.Back, Arm.Hush),
        (Mood.Smile, Temper.Sunny or Temper.Lively) => (Arm.Down, Arm.Wave),
        (Mood.Smile, Temper.Mischievous) => (Arm.Hip, Arm.Peace),
        (Mood.Smile, _) => (Arm.Down, Arm.Heart),
        (_, Temper.Lively) => (Arm.Hip, Arm.Hip),
        (_, Temper.Proud) => (Arm.Hip, Arm.Cheek),
        (_, Temper.Cool) => (Arm.Hip, Arm.Down),
        (_, Temper.Calm) => (Arm.Clasp, Arm.Chin),
        (_, Temper.Gentle) => (Arm.Clasp, Arm.Clasp),
        (_, Temper.Mischievous) => (Arm.Back, Arm.Back),
        (_, Temper.Dreamy) => (Arm.Down, Arm.Cheek),
        _ => (Arm.Down, Arm.Heart),
    };
}
