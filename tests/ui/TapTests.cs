/*
 * Injects one press into the running game and follows its effect from layer and place to its
 * removal.
 */
using Kv.TapEffect;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.UiTests;

public class TapTests : StartedGameTest
{
    [Fact]
    public void Taps_shine_over_everything_and_go_by_themselves()
    {
        Rest();
        int before = Scene.CountObjects();
        SceneObject? tap = null;
        KvTapManager.Instance!.OnTapEffectInstantiated += effect => tap ??= effect;
        Input.Inject(0, TouchPhase.Began, new(100, 200));
        Step();
        Assert.Equal(KvUIManager.GetMainCanvas()!.Camera, tap!.Get<Canvas>()!.DrawnBy);
        Assert.Equal(SortingLayer.Names.Count - 1, SortingLayer.Of(tap.Get<Canvas>()!.SortingLayer));
        // Positions count from the middle of a 1334 by 750 screen, so (100, 200) becomes (-567,
        // -175).
        Assert.Equal(new Vector3(100 - 667, 200 - 375, 0), tap.Position, (a, b) => Vector3.Distance(a, b) < 0.01f);
        Input.Inject(0, TouchPhase.Ended, new(100, 200));
        Step(60);
        // An equal count shows that nothing was left behind.
        Assert.Equal(before, Scene.CountObjects());
        Assert.Empty(Logged);
    }
}
