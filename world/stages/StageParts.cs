using System.Xml.Linq;
using Troupe.Client;

namespace Troupe.World.Stages;

/// <summary>What "cameraRT fxId" chooses: the song's place, its unit's emblem, rings of light, its title among stars.</summary>
internal enum ScreenEffect { Scene, Emblem, Tunnel, Stars }

/// <summary>What "particleCtrl id" chooses: lights adrift behind the idols, fountains of sparks, one shot of confetti.</summary>
internal enum StageParticles { Motes, Fountains, Cannons }

/// <summary>The names that all halls and all sets give their parts. A part's id in a script is its place among those of its kind.</summary>
internal static class StageParts
{
    public const string Hall = "hall", HouseLights = "houseLights", Audience = "audience";
    public const string Floor = "floor", Set = "set", Particles = "particles", Ribbons = "ribbons", Screen = "screen";
    public const string Above = "beamsAbove", Below = "beamsBelow", Behind = "beamsBehind", Spot = "spot", Ornaments = "ornaments";

    public static readonly string[] Bulbs = ["bulbs0", "bulbs1", "bulbs2"];
    public static readonly string[] Bases = [Hall, Floor, Set, Particles], Lights = [Above, Below, Behind, Spot, Ornaments];

    /// <summary>The pictures of "texId": the song's motif first.</summary>
    public static readonly string[] Falling = ["fallMotif", "fallPaper", "fallGlint"], Circling = ["ringMotif", "ringMote"];

    public static string NameOf(ScreenEffect effect) => $"screen{effect}";

    public static string StillOf(ScreenEffect effect) => $"still{effect}";

    /// <summary>What a song's settings say of its stage.</summary>
    public static IEnumerable<XAttribute> Settings() =>
    [
        List(nameof(ZlSettings.stageTemplate_BASE), Hall), List(nameof(ZlSettings.stageTemplate_CYALUME), HouseLights, Audience),
        List(nameof(ZlSettings.stageDeco_BASE), Bases[1..]), List(nameof(ZlSettings.stageDeco_LIGHT), Lights),
        List(nameof(ZlSettings.stageDeco_UVANIM), Ribbons), List(nameof(ZlSettings.stageDeco_SCREEN), Screen),
        List(nameof(ZlSettings.stageDeco_ORDERLIGHT), Bulbs),
        List(nameof(ZlSettings.BackScreen_FXPath), Array.ConvertAll(Enum.GetValues<ScreenEffect>(), NameOf)),
        List(nameof(ZlSettings.BackScreen_TexPath), Array.ConvertAll(Enum.GetValues<ScreenEffect>(), StillOf)),
        List(nameof(ZlSettings.fallingFX_Tex), Falling), List(nameof(ZlSettings.circlingFX_Tex), Circling),
    ];

    /// <summary>What these settings name in the song's own data bundle.</summary>
    public static IEnumerable<(string, byte[])> DataOf(Decor decor) =>
    [
        .. new Screens(decor).Files(),
        ($"{Falling[0]}.png", Motifs.Picture(Motifs.Of(decor.Motif))), ($"{Falling[1]}.png", Motifs.Picture(Sparks.Paper)),
        ($"{Falling[2]}.png", Motifs.Picture(Motifs.Of("glint"))),
        ($"{Circling[0]}.png", Motifs.Picture(Motifs.Of(decor.Motif))), ($"{Circling[1]}.png", Motifs.Mote()),
    ];

    private static XAttribute List(string field, params string[] names) => new(field, string.Join("; ", names));
}
