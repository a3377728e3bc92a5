/*
 * Decides what a figure wears, as a record of four colours, a cut for each garment and a few
 * flags. Three factories fill it: Stage goes by the unit's costume name, Everyday by the look's
 * seed, and Themed by a place's palette and a seeded random choice. Pattern, SkirtColour and
 * Ribbon may be left unset: the skirt then takes A, the ribbon C, and the pattern is None. Those
 * defaults are worked out when the constructor runs, and a with expression copies them as they
 * are.
 */
using SkiaSharp;

namespace Troupe.World.Art;

internal enum Collar { None, Sailor, Round, Ruffle, Bow, Tie, Fur, Cape, Kimono, Stand }
internal enum Sleeve { None, Puff, Cap, Long, Bell, Wide, Padded }
internal enum Skirt { Ruffle, Pleat, Layers, Tulip, Bubble, Apron, Long }
/// <summary>
/// None comes first, so it is what an outfit has when it sets no pattern. Themed casts a number
/// from 0 to 5 to this type: a seventh pattern stays out of its reach until the bound there grows,
/// and a new order changes which print a seed gives.
/// </summary>
internal enum Pattern { None, Dots, Check, Stars, Petals, Bands }
internal enum Shoes { Sneakers, Pumps, Boots, Laced, Sandals }

