/*
 * Lists one bundle of performances and one of closings for each manner, then one for each bond.
 * List gives every bundle a lambda that packs it, and there Files or BondFiles puts together a
 * text and the motions, camera, sounds, skies and overlays that the text names. Those names are
 * built from the cut's name, or written out as "pair" for a bond, so a rename has to be made both
 * in the text and at the file it names.
 */
using System.Text;
using SkiaSharp;
using Troupe.Client;
using Troupe.World.Cast;
using Troupe.World.Figures;
using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>The bundles of the 3D show's cuts: performances and closings for each manner, and a pair's scene for three depths of bond.</summary>
internal sealed class CutMaker : IMaker
{
    /// <summary>
    /// None fills a text's line when a cut lacks that file, so that the lines after it keep their
    /// places.
    /// </summary>
    private const string Model = "prefab_idol_t_1p00", None = "null";

    /// <summary>A rush onto the scene, and the audience's answer to its last pose.</summary>
    private static readonly Lazy<byte[]>
        SoloSound = Sound(-20, "wind 400>7000 for .6 peak .85 vol -3; crash at .55 vol -12", "cheer 10 for 1.2 at 3.7 vol -8",
            "clapping 12 for 1.3 at 3.9 vol -6; room .35"),
        SpecialSound = Sound(-18, "wind 250>9000 for .9 peak .9; crash at .85 vol -6; kick at .85 vol -4", "cheer 18 for 1.6 at 3.5 vol -5",
            "clapping 16 for 1.5 at 3.8 vol -5; room .4"),
        PairSound = Sound(-20, "wind 500>5000 for .5 peak .8 vol -4; clap at 2.5 vol -4", "clapping 14 for 1.6 at 3.6 vol -5",
            "cheer 12 for 1.4 at 3.8 vol -8; room .35");

    public static string PerformancesOf(Manner manner) => $"Live/Performance/{manner.Name}_perform";

    public static string ClosingsOf(Manner manner) => $"Live/Outro/{manner.Name}_outro";

    /// <summary>Friends wave together, close friends clap hands, the closest make hearts.</summary>
    private static Cut[] Bonds =>
    [
        Bond("step touch step' touch' stand . squat ^stand easy", "offer . wipe wipe' apart clap guts cheer vee"),
        Bond("stand knee stand knee' stand . tiptoe . flick'", "run run' listen . point guts punch . peace'"),
        Bond("stand pivot@ . . stand . twist twist' cross'", "hoop wings . . swept . heart heart' love"),
    ];

    public IEnumerable<WorldFile> List()
    {
        // Manner.Name adds a 2 for the second manner of a temper, which keeps the two manners'
        // paths apart.
        foreach (var manner in Manner.All)
        {
            // Both cuts share this bundle, and their files stay apart because the cuts are named
            // solo and special.
            yield return WorldFile.OfBundle($"Resources/{PerformancesOf(manner)}", () => Bundle.Pack(
            [
                .. Files("perform_txt_0001", manner.Solo, "Glitter", manner.Color, sound: SoloSound),
                .. Files("perform_txt_0002", manner.Special, "Glitter", manner.Color, hasSky: true, SpecialSound),
            ]), 80);
            // Ranks count from 0 and texts from 1: the first closing is outro_txt_0001 without an
            // overlay, the second has glitter, the third confetti. None has a sound or a sky.
            yield return WorldFile.OfBundle($"Resources/{ClosingsOf(manner)}", () => Bundle.Pack(manner.Closings.SelectMany((cut, rank) =>
                Files($"outro_txt_{rank + 1:0000}", cut, rank == 0 ? null : rank == 1 ? "Glitter" : "Confetti", manner.Color))));
        }
        for (int depth = 0; depth < Bonds.Length; depth++)
        {
            // A for loop has one variable for all its rounds, so a lambda run after the loop would
            // see depth at 3, past the end of Bonds. Each round's own copy keeps its number.
            int number = depth;
            yield return WorldFile.OfBundle($"Resources/Live/Kizuna/kizuna_{depth + 1:00}", () => Bundle.Pack(BondFiles(Bonds[number])), 80);
        }
    }

