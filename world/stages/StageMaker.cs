/*
 * Lists the bundles of the 3D show: three halls, a set for each song and one wristlight. Each
 * entry carries a function instead of bytes, so the packing is left to WorldFile. FilesOf models a
 * song's set around one Lighting, which gathers lamps from the other pieces and then gives parts
 * of its own.
 */
using SkiaSharp;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Stages;

/// <summary>The stages of the 3D show: a hall for each size, and for each song the set that stands in any of them.</summary>
internal sealed class StageMaker : IMaker
{
    private const int Sizes = 3;

    public IEnumerable<WorldFile> List() =>
    [
        .. Enumerable.Range(1, Sizes).Select(size =>
            WorldFile.OfBundle($"Resources/Live/Stage/stage{size:00}_{size}", () => Bundle.Pack(new Hall(size).Files()), 100)),
        .. Roster.Songs.Select(song =>
            WorldFile.OfBundle($"Resources/Live/StageDeco/deco{song.Id:000}", () => Bundle.Pack(FilesOf(Decor.Of(song))), 800)),
        WorldFile.OfBundle($"Resources/{Wristlight.Path}", () => Bundle.Pack(Wristlight.Files())),
    ];

    private static IEnumerable<(string, byte[])> FilesOf(Decor decor)
    {
        var lighting = new Lighting(decor);
        var deck = new Deck(decor, lighting);
        var set = new ModelNode(StageParts.Set);
        // Stairs adds its bulbs and ribbons to the lighting, so this must come before
        // lighting.Parts below, or those lamps would be missing.
        set.Parts.AddRange([.. Set.Build(decor, lighting), .. deck.Stairs()]);
        ModelNode[] parts =
        [
            set, deck.Floor(), new Screens(decor).Screen(), Sparks.Part(decor), Beams.Spot(), .. lighting.Parts(),
            Beams.Bank(StageParts.Above, new(1.5f, 5.7f, 1.7f), new(4.3f, 5.5f, 1.1f), true, new(7, 0.85f), decor.Key.Fade(0.5f)),
            Beams.Bank(StageParts.Below, Flat.Bent(1.3f, Deck.Top + 0.08f, 2.9f), Flat.Bent(3.7f, Deck.Top + 0.08f, 2.9f), false,
                new(6, 0.55f), decor.Second.Fade(0.5f)),
            Beams.Bank(StageParts.Behind, new(5.4f, 0, 6), new(8.4f, 0, 3), false, new(17, 1.1f), SKColors.White.Fade(0.3f),
                isBehind: true),
        ];
        // A part's name becomes its file's name, so no two parts may share one.
        return [.. Glows.Files, .. Sparks.Pictures, .. Beams.Clips(decor),
            .. parts.Select(part => ($"{part.Name}.glb", ModelWriter.Write(part)))];
    }
}
