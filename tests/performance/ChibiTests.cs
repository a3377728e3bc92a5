/*
 * Tests how a chibi figure changes animations and how figures share and release their picture.
 * Each test loads figures onto the blank screen opened by the constructor and moves time on with
 * Step, MainUpdate or the Driver.
 */
using R3;
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.eCHIBICHARA_ANIM;

namespace Troupe.Tests.PerformanceTests;

public sealed class ChibiTests : GameTest
{
    public ChibiTests() => Driver.Start().Open(KvScreenDef.eSCREENPATHTYPE.BLANK);

    [Fact]
    public void From_rest_she_starts_at_once_and_otherwise_after_two_updates_at_speed_one()
    {
        var chibi = Load();
        chibi.Play(JUMP, null, ClipWrap.Once, 0.5f);
        Step(11, 0.02);
        // Ten of the eleven steps count: 10 * 0.02 * 0.5 = 0.1.
        Assert.Equal(0.1f, chibi.GetCurrentAnimTime(), 0.001f);

        chibi.Play(DANCE);
        chibi.MainUpdate();
        bool hasEnded = false;
        chibi.PlayOnceAsync(BANZAI, 0.5f).Subscribe(_ => hasEnded = true);
        chibi.MainUpdate();
        // One update after the request she is still in the reset pose; the next one starts the new
        // animation.
        Assert.Equal((RESET_POSE, default), (chibi.GetCurrentAnimType(), chibi.GetBelow<KvChibiPuppet>()!.Pose));
        chibi.MainUpdate();
        Step(11, 0.02);
        // Again ten steps, but 10 * 0.02 = 0.2: the speed of 0.5 is not applied after a change.
        Assert.Equal(0.2f, chibi.GetCurrentAnimTime(), 0.001f);
        Driver.Until(() => hasEnded, 2);

        chibi.StopImmediate();
        chibi.Play(DANCE, () => Assert.Fail("a loop has ended"));
        chibi.Hide();
        Step(5);
        chibi.Show();
        Driver.Wait(5);
        Assert.InRange(chibi.GetCurrentAnimTime(), 4.9, 5.1);
        Assert.Null(chibi.GetBelow<KvChibiCharaProp>());
        Assert.Empty(Logged);
    }

    [Fact]
    public void Her_picture_stays_until_the_last_of_her_figures_goes_and_who_is_gone_hears_nothing()
    {
        var first = Load();
        var second = Load();
        var picture = second.GetBelow<KvChibiPuppet>()!.Sheet!;
        // The place is destroyed right after the request, after one step and after two. The
        // characters 9 to 11 differ from the 7 used elsewhere in this test.
        foreach (int frames in (int[])[0, 1, 2])
        {
            var place = new SceneObject("place");
            KvChibiChara.Load(place, KvDef.GetMasterCharacterByMasterCharacterId(9 + frames), _ => Assert.Fail("she is gone"), true, true);
            Step(frames);
            EngineObject.DestroyNow(place);
        }
        EngineObject.DestroyNow(first.Object);
        Driver.Wait(1);
        Assert.False(picture.IsDestroyed);
        EngineObject.DestroyNow(second.Object);
        Assert.True(picture.IsDestroyed);
        // A new figure must get a live picture, not the one just destroyed.
        Assert.False(Load().GetBelow<KvChibiPuppet>()!.Sheet!.IsDestroyed);
        Assert.Empty(Logged);
    }

    private KvChibiChara Load()
    {
        KvChibiChara? loaded = null;
        KvChibiChara.Load(KvUIManager.GetCurrentScreen()!.Object, KvDef.GetMasterCharacterByMasterCharacterId(7), x => loaded = x, true,
            true);
        // Loading takes a while, so the scene runs on until the callback has delivered the figure.
        Driver.Until(() => loaded is not null);
        return loaded!;
    }
}
