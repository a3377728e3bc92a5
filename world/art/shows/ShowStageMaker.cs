using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The stages of the drawn show, one for each song.</summary>
internal sealed class ShowStageMaker : IMaker
{
    public IEnumerable<WorldFile> List() =>
        Roster.Songs.Select(song => WorldFile.OfBundle($"Resources/LiveVer2D/StageDeco/deco{song.Id:000}",
        () => Bundle.Pack([(ShowData.Stage + ".jpg", new StageArt(song).Picture()),
            (ShowData.GlowStick + ".png", StageArt.GlowStick())]), 500));

    public void Release() => Canvas.ForgetPlaces();
}
