using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class ParticleTests : GameTest
{
    private static Particles Make(Action<Particles> set)
    {
        var made = new SceneObject("particles") { Active = false };
        var particles = made.Add<Particles>();
        (particles.Loop, particles.Duration, particles.Life) = (false, 0.5f, new(1));
        set(particles);
        made.Active = true;
        return particles;
    }

    private static int Count(Particles particles)
    {
        particles.Prepare();
        return particles.Mesh.VertexCount / 4;
    }

    [Fact]
    public void A_burst_and_a_stream_come_live_and_go()
    {
        var burst = Make(p => (p.Burst, p.Delay) = (20, 0.2f));
        var stream = Make(p => p.Rate = 40);
        Step(5, 0.1);
        Assert.Equal((20, 20), (Count(burst), Count(stream)));
        Step(1, 0.1);
        Assert.False(stream.IsPlaying);
        Assert.True(stream.IsAlive);
        Step(10, 0.1);
        Assert.Equal((0, false), (Count(stream), stream.IsAlive));
        Step(3, 0.1);
        Assert.False(burst.IsAlive);
        burst.Play();
        Step(3, 0.1);
        Assert.Equal(20, Count(burst));
    }

    [Fact]
    public void A_loop_bursts_again_until_it_is_stopped()
    {
        var loop = Make(p => (p.Burst, p.Loop, p.Life) = (5, true, new(10)));
        Step(11, 0.1);
        Assert.Equal(15, Count(loop));
        loop.Stop();
        Step(10, 0.1);
        Assert.Equal((15, true), (Count(loop), loop.IsAlive));
    }

    [Fact]
    public void Only_those_that_stay_behind_do_not_follow_the_object()
    {
        var following = Make(p => (p.Burst, p.Speed) = (1, default));
        var staying = Make(p => (p.Burst, p.Speed, p.StaysBehind) = (1, default, true));
        Step();
        foreach (var one in new[] { following, staying }) one.Object.Position = new(100, 0, 0);
        Step();
        Assert.Equal((1, 1), (Count(following), Count(staying)));
        Assert.Equal((0f, -100f), (Middle(following), Middle(staying)));

        static float Middle(Particles p) => (p.Mesh.Min.X + p.Mesh.Max.X) / 2;
    }

    [Fact]
    public void A_running_stream_allocates_nothing()
    {
        Make(p => (p.Rate, p.Loop, p.ColorsOverLife, p.SizesOverLife) = (500, true, [Color.White, Color.Black], [1, 0]));
        Step(100);
        AssertNoGarbage(() => Step(20));
    }
}
