/*
 * Tests the life of scene objects and their components: the order of hooks, copying, failures,
 * destruction, placement, and the tasks and routines tied to them. Small components write what
 * happens to them into the shared list Calls, and the tests compare it after Step has run frames.
 * Destroy only marks an object, which goes in the next Step, while DestroyNow acts at once. A
 * destroyed object compares equal to null although the variable still refers to it, so tests use
 * == where that is meant.
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class ObjectLifeTests : GameTest
{
    /// <summary>
    /// Static, so that the nested components can reach it. xUnit makes a new instance of the class
    /// for each test, and the constructor then empties the list.
    /// </summary>
    private static readonly List<string> Calls = [];

    public ObjectLifeTests() => Calls.Clear();

    /// <summary>
    /// Notes its hooks in Calls. Its fields hold the different kinds of value that a copy must
    /// treat differently: text, components, scene objects, lists of records and delegates.
    /// </summary>
    private class Probe : Component
    {
        public string Tag = "";
        public Probe? Friend;
        public SceneObject? Inner;
        public List<PlainRecord> Records = [];
        public Action? Callback;
        private int runs;

        protected override void OnCreated() => Note("created");
        protected override void OnEnabled() => Note("enabled");
        protected override void OnStarted() => Note("started");
        /// <summary>
        /// Only the first frame is noted, so the expected lists do not depend on how many steps a
        /// test takes.
        /// </summary>
        protected override void OnFrame() { if (++runs == 1) Note("frame"); }
        protected override void OnDisabled() => Note("disabled");
        protected override void OnDestroyed() => Note("destroyed");
        private void Note(string hook) => Calls.Add($"{Tag}{hook}");
    }

    private sealed class Thrower : Component
    {
        public int Frames;
        /// <summary>
        /// Counts before it throws, so that failed frames are counted as well.
        /// </summary>
        protected override void OnFrame() { Frames++; throw new InvalidOperationException("on purpose"); }
    }

    /// <summary>
    /// The lower order puts it ahead of components without the attribute, whichever was created
    /// first.
    /// </summary>
    [FrameOrder(-10)]
    private sealed class First : Component
    {
        protected override void OnFrame() => Calls.Add("first");
    }

    private sealed class Second : Component
    {
        protected override void OnFrame() => Calls.Add("second");
    }

    /// <summary>Does to its object, while that is being destroyed, what a hook should not do.</summary>
    private sealed class Clinger : Component
    {
        /// <summary>
        /// This callback throws during destruction, and the hooks after it must still run.
        /// </summary>
        protected override void OnCreated() => Lifetime.Register(() => throw new InvalidOperationException("on purpose"));
        protected override void OnDestroyed()
        {
            Object.Active = false;
            Object.Active = true;
            Object.Add<Second>();
            StartRoutine(Count());
        }

        /// <summary>
        /// Never ends by itself: if it were started on a dying object, "routine" would turn up in
        /// Calls.
        /// </summary>
        private static System.Collections.IEnumerator Count()
        {
            while (true)
            {
                Calls.Add("routine");
                yield return null;
            }
        }
    }

    private sealed class PlainRecord { public int Number; public SceneObject? Place; }

    [Fact]
    public void Hooks_come_in_their_order_and_start_waits_for_a_frame()
    {
        var o = new SceneObject("o");
        var probe = o.Add<Probe>();
        // Toggling before the first frame calls no hook. Enabling waits for the step, together
        // with the start.
        o.Active = false;
        o.Active = true;
        Assert.Equal(["created"], Calls);
        Step();
        Assert.Equal(["created", "enabled", "started", "frame"], Calls);
        Calls.Clear();
        // Once the object has started, the hooks come at once, without a step.
        o.Active = false;
        o.Active = true;
        Assert.Equal(["disabled", "enabled"], Calls);
        Calls.Clear();
        EngineObject.Destroy(o);
        // Destroy has only marked the object, so it still counts as alive here. After the step
        // both variables equal null.
        Assert.True(probe != null && o != null);
        Step();
        Assert.Equal(["disabled", "destroyed"], Calls);
        Assert.True(probe == null && o == null && !EngineObject.Alive(probe));
    }

    [Fact]
    public void An_object_hidden_before_its_start_is_neither_enabled_nor_disabled()
    {
        var hidden = new SceneObject("hidden");
        hidden.Add<Probe>();
        hidden.Active = false;
        Step(2);
        EngineObject.DestroyNow(hidden);
        Assert.Equal(["created", "destroyed"], Calls);
        var neverActive = new SceneObject("never") { Active = false };
        neverActive.Add<Probe>();
        Step();
        EngineObject.DestroyNow(neverActive);
        // The list is unchanged from before: a component on an object that was never active gets
        // neither "created" nor "destroyed".
        Assert.Equal(["created", "destroyed"], Calls);
    }

    [Fact]
    public void A_copy_takes_fields_and_records_along_and_points_into_itself()
    {
        var outer = new SceneObject("outside");
        var root = new SceneObject("row") { AnchoredPosition = new(3, 4) };
        var inner = new SceneObject("inner", root);
        var a = root.Add<Probe>();
        var b = inner.Add<Probe>();
        a.Friend = b;
        a.Inner = inner;
        b.Inner = outer;
        a.Callback = () => { };
        a.Records.Add(new PlainRecord { Number = 7, Place = inner });

        // Copying a component copies its whole object with the tree below it and returns the
        // matching component of the copy.
        var copy = EngineObject.Copy(a);
        Assert.Equal("row(Clone)", copy.Name);
        Assert.Equal(new Vector2(3, 4), copy.Object.AnchoredPosition);
        // References into the copied tree now point to their counterparts in the copy, even from
        // within a record, while one to an object outside still points to the original. Delegates
        // are not taken along.
        Assert.Same(copy.Object.Children[0], copy.Inner);
        Assert.Same(copy.Inner!.Get<Probe>(), copy.Friend);
        Assert.Same(outer, copy.Friend!.Inner);
        Assert.Null(copy.Callback);
        Assert.NotSame(a.Records[0], copy.Records[0]);
        Assert.Equal(7, copy.Records[0].Number);
        Assert.Same(copy.Inner, copy.Records[0].Place);
    }

    [Fact]
    public void A_failing_hook_is_logged_and_the_frame_goes_on()
    {
        // The thrower is created first and "early" last. Both frames still run the other two in
        // their set order, and the thrower is called again after its first failure.
        var thrower = new SceneObject("bad").Add<Thrower>();
        new SceneObject("late").Add<Second>();
        new SceneObject("early").Add<First>();
        Step(2);
        Assert.Equal(2, thrower.Frames);
        Assert.Equal(["first", "second", "first", "second"], Calls);
        Assert.All(Logged, e => Assert.Equal(LogKind.Exception, e.Kind));
        Assert.Equal(2, Logged.Count);
    }

    [Fact]
    public void Nothing_of_a_destroyed_object_runs_on_and_the_rest_of_the_frame_does()
    {
        var o = new SceneObject("o");
        o.Add<Clinger>();
        var probe = o.Add<Probe>();
        Step();
        Calls.Clear();
        EngineObject.Destroy(o);
        var behind = new SceneObject("behind");
        // Marked after the failing object, this one shows that an exception does not stop the rest
        // of the destruction.
        EngineObject.Destroy(behind);
        Step(3);
        // The probe's hooks come once, and nothing that Clinger tried has run: no "second" and no
        // "routine".
        Assert.Equal(["disabled", "destroyed"], Calls);
        // Takes the text inside the last pair of brackets in the log entry, which must be the
        // exception's message.
        Assert.Equal("on purpose", Assert.IsType<string>(Assert.Single(Logged).Text.Split('(', ')')[^2]));
        Assert.True(behind == null);

        // Calls on a destroyed object must not throw or bring it back. A child made below it does
        // not run and does not count as part of the scene.
        probe.Object.SetParent(null);
        var late = new SceneObject("late", o);
        late.Add<Second>();
        Step();
        Assert.Equal(["disabled", "destroyed"], Calls);
        Assert.Equal(0, Scene.CountObjects());
    }

    [Fact]
    public void What_is_taken_out_of_a_tree_that_goes_lives_on()
    {
        var parent = new SceneObject("parent");
        var kept = new SceneObject("kept", parent);
        kept.Add<Second>();
        var gone = new SceneObject("gone", kept);
        gone.Add<First>();
        EngineObject.Destroy(gone);
        EngineObject.Destroy(parent);
        // Moving it out before the step saves it, as the parent is only marked so far. "gone" was
        // marked itself and goes even though its parent lives on.
        kept.SetParent(null);
        Step(2);
        Assert.Equal(["second", "second"], Calls);
        Assert.True(parent == null && gone == null && kept != null);
    }

    [Fact]
    public void Places_follow_parents_and_stretched_sizes_are_right_when_read()
    {
        var parent = new SceneObject("parent") { Size = new(200, 100), Scale = new(2, 2, 1) };
        var child = new SceneObject("child", parent) { AnchorMin = new(1, 1), AnchorMax = new(1, 1), AnchoredPosition = new(-10, -5) };
        // The anchor is the parent's upper right corner, (100, 50) from its middle. Adding (-10,
        // -5) gives (90, 45), and the parent's scale of 2 doubles that in the world.
        Assert.Equal(new Vector3(90, 45, 0), child.LocalPosition);
        Assert.Equal(new Vector3(180, 90, 0), child.Position);
        var filled = new SceneObject("filled", parent);
        filled.Fill(10);
        parent.Size = new(400, 100);
        // Fill(10) leaves 10 on each side: 400 - 20 = 380 and 100 - 20 = 80. The sizes are right
        // without a step in between.
        Assert.Equal(new Vector2(380, 80), filled.Size);
        Assert.Equal(new Vector3(380, 90, 0), child.Position);
        parent.Angles = new(0, 0, 90);
        // A quarter turn takes (380, 90) to (-90, 380).
        Assert.Equal(-90, child.Position.X, 3);
        var at = child.Position;
        child.SetParent(null, keepWorld: true);
        Assert.Equal(0, Vector3.Distance(at, child.Position), 3);
        // The child takes over the parent's turn as its own, so that it looks the same in the
        // world.
        Assert.Equal(90, child.Angles.Z, 3);
    }

    [Fact]
    public async Task Tasks_and_routines_resume_on_the_frame()
    {
        var o = new SceneObject("o").Add<First>();
        var order = new List<string>();
        async Task Run()
        {
            await Frames.Next();
            order.Add("task");
            await Frames.Seconds(1, o.Lifetime);
            order.Add("never");
        }
        System.Collections.IEnumerator Steps()
        {
            order.Add("begun");
            yield return null;
            order.Add("routine");
            yield return Wait.Seconds(0.1);
            order.Add("later");
        }
        o.StartRoutine(Steps());
        var task = Run();
        Step();
        // The routine runs up to its first yield before the task goes on, and both resume within
        // the same step.
        Assert.Equal(["begun", "task", "routine"], order);
        Step(4);
        Assert.Equal("later", order[^1]);
        // Destroying the object cancels its Lifetime, which ends the wait of one second. The step
        // after it lets the task resume with the cancellation.
        EngineObject.DestroyNow(o.Object);
        Step();
        await Assert.ThrowsAsync<OperationCanceledException>(() => task);
        Assert.DoesNotContain("never", order);
    }

    [Fact]
    public async Task A_condition_that_fails_ends_what_waits_for_it_and_nothing_else()
    {
        bool fails = false;
        bool IsMet() => fails ? throw new InvalidOperationException("on purpose") : false;
        System.Collections.IEnumerator Steps()
        {
            yield return Wait.Until(IsMet);
            Calls.Add("never");
        }
        async Task Run()
        {
            await Frames.Until(IsMet);
            Calls.Add("never");
        }
        var o = new SceneObject("o").Add<Thrower>();
        // Disabled so that its own frame hook does not throw and add to the log. The routine on it
        // is still run.
        o.Enabled = false;
        o.StartRoutine(Steps());
        var task = Run();
        Step();
        fails = true;
        Step(3);
        // Three steps leave one entry: the routine is ended at its first failure and not asked
        // again. The task's exception is not logged but goes to whoever awaits it.
        Assert.Single(Logged);
        await Assert.ThrowsAsync<InvalidOperationException>(() => task);
        Assert.Empty(Calls);
    }
}
