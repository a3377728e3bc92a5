/*
 * Steps the cloth simulation frame by frame and looks at where the tip of a small chain ends up.
 * Hang builds the chain, Pull drags and turns its anchor, and Swing tells how far the tip is from
 * hanging straight down. The chains are computed on workers or on the main thread, as
 * isParallelCalculation says, and both ways must give the same motion.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.LiveTests;

/// <summary>A chain of two bones, each 0.1 long, that hangs from an anchor.</summary>
public sealed class ClothTests : GameTest
{
    private const double Sixtieth = 1 / 60.0;

    private static (SceneObject Anchor, SceneObject Tip) Hang(bool onWorkers = true)
    {
        var anchor = new SceneObject("anchor");
        anchor.Add<ZlClothManager>().isParallelCalculation = onWorkers;
        var at = new SceneObject("first", anchor);
        // Each bone sits on the object made in the round before and points to a new one below it.
        // The last object carries no bone and is returned as the tip, at first/next/next.
        for (int i = 0; i < 2; i++)
        {
            var bone = at.Add<ZlClothBone>();
            bone.stiffnessForce = 0.003f;
            bone.gravityStrength = 0.002f;
            bone.liteness = 0.15f;
            bone.boneRadius = 0.02f;
            bone.tipChild = at = new SceneObject("next", at) { LocalPosition = new(0, -0.1f, 0) };
        }
        // Gives the components their first frames, so that a test pulls a running chain.
        Step(2);
        return (anchor, at);
    }

    /// <summary>
    /// At rest the tip hangs 2 × 0.1 below the anchor, so a calm chain gives 0.
    /// </summary>
    private static float Swing((SceneObject Anchor, SceneObject Tip) chain) =>
        Vector3.Distance(chain.Tip.Position, chain.Anchor.Position - Vector3.UnitY * 0.2f);

    private static void Pull(params SceneObject[] anchors)
    {
        // The step stands in the loop's header, so all anchors have moved before the one frame
        // they share. In six frames each goes 0.12 sideways and turns to 45 degrees.
        for (int i = 0; i < 6; i++, Step(1, Sixtieth))
            foreach (var anchor in anchors)
            {
                anchor.Position += new Vector3(0.02f, 0, 0);
                anchor.Angles = new(0, i * 9, 0);
            }
    }

    [Fact]
    public void It_trails_keeps_its_length_and_settles_alike_on_either_thread()
    {
        var worker = Hang();
        var main = Hang(onWorkers: false);
        // Both chains are pulled in one call and so live through the same frames, which makes
        // their tips comparable.
        Pull(worker.Anchor, main.Anchor);
        Assert.True(worker.Tip.Position.X < worker.Anchor.Position.X - 0.04f);
        Assert.Equal(0.1f, Vector3.Distance(worker.Tip.Position, worker.Tip.Parent!.Position), 1e-4f);
        Assert.Equal(0, Vector3.Distance(worker.Tip.Position, main.Tip.Position), 1e-3f);
        Step(200);
        Assert.Equal(0, Swing(worker) + Swing(main), 1e-3f);
        AssertNoGarbage(() => Step());
    }

    [Fact]
    public void It_keeps_out_of_colliders()
    {
        var chain = Hang();
        var ball = new SceneObject("ball", chain.Anchor) { LocalPosition = new(0.01f, -0.2f, 0) };
        ball.Add<ZlClothCollider>().radius = 0.05f;
        // Colliders are gathered at the start.
        var copy = chain.Anchor.Copy();
        Step(100);
        // The tip rests on the surface: 0.05 of the ball plus 0.02 of the bone. The copy is
        // measured because the original had started before there was a ball.
        Assert.Equal(0.07f, Vector3.Distance(copy.Find("first/next/next")!.Position, ball.Position), 0.005f);
    }

    [Theory]
    [InlineData("told", true)]
    [InlineData("jump", true)]
    [InlineData("jump", false)]
    public void It_is_calm_after_a_break(string how, bool onWorkers)
    {
        var chain = Hang(onWorkers);
        Pull(chain.Anchor);
        // A break is either announced by this call or has to be noticed from the size of the jump;
        // in both cases four frames must be enough to be calm.
        if (how == "told") chain.Anchor.Get<ZlClothManager>()!.ForceFixClothBonePos();
        if (how == "jump") chain.Anchor.Position += new Vector3(3, 1000, 0);
        Step(4);
        Assert.Equal(0, Swing(chain), 1e-3f);
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(12, true)]
    [InlineData(12, false)]
    public void A_long_frame_swings_it_no_wider_than_a_short_one(int sixtieths, bool onWorkers)
    {
        // The anchor moves 0.02 for each sixtieth of a second, so its speed is the same for any
        // length; 12 sixtieths make one frame of 0.2 seconds and a move of 0.24.
        float SwingAfter(int length)
        {
            var chain = Hang(onWorkers);
            chain.Anchor.Position += new Vector3(0.02f * length, 0, 0);
            Step(1, length * Sixtieth);
            return Swing(chain);
        }

        Assert.Equal(SwingAfter(1), SwingAfter(sixtieths), 1e-3f);
    }

    [Fact]
    public void A_bone_that_stands_up_turns_with_its_anchor()
    {
        var head = new SceneObject("head");
        head.Add<ZlClothManager>();
        var ear = new SceneObject("ear", head).Add<ZlClothBone>();
        ear.tipChild = new SceneObject("tip", ear.Object) { LocalPosition = new(0.03f, 0.1f, 0) };
        // Without gravity only the stiffness acts, which should bring the ear back to its own pose
        // on the head.
        ear.gravityStrength = 0;
        Step(2);
        head.Angles = new(0, 45, 0);
        Step(200);
        // A W of 1 or -1 both mean no rotation, hence the absolute value: the ear stands as before
        // relative to the turned head.
        Assert.Equal(1, MathF.Abs(ear.Object.LocalRotation.W), 1e-3f);
    }

    [Fact]
    public void A_pause_holds_it_in_the_air()
    {
        var chain = Hang();
        Pull(chain.Anchor);
        var held = chain.Tip.Position;
        ZlClothJobScheduler.I!.Pause = true;
        Step(10);
        // Equal to the last digit: during a pause the tip may not creep at all.
        Assert.Equal(held, chain.Tip.Position);
        ZlClothJobScheduler.I.Pause = false;
        Step();
        // It moves on from where it was held, but by no more than a frame's worth, so the ten
        // paused frames are not made up for.
        Assert.InRange(Vector3.Distance(held, chain.Tip.Position), 0.001f, 0.05f);
    }

    [Fact]
    public void Bones_without_a_length_or_a_tip_stay_numbers()
    {
        var model = new SceneObject("model");
        model.Add<ZlClothManager>();
        var own = new SceneObject("own", model);
        var none = new SceneObject("none", model);
        // A bone that is its own tip has a length of zero. Dividing by it would give rotations
        // that are not numbers, and those would fail the comparison below.
        own.Add<ZlClothBone>().tipChild = own;
        none.Add<ZlClothBone>();
        Step(5);
        Assert.Equal((Quaternion.Identity, Quaternion.Identity), (own.Rotation, none.Rotation));
    }
}
