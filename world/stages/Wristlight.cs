using SkiaSharp;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Figures;

namespace Troupe.World.Stages;

/// <summary>The accessory of the song about the audience's lights: each idol carries one of them at her wrist.</summary>
internal static class Wristlight
{
    public const int Song = 17;
    public const string Path = "Live/Accessory/wristlight";

    private const string Name = "prefab_att_wristlight";

    /// <summary>Each wears it on the side that she likes.</summary>
    public static string BoneOf(Idol idol) => (idol.Id % 4 == 0 ? Skeleton.Left : Skeleton.Right).Hand.Name;

    public static IEnumerable<(string, byte[])> Files()
    {
        var light = new Mould();
        light.Lamp(default, 0.17f, Glow.Bulb, Decor.Warm);
        light.Lamp(default, 0.24f, Glow.Glint, Decor.Warm.Fade(0.7f), twinkle: new(0.45f, 5, 0));
        return [.. Glows.Files, ($"{Name}.glb", ModelWriter.Write(light.Node(Name, Glows.Lamps(SKColors.White))))];
    }
}
