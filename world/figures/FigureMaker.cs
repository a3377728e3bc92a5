using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Figures;

/// <summary>The idols of the 3D show: a bundle for each of her two dresses.</summary>
internal sealed class FigureMaker : IMaker
{
    /// <summary>The same in every bundle, so that any cut can name anybody.</summary>
    public const string Template = "prefab_idol_t_1p00";

    public static string PathOf(Idol idol, bool grand) => $"Live/Chara/ch{idol.Id:000}_{(grand ? 2 : 1):00}_t_1p00";

    public IEnumerable<WorldFile> List() =>
        from idol in Roster.Idols
        let model = new Lazy<FigureModel>(() => new FigureModel(Look.Of(idol)))
        from grand in (bool[])[false, true]
        select WorldFile.OfBundle("Resources/" + PathOf(idol, grand),
            () => Bundle.Pack([(Template + ".glb", model.Value.Write(Outfit.Stage(Look.Of(idol), grand)))]), 250);
}
