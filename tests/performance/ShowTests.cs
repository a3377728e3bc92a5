/*
 * Checks the 2D live show on actions built in code, without the game's driver. Text exports an
 * action, Param puts such texts into bundles for three slots, and Start copies the prefab, starts
 * the live and returns the controllers whose transforms and states the tests read. Time moves only
 * by Step, whose second argument is the length of a frame, so positions can be worked out
 * beforehand.
 */
using System.Text;
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.ZtDef.ePERFORMSTATE;

namespace Troupe.Tests.PerformanceTests;

/// <summary>The drawn show without a song.</summary>
public sealed class ShowTests : GameTest
{
    /// <summary>
    /// The bounces (0.1 + 0.1 + 1.3) and the spin (0.2 + 0.4 + 0.9) both add up to a round of 1.5
    /// seconds, which the sums below rely on.
    /// </summary>
    private static readonly ZtCharaActionParam Jump = new()
    {
        jumpHeight = 1.5f, jumpInterTime = 0.5f, spinDelay = 0.2f, spinDuration = 0.4f, spinInterTime = 0.9f, bounceInterTime = 1.3f,
        bounce_1 = new() { duration = 0.1f }, bounce_2 = new() { duration = 0.1f, bounceScale = new(1.2f, 0.8f), easeIn = true },
        bounce_3 = new() { enabled = false },
    };

    public ShowTests() => TypeNames.Add(typeof(KvDef).Assembly);

    [Fact]
    public void The_motions_of_an_action_keep_their_cycles_and_stand_still_in_a_pause()
    {
        var idol = Start(Text("perform_0", Jump))[0].Object;
        ZethLiveManager2D.PlayPerformance(0, PERFORMANCE, 0);
        Step(1, 0.1);
        Assert.Equal(1.2f, idol.Scale.X, 0.01f);
        Step(1, 0.3);
        // 0.4 seconds have passed, which is 0.2 into a spin of 0.4 that began after a delay of
        // 0.2. Half the time has brought a quarter turn, so the spin is not linear.
        Assert.Equal(90, idol.Angles.Y, 0.1f);
        // Three cycles later, in frames that fit no segment.
        Step(23, 0.2);
        // 0.1 + 0.3 + 23 x 0.2 makes 5.0 seconds: three rounds of 1.5, and 0.5 into the fourth.
        Assert.Equal(9, idol.Position.Y, 0.01f);

        ZethLiveManager2D.Pause(true);
        Step();
        float height = idol.Position.Y;
        Step(10);
        Assert.Equal((height, 0), (idol.Position.Y, Time.Scale));
        ZethLiveManager2D.StopPerformance();
        Assert.Equal((Vector3.Zero, Vector3.One, Vector3.Zero), (idol.Position, idol.Scale, idol.Angles));
        // The pause is still on here, so it is the end of the manager that has to give the time
        // scale back.
        EngineObject.DestroyNow(ZethLiveManager2D.I!.Object);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void Each_call_stops_the_others_and_a_missing_idol_keeps_her_slot()
    {
        var idols = Start(Text("perform_0", Jump), Text("kizuna_0", Jump));
        Assert.Equal([true, false, true], idols.Select(idol => idol.Object.Active));
        // KIZUNA is called on the empty slot 1 and still moves the pair in 0 and 2. Slot 9, action
        // 1 and OUTRO have nothing to play, and they leave all three in DANCE, which also ends
        // what played before.
        foreach (var (slot, kind, number, states) in new (int, ZtDef.ePERFORMSTATE, int, ZtDef.ePERFORMSTATE[])[]
        {
            (2, PERFORMANCE, 0, [DANCE, DANCE, PERFORMANCE]), (1, KIZUNA, 0, [KIZUNA, DANCE, KIZUNA]),
            (9, PERFORMANCE, 0, [DANCE, DANCE, DANCE]), (0, PERFORMANCE, 1, [DANCE, DANCE, DANCE]), (0, OUTRO, 0, [DANCE, DANCE, DANCE]),
        })
        {
            ZethLiveManager2D.PlayPerformance(slot, kind, number);
            Assert.Equal(states, idols.Select(idol => idol.State));
        }
    }

    [Fact]
    public void Actions_are_numbered_by_their_names_and_a_bad_text_is_left_out()
    {
        // Given out of order on purpose: the result must run 0, 2, special. OfType below skips the
        // gaps that the unreadable texts leave.
        var param = Param(Text("perform_2", Jump with { jumpHeight = 2 }), Text("perform_special", Jump with { jumpHeight = 3 }),
            new KvAssetByte { filename = "perform_1", data = Encoding.UTF8.GetBytes("v1.0\n1\nmaybe\n") }, Text("perform_0", Jump),
            new KvAssetByte { filename = "perform_3", data = Encoding.UTF8.GetBytes("v2.0\n") });
        Assert.Equal([Jump, Jump with { jumpHeight = 2 }, Jump with { jumpHeight = 3 }],
            param.param_PERFORMANCE[0]!.OfType<ZtCharaActionParam>());
        // Whatever is logged must name perform_1, so perform_3 with its other version gets no
        // entry of its own.
        Assert.All(Logged, entry => Assert.Contains("perform_1", entry.Text));
        Assert.Equal("v1.0|1|True|1.5|1|0.5|True|True|0.1|1,1|False|True|0.1|1.2,0.8|True|False|0|1,1|False|1.3|True|0.2|0.4|0.9|",
            Encoding.UTF8.GetString(ZtCharaActionTxt.Export(Jump)).Replace('\n', '|'));
    }

    [Theory]
    [InlineData("deco013", "settings_013"), InlineData("deco13", "settings_012"), InlineData("deco", "settings_012")]
    public void Settings_are_those_of_the_stage_or_the_first(string stage, string expected) => Assert.Equal(expected,
        ZtAssetBundleDef.DetermineValidSettings([new() { name = "settings_012" }, new() { name = "settings_013" }], stage)!.name);

    private static KvAssetByte Text(string name, ZtCharaActionParam action) =>
        new() { filename = name, data = ZtCharaActionTxt.Export(action) };

    /// <summary>Three slots: the second one's bundle is missing, the others are the pair.</summary>
    private static ZtLiveInitParam Param(params KvAssetByte[] texts)
    {
        // One pixel of four bytes is enough of a picture; both filled slots share this array.
        object[] idol = [Texture.FromPixels(1, 1, new byte[4]), .. texts];
        return ZtAssetBundleHandler.CreateLiveInitParam([new ZtSettings()], [], [idol, null, idol], ["ch007_01", "", "ch012_02"],
            new() { pKizunaCharaIds = [12, 7] })!;
    }

    private static List<ZtCharaController> Start(params KvAssetByte[] texts)
    {
        Resources.Load<SceneObject>("Prefab/ZethLive2D/ZethLiveRhythmPack2D")!.Copy();
        ZethLiveManager2D.StartLive(Param(texts));
        Step();
        return ZethLiveManager2D.I!.Internal_GetCharaControllers();
    }
}