/// <summary>What a figure wears. A is the main colour, B the light one, C the accent, D the dark one.</summary>
internal sealed record Outfit(SKColor A, SKColor B, SKColor C, SKColor D, Collar Collar, Sleeve Sleeve, Skirt Skirt, Shoes Shoes,
    bool Gloves = false, bool HighSocks = false, bool Belt = false, bool Buttons = false, bool Grand = false)
{
    /// <summary>The unit's stage costume, with a touch of the idol's own colour.</summary>
    public static Outfit Stage(Look look, bool grand = false)
    {
        var u = look.Unit;
        var a = u.Main;
        var b = u.Second;
        var c = u.Accent;
        var d = u.Dark;
        // A costume name that is not listed gets the bow and tulip skirt of the last arm. The
        // sailor costume hands over Second as A and Main as B, so its skirt takes the second
        // colour too, since SkirtColour starts as A.
        var outfit = u.Costume switch
        {
            "apron" => new Outfit(a, b, c, d, Collar.Round, Sleeve.Puff, Skirt.Apron, Shoes.Pumps, HighSocks: false, Buttons: true),
            "conductor" => new Outfit(a, b, c, d, Collar.Tie, Sleeve.Long, Skirt.Pleat, Shoes.Laced, Belt: true, Buttons: true),
            "sailor" => new Outfit(b, a, c, d, Collar.Sailor, Sleeve.Cap, Skirt.Pleat, Shoes.Boots, Gloves: true),
            "cape" => new Outfit(a, b, c, d, Collar.Cape, Sleeve.Puff, Skirt.Layers, Shoes.Boots, Belt: true),
            "gothic" => new Outfit(a, b, c, d, Collar.Ruffle, Sleeve.Bell, Skirt.Layers, Shoes.Laced, HighSocks: true),
            "check" => new Outfit(a, b, c, d, Collar.Bow, Sleeve.Cap, Skirt.Pleat, Shoes.Boots, Gloves: true, HighSocks: true, Belt: true),
            "puffer" => new Outfit(a, b, c, d, Collar.Fur, Sleeve.Padded, Skirt.Bubble, Shoes.Boots, Buttons: true),
            "botanical" => new Outfit(a, b, c, d, Collar.None, Sleeve.None, Skirt.Tulip, Shoes.Sandals, Gloves: false),
            "teatime" => new Outfit(a, b, c, d, Collar.Ruffle, Sleeve.Puff, Skirt.Long, Shoes.Laced, Belt: true, Buttons: true),
            "festival" => new Outfit(a, b, c, d, Collar.Kimono, Sleeve.Wide, Skirt.Ruffle, Shoes.Sandals, Belt: true),
            "pilot" => new Outfit(a, b, c, d, Collar.Stand, Sleeve.Long, Skirt.Pleat, Shoes.Boots, Gloves: true, Belt: true),
            "scholar" => new Outfit(a, b, c, d, Collar.Cape, Sleeve.Long, Skirt.Pleat, Shoes.Laced, HighSocks: true, Buttons: true),
            "bubble" => new Outfit(a, b, c, d, Collar.None, Sleeve.Puff, Skirt.Bubble, Shoes.Pumps, Gloves: true),
            "winter" => new Outfit(a, b, c, d, Collar.Fur, Sleeve.Bell, Skirt.Ruffle, Shoes.Boots),
            _ => new Outfit(a, b, c, d, Collar.Bow, Sleeve.Puff, Skirt.Tulip, Shoes.Boots, Gloves: true, Belt: true),
        };
        // Ribbon would otherwise keep the accent C, so the idol's colour has to be set here. The
        // pattern comes from a second switch on the same name: a new costume needs an entry in
        // both, and without one here it gets stars, as gothic and winter do.
        return outfit with
        {
            Grand = grand,
            Ribbon = look.Colour,
            Pattern = u.Costume switch
            {
                "apron" or "check" or "teatime" or "scholar" => Pattern.Check,
                "conductor" or "sailor" or "pilot" => Pattern.Bands,
                "cape" or "puffer" or "bubble" => Pattern.Dots,
                "botanical" or "festival" => Pattern.Petals,
                _ => Pattern.Stars,
            },
        };
    }

    /// <summary>What she wears off stage.</summary>
    public static Outfit Everyday(Look look)
    {
        var c = look.Colour;
        var cream = new SKColor(255, 250, 240);
        // Half the unit's dark colour and half a fixed blue, so the everyday darks of different
        // units lie closer together than their stage ones.
        var navy = look.Unit.Dark.Mix(new SKColor(56, 62, 92), 0.5f);
        // The remainder picks one of six sets, so a look is dressed alike each time: seed 99
        // leaves 3, the cream sailor top with a skirt in the look's own colour. Sets 2 and 4 pass
        // navy as C and so get a navy ribbon, while the others have the look's colour there. Set 2
        // names no skirt colour, so its skirt matches the dress.
        return (look.Seed % 6) switch
        {
            0 => new Outfit(cream, cream, c, navy, Collar.Bow, Sleeve.Long, Skirt.Pleat, Shoes.Pumps)
            {
                SkirtColour = navy, Pattern = Pattern.Bands,
            },
            1 => new Outfit(c.Light(0.35f), cream, c, navy, Collar.Round, Sleeve.Long, Skirt.Ruffle, Shoes.Sneakers)
            {
                SkirtColour = cream, Pattern = Pattern.Petals,
            },
            2 => new Outfit(c, cream, navy, navy, Collar.Round, Sleeve.Puff, Skirt.Long, Shoes.Laced, Belt: true)
            {
                Pattern = Pattern.Dots,
            },
            3 => new Outfit(cream, c, c, navy, Collar.Sailor, Sleeve.Long, Skirt.Pleat, Shoes.Sneakers, HighSocks: true)
            {
                SkirtColour = c, Pattern = Pattern.Check,
            },
            4 => new Outfit(c.Light(0.2f), cream, navy, navy, Collar.Stand, Sleeve.Padded, Skirt.Pleat, Shoes.Sneakers)
            {
                SkirtColour = navy,
            },
            _ => new Outfit(cream, c, c, navy, Collar.Ruffle, Sleeve.Bell, Skirt.Long, Shoes.Pumps, Belt: true)
            {
                SkirtColour = c.Light(0.2f),
            },
        };
    }

    /// <summary>A dress in the colours of a place, cut as the seed says.</summary>
    public static Outfit Themed(Look look, string place, int seed, bool grand)
    {
        var (a, b, c, d) = Palette(place);
        // The cut depends on the seed argument and the place, not on the look, which gives only
        // the ribbon. Draws are taken in the order written, collar first and pattern last: adding,
        // dropping or moving one shifts those after it and changes the dresses of seeds already in
        // use.
        var random = new Random(seed * 911 + 5);
        T Any<T>(params ReadOnlySpan<T> all) => all[random.Next(all.Length)];
        // A value listed twice is twice as likely: puff sleeves and layered skirts each have 2
        // chances in 5. Gloves and belt come up one time in two, high socks and buttons one in
        // three.
        var outfit = new Outfit(a, b, c, d,
            Any(Collar.Ruffle, Collar.Bow, Collar.Cape, Collar.None, Collar.Sailor, Collar.Round),
            Any(Sleeve.Puff, Sleeve.Bell, Sleeve.Cap, Sleeve.Puff, Sleeve.Long),
            Any(Skirt.Layers, Skirt.Tulip, Skirt.Ruffle, Skirt.Bubble, Skirt.Layers),
            Any(Shoes.Boots, Shoes.Laced, Shoes.Pumps),
            Gloves: random.Next(2) == 0, HighSocks: random.Next(3) == 0, Belt: random.Next(2) == 0, Buttons: random.Next(3) == 0,
                Grand: grand)
        { Ribbon = look.Colour, Pattern = (Pattern)random.Next(6) };
        // The fixed cuts replace values only after the draws are done, so the skirt, shoes and
        // pattern still follow the seed here just as they do for other places.
        if (place == "festival") outfit = outfit with { Collar = Collar.Kimono, Sleeve = Sleeve.Wide, Belt = true, Gloves = false };
        if (place is "snow" or "hearth") outfit = outfit with { Collar = Collar.Fur, Sleeve = Sleeve.Bell };
        return outfit;
    }

    /// <summary>
    /// Gives main, light, accent and dark, in the order of Outfit's first four parameters. A place
    /// that is not listed gets the last palette instead of an error.
    /// </summary>
    private static (SKColor, SKColor, SKColor, SKColor) Palette(string place)
    {
        string colours = place switch
        {
            "bakery" => "f2b25c fff6e2 e87a62 94502f",
            "tram" => "c2405a ffe9cf e6b04c 5c2440",
            "sea" => "4fa8e8 ffffff ffcf5a 24508f",
            "post" => "ffd95a fffdf0 7fb06a 6f7f3a",
            "moon" => "8f78d8 f3ecff ffd98a 3f2f78",
            "chess" => "f6f0ea ffffff e2476b 2f3148",
            "snow" => "a8d8f5 ffffff ffb8c8 4a7aa8",
            "greenhouse" => "7fc48f fffdf0 ff9fb5 2f6b4a",
            "teatime" => "d9935f fff3e2 5fa8a0 6f3f2a",
            "festival" => "e8544a fff0dc 3f5fb0 7a2030",
            "sky" => "5fc8d0 ffffff ff9f6a 2a6f80",
            "library" => "5f70b8 fbf3e0 dba85a 2c3668",
            "aquarium" => "6ad4ee ffffff ff9fc0 2880b0",
            "hearth" => "f0a468 fffaf4 8fb4e0 864a30",
            "workshop" => "b09cf0 fbf8ff 5fd8bc 54458a",
            "garden" => "ffb0c4 fffafc 8fcf9a b0587a",
            "spring" => "ffc0d4 ffffff 9fd88f b8688a",
            "rain" => "7f98d0 f6f9ff ffd98a 3c4f86",
            "sunset" => "ff9f7a fff3dc a87fd0 8f4a6a",
            "stars" => "5f7fd8 f2f6ff ffe08a 24346f",
            "dream" => "e8b4f0 ffffff 8fdcf0 9a68b8",
            _ => "ff8fb4 fffafc ffd66a a8487a",
        };
        // Each entry must hold four hex colours parted by single spaces, as a missing one makes
        // the indexing below throw. Six digits without alpha are read as an opaque colour.
        var c = colours.Split(' ').Select(SKColor.Parse).ToArray();
        return (c[0], c[1], c[2], c[3]);
    }

    /// <summary>What is printed on the skirt.</summary>
    public Pattern Pattern { get; init; }

    /// <summary>The skirt's colour where it is not that of the dress.</summary>
    public SKColor SkirtColour { get; init; } = A;

    /// <summary>The bows on the breast and the waist show who wears it.</summary>
    public SKColor Ribbon { get; init; } = C;
}
