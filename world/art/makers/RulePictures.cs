/*
 * Lists one picture for each page in RuleArt.All, under the path that Pictures.Rule gives for its
 * name.
 */
namespace Troupe.World.Art;

/// <summary>The pages that explain the game.</summary>
internal sealed class RulePictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var page in RuleArt.All) yield return (Pictures.Rule(page.Name), page.Make, 120);
    }
}
