using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>What a figure is drawn from: colours, hair cut and the shape of the eyes.</summary>
internal sealed record Look(SKColor Skin, SKColor Hair, SKColor Eyes, SKColor Colour, string Fringe, string Sides, string Back,
    string[] Extras, Temper Temper, Unit Unit, int Seed)
{
    private static readonly SKColor[] Skins = [new(255, 232, 214), new(255, 226, 205), new(253, 219, 194), new(255, 236, 224)];

    public static Look Of(Idol idol)
    {
        string[] words = idol.Look.Split(' ');
        return new Look(Skins[idol.Id * 7 % 4], idol.Hair, idol.Eyes, idol.Colour, words[0], words[1], words[2], words[3..],
            idol.Temper, idol.Unit, idol.Id);
    }

    /// <summary>The theatre's stage manager, who shows new players around.</summary>
    public static Look Navigator { get; } = new(Skins[0], new(0xff3f6f78), new(0xffe8a03c), new(0xff2fb3bd), "sweep", "long", "bun",
        ["glasses", "headset"],
        Temper.Sunny, Roster.Unit(11), 99);

    public bool Wears(string extra) => Extras.Contains(extra);

    /// <summary>How far the outer corner of the eye lies above (sharp) or below (soft) the inner one.</summary>
    public float EyeTilt => Temper switch
    {
        Temper.Gentle => -3.2f,
        Temper.Shy => -3.4f,
        Temper.Dreamy => -2.4f,
        Temper.Cool => 3f,
        Temper.Proud => 3.6f,
        Temper.Mischievous => 2.6f,
        Temper.Calm => 1f,
        _ => 0,
    };

    /// <summary>How far the upper lid is open.</summary>
    public float EyeOpen => Temper switch
    {
        Temper.Dreamy => 0.8f,
        Temper.Cool => 0.86f,
        Temper.Calm => 0.88f,
        Temper.Gentle => 0.92f,
        Temper.Proud => 0.93f,
        _ => 1,
    };
}
