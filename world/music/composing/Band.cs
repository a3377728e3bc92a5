using System.Globalization;

namespace Troupe.World.Music;

/// <summary>A song's own choice of players on top of its style.</summary>
internal static class Band
{
    /// <summary>
    /// Reads "lead=Flute keys=Organ strings=none brass=swing drums=march swing=.2". A player takes another instrument, stays at
    /// home, or comes with all that she plays in another mood; so do the drums. With "claps=figure" they clap what the charts lean on.
    /// </summary>
    public static Style With(this Style style, string choice)
    {
        foreach (string pair in choice.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = pair.Split('=');
            bool isKnown = parts[0] is "lead" or "double" or "drums" or "swing" or "claps" || style.Band.Any(x => x.Name == parts[0]);
            if (!isKnown && (parts[1] == "none" || Effect.Players.ContainsKey(parts[1])))
                throw new FormatException($"'{pair}': there is no such player");
            style = Choose(style, parts[0], parts[1]);
        }
        return style;
    }

    private static Style Choose(Style style, string who, string what) => who switch
    {
        "lead" => style with { Lead = Effect.Players[what] },
        "double" => style with { Double = Effect.Players[what] },
        "drums" => style with { Drums = Styles.Of(what, 0).Drums, Kit = Styles.Of(what, 0).Kit },
        "claps" => style with { HasClaps = true },
        "swing" => style with { Swing = double.Parse(what, CultureInfo.InvariantCulture) },
        _ when what == "none" => style with { Band = [.. style.Band.Where(x => x.Name != who)] },
        _ when Effect.Players.TryGetValue(what, out var instrument) =>
            style with { Band = [.. style.Band.Select(x => x.Name == who ? x with { Instrument = instrument } : x)] },
        _ => style with { Band = [.. style.Band.Where(x => x.Name != who), Styles.Of(what, 0).Band.First(x => x.Name == who)] },
    };
}
