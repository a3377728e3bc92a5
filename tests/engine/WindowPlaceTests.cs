using System.Numerics;
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class WindowPlaceTests
{
    [Theory]
    [InlineData("900x600 at 300,220 maximised full screen", 1920, 1050, "900x600 at 300,220 maximised full screen")]
    [InlineData("900x600 at -100,220", 1920, 1050, "900x600 at -100,220")]
    // The screen on which it stood has gone, its bar would be above the screen, or it no longer fits.
    [InlineData("900x600 at 2500,220", 1920, 1050, "900x600 at 510,225")]
    [InlineData("900x600 at 300,0", 1920, 1050, "900x600 at 510,225")]
    [InlineData("2560x1440 at 300,220 maximised", 1920, 1050, "1334x750 at 293,150 maximised")]
    // Half of the screen is what the desktop made of it; any other tall window is the player's own.
    [InlineData("800x931 at 0,69", 1600, 1000, "1334x750 at 133,125")]
    [InlineData("700x740 at 300,100", 1600, 1000, "700x740 at 300,100")]
    // Nothing to go by.
    [InlineData("0x0 at 0,0", 1280, 690, "1105x621 at 88,34")]
    [InlineData("900x600 at 3", 3840, 2160, "2560x1439 at 640,360")]
    [InlineData("", 1920, 1050, "1334x750 at 293,150")]
    public void A_window_comes_back_as_far_as_the_screen_has_room(string written, float width, float height, string found) =>
        Assert.Equal(found, WindowPlace.Find(written, new Vector2(1334, 750), [new Rect(0, 0, width, height)]).ToString());
}
