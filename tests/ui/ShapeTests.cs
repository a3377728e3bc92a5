using System.Numerics;
using Troupe.Engine;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe.Tests.UiTests;

/// <summary>The window may be pulled into another shape at any time.</summary>
public sealed class ShapeTests : GameTest
{
    /// <summary>Without those of list items: home begins with another idol each time.</summary>
    private static List<(string Button, Vector2 Place)> Buttons => Sight.Pressable()
        .ConvertAll(button => (Sight.PathOf(button), Sight.OnScreen(button))).FindAll(button => !button.Item1.Contains("/Item-"));

    /// <summary>Whoever opened the screen anew would find every button just there.</summary>
    [Fact]
    public void An_open_screen_keeps_up_with_the_window()
    {
        Driver.Start(Who.Veteran);
        foreach (var screen in new[] { MY_PAGE, GASHA, MISSION, ZORVI_WAY })
            foreach (var (width, height) in new[] { (1000, 750), (1750, 750), (1334, 750) })
            {
                Driver.Open(screen).Reshape(width, height).Wait(0.5);
                var pulled = Buttons;
                Driver.Open(screen).Wait(0.5);
                Assert.Equal(Buttons, pulled, (a, b) => a.Button == b.Button && Vector2.Distance(a.Place, b.Place) < 3);
            }
    }
}