    /// <summary>
    /// The score is played through EffectBook only when Value is first read, and the bytes are then
    /// kept, so all manners share one solo and one special sound.
    /// </summary>
    private static Lazy<byte[]> Sound(double loudness, params string[] score) =>
        new(() => EffectBook.Make("cut", string.Join("; ", score), loudness));

    /// <summary>Her right is towards her partner.</summary>
    private static Cut Bond(string legs, string arms) => new Cut("pair", Cut.UntilNextPick, 20)
        .With("left", "bright", legs, arms, -0.42f, -14, mirrored: true).With("right", "bright", legs, arms, 0.42f, 14)
        .Show(0, new(Framing.Figure, 0, 1) { Around = (-20, -6), Above = (8, 3), Distance = (1.15f, 0.95f) })
        .Show(5, new(Framing.Waist, 0, 1) { Around = (10, 0), Distance = (1.15f, 0.98f) });

    /// <param name="overlay">A template in resources/Live3D.</param>
    /// <param name="hasSky">A picture takes the stage's place.</param>
    private static IEnumerable<(string, byte[])> Files(string text, Cut cut, string? overlay, SKColor color, bool hasSky = false,
        Lazy<byte[]>? sound = null)
    {
        // Only the first dancer is named in the text, so this is for cuts of one; BondFiles writes
        // the text of a pair.
        string role = cut.Cast[0].Name;
        // The lines carry no labels, so their order is the format. For the solo cut the last name
        // reads solo_motion::solo_motion_face after the model, which matches the clips from
        // Cut.Files without their endings.
        yield return Text(text, hasSky, true, cut.Seconds, cut.Lens, $"{cut.Name}_camera", overlay is null ? None : $"{cut.Name}_overlay",
            hasSky ? $"{cut.Name}_sky" : None, ZlDef.s_CAMERABONENAME, Skeleton.Facial.Name, 1, $"{Model}::{role}::{role}_face",
            sound is null ? None : $"{cut.Name}_sound", false, 0, 1);
        if (sound is not null) yield return ($"{cut.Name}_sound.bytes", sound.Value);
        if (overlay is not null) yield return Use($"{cut.Name}_overlay", overlay, color);
        if (hasSky) yield return ($"{cut.Name}_sky.png", CutSky.Draw(color, hasHearts: false));
        foreach (var file in cut.Files()) yield return file;
    }

    private static IEnumerable<(string, byte[])> BondFiles(Cut cut)
    {
        var rose = new SKColor(0xff, 0x8f, 0xb8);
        // Each dancer gives two lines, her place and her clips: the left one gives "-0.42,0,0" and
        // "pair_left::pair_left_face". A culture with decimal commas would split that place into
        // four numbers.
        object[] cast = [.. cut.Cast.SelectMany(x => new[] { FormattableString.Invariant($"{x.At.X},0,0"), $"{x.Name}::{x.Name}_face" })];
        // The number of dancers stands before their lines, here 2 before four lines, and has to
        // agree with them.
        return
        [
            Text("kizuna_txt_0001", [cut.Seconds, true, "pair_camera", cut.Lens, ZlDef.s_CAMERABONENAME, cut.Cast.Count, .. cast, 0,
                "pair_words", "words", 2.5, "pair_sky", "pair_overlay", "pair_sound"]), ("pair_sound.bytes", PairSound.Value),
            Use("pair_words", "PairWords", rose), Use("pair_overlay", "Glitter", rose), ("pair_sky.png", CutSky.Draw(rose, hasHearts: true)),
            .. cut.Files(),
        ];
    }

    /// <summary>
    /// One value to a line, the last one ended too. The invariant culture keeps 8.5 from becoming
    /// 8,5 on some machines, and a bool is written True or False.
    /// </summary>
    private static (string, byte[]) Text(string name, params object[] lines) =>
        ($"{name}.txt", Encoding.UTF8.GetBytes(string.Concat(lines.Select(x => FormattableString.Invariant($"{x}\n")))));

    /// <summary>
    /// Template and colour go into the XML unescaped, so a template's name must hold no quotes,
    /// ampersands or angle brackets.
    /// </summary>
    private static (string, byte[]) Use(string name, string template, SKColor color) =>
        ($"{name}.xml", Encoding.UTF8.GetBytes($"""<Use template="Live3D/{template}" color="#{color.ToRgba()}"/>"""));
}
