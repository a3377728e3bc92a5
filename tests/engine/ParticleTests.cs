/*
 * Tests when particles are born, how long they live and where they are drawn. Make sets up a
 * component on a hidden object, Step moves time, and Count rebuilds the mesh and reads the number
 * of particles from it.
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class ParticleTests : GameTest
{
    private static Particles Make(Action<Particles> set)
    {
        // The object stays hidden until the settings are complete, because showing it starts the
        // particles.
        var made = new SceneObject("particles") { Active = false };
        var particles = made.Add<Particles>();
        particles.Loop = false;
        particles.Duration = 0.5f;
        particles.Life = new(1);
        set(particles);
        made.Active = true;
        return particles;
    }

    private static int Count(Particles particles)
    {
        // The mesh must be prepared before it is read. Each particle has four corners.
        particles.Prepare();
        return particles.Mesh.VertexCount / 4;
    }

    [Fact]
    public void A_burst_and_a_stream_come_live_and_go()
    {
        var burst = Make(p => { p.Burst = 20; p.Delay = 0.2f; });
        var stream = Make(p => p.Rate = 40);
        Step(5, 0.1);
        // The stream gives 40 * 0.5 = 20. The burst came at 0.2, and its particles live for one
        // second.
        Assert.Equal((20, 20), (Count(burst), Count(stream)));
        Step(1, 0.1);
        Assert.False(stream.IsPlaying);
        // At 0.6 nothing new is born, but the existing particles live on, the last of them until
        // about 1.5.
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
        var loop = Make(p =>
        {
            p.Burst = 5;
            p.Loop = true;
            p.Life = new(10);
        });
        Step(11, 0.1);
        // Bursts at 0, 0.5 and 1 make 15 particles, and a life of 10 keeps them all. Stop prevents
        // further bursts without removing those already there.
        Assert.Equal(15, Count(loop));
        loop.Stop();
        Step(10, 0.1);
        Assert.Equal((15, true), (Count(loop), loop.IsAlive));
    }

    [Fact]
    public void Only_those_that_stay_behind_do_not_follow_the_object()
    {
        var following = Make(p => { p.Burst = 1; p.Speed = default; });
        var staying = Make(p =>
        {
            p.Burst = 1;
            p.Speed = default;
            p.StaysBehind = true;
        });
        Step();
        foreach (var one in new[] { following, staying }) one.Object.Position = new(100, 0, 0);
        Step();
        Assert.Equal((1, 1), (Count(following), Count(staying)));
        // The mesh is measured from the object. One that moved along stays at 0, while one left
        // behind lies 100 back.
        Assert.Equal((0f, -100f), (Middle(following), Middle(staying)));

        static float Middle(Particles p) => (p.Mesh.Min.X + p.Mesh.Max.X) / 2;
    }

    [Fact]
    public void A_running_stream_allocates_nothing()
    {
        Make(p =>
        {
            p.Rate = 500;
            p.Loop = true;
            p.ColorsOverLife = [Color.White, Color.Black];
            p.SizesOverLife = [1, 0];
        });
        // The stream runs for a while first, so that what it allocates while growing is not
        // measured.
        Step(100);
        AssertNoGarbage(() => Step(20));
    }
}
