using System.Numerics;
using System.Text;
using System.Xml.Linq;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Cast;

namespace Troupe.World.Stages;

/// <summary>How the audience moves its sticks: a slow sway over two bars, from side to side in each bar, up on every beat.</summary>
internal enum Wave { Sway, Swing, Pump }

/// <summary>
/// The ways of waving as the glow sticks' shader reads them. A hall serves all songs, so it lists each way at each song's tempo.
/// </summary>
internal static class Waves
{
    public const string Parameter = "sticks";

    private static readonly Wave[] All = Enum.GetValues<Wave>();

    /// <summary>What a script names as "animId".</summary>
    public static int IdOf(Song song, Wave wave) => (song.Id - 1) * All.Length + (int)wave;

    /// <summary>Lets a material sway until a script chooses.</summary>
    public static ModelMaterial Begin(ModelMaterial material) => material.With("_Length", 4)
        .With("_AnimPosTex", new ModelPicture($"{Wave.Sway}Move")).With("_AnimRotTex", new ModelPicture($"{Wave.Sway}Turn"));

    public static IEnumerable<(string, byte[])> Files() =>
    [
        .. All.Select(wave => ($"{wave}Move.png",
            Glows.Png(64, 1, (t, _) => new Vector3(Pose(wave, t).AsVector2(), 0) / 2 + new Vector3(0.5f)))),
        .. All.Select(wave => ($"{wave}Turn.png", Glows.Png(64, 1, (t, _) => new Vector3(Pose(wave, t).Z / 2 + 0.5f)))),
        ($"{Parameter}.xml", Encoding.UTF8.GetBytes(new XElement(nameof(ZlCyalumeParameter),
            new XAttribute(nameof(ZlCyalumeParameter.colors), "#ff6fa8; #58c8ff; #ffc65c; #a884ff"),
            new XElement(nameof(ZlCyalumeParameter.animationClipTextures),
                from song in Roster.Songs
                from wave in All
                let decor = Decor.Of(song)
                select new XElement(nameof(ZlCyalumeParameter.AnimationClipTexture), new XAttribute("animPosTexture", $"{wave}Move"),
                    new XAttribute("animRotTexture", $"{wave}Turn"),
                    new XAttribute("length",
                        wave switch { Wave.Sway => 2 * decor.Bar, Wave.Swing => decor.Bar, _ => decor.Beat })))).ToString())),
    ];

    /// <summary>How far the shoulder is moved across and up, and the arm turned, each from -1 to 1.</summary>
    private static Vector3 Pose(Wave wave, float part)
    {
        var (sin, cos) = MathF.SinCos(part * MathF.Tau);
        return wave switch
        {
            Wave.Sway => new Vector3(-0.3f * cos, -0.3f, 0.55f * cos),
            Wave.Swing => new Vector3(-0.4f * cos, 0.25f * sin * sin - 0.1f, 0.8f * cos),
            _ => new Vector3(0, 1.1f * MathF.Pow(0.5f + 0.5f * cos, 2) - 0.55f, 0.16f * sin),
        };
    }
}
