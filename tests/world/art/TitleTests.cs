using Troupe.Engine;
using Troupe.World.Art;

namespace Troupe.Tests.WorldTests;

public sealed class TitleTests
{
    /// <summary>Runs only when asked for: draws the shipped title picture again after the idols have changed.</summary>
    [Fact(Explicit = true)]
    public void Draw_the_title_again() => File.WriteAllBytes(Path.Combine(Files.ShippedFolder, "Common/Title/KeyVisual.jpg"), TitleArt.Make());
}
