/*
 * Builds the idols' figures and checks them as geometry, then lets one hang in the running game to
 * see that its cloth stays put. The first test puts costume, headwear, hair and head into one
 * Shell and measures its triangles and points. The second writes a model, reads it back and steps
 * the engine.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Figures;
using Look = Troupe.World.Art.Look;

namespace Troupe.Tests.WorldTests;

public sealed class FigureTests : GameTest
{
    /// <summary>The light show's frame rate rests on the coarse figure; a point that is no number tears the whole picture.</summary>
    [Fact]
    public void Every_idol_is_whole_and_within_her_triangles() => Parallel.ForEach(Roster.Idols, idol =>
    {
        var look = Look.Of(idol);
        // The coarse figure has its own, much lower limit, so both are built for each idol.
        foreach (var (fine, most) in (ReadOnlySpan<(bool, int)>)[(true, 13_500), (false, 5_400)])
        {
            using var sheet = new Swatches();
            var shell = new Shell(fine);
            var rig = new Rig();
            new Costume(shell, sheet, rig, look, Outfit.Stage(look, grand: true)).Build();
            new Headwear(shell, new Trims(shell, sheet), rig, look).Build();
            new Hairdo(shell, rig, look).Build();
            Head.Upper(shell);
            Head.Lower(shell);
            // Triangles holds corner indices, three to a triangle.
            Assert.True(shell.Triangles.Count / 3 <= most, $"{idol.Roman} has {shell.Triangles.Count / 3} triangles");
            // Both normals must have length 1 and the bone shares must add up to 1. A value that
            // is no number fails these comparisons as well.
            Assert.All(shell.Points, point => Assert.True(
                point.Corner.At.Y is > -0.001f and < 1.8f && MathF.Abs(point.Normal.Length() + point.LineNormal.Length() - 2) < 0.01f
                && MathF.Abs(point.Corner.Pull.Shares.Sum(x => x.Share) - 1) < 0.001f, $"{idol.Roman}: {point}"));
        }
    });

    /// <summary>A chain that rests inside a collider would stand off, or tremble, before she has moved at all.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(15)]
    [InlineData(23)]
    [InlineData(26)]
    public void Hair_and_skirt_hang_as_they_were_made(int id)
    {
        TypeNames.Add(typeof(KvDef).Assembly);
        var look = Look.Of(Roster.Idols[id - 1]);
        var model = ModelFile.Read(new FigureModel(look).Write(Outfit.Stage(look, grand: id == 15))).Copy();
        // The made positions are noted before the first step, because stepping moves the tips.
        var tips = model.GetAllBelow<ZlClothBone>().ConvertAll(bone => (Tip: bone.tipChild!, Made: bone.tipChild!.Position));
        Step(120);
        // Without this, a model that has no chains would pass, as Assert.All accepts an empty
        // list.
        Assert.NotEmpty(tips);
        Assert.All(tips, x => Assert.True(Vector3.Distance(x.Tip.Position, x.Made) < 0.03f, $"{x.Tip.Name}: {x.Tip.Position - x.Made}"));
    }
}
