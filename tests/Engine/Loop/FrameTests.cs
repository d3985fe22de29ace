/*
 * Checks what happens within a frame and in which order: waking, starting, updating, drawing and
 * destroying, and also time, placement and memory. Small private behaviours write their callbacks
 * into a list, which is then compared with the expected order. Watcher and Early share one static
 * list, so a test clears it before the part it looks at. Nothing moves on until the headless host
 * is told to run a frame.
 */
using System.Numerics;

namespace Orvane.Engine.Tests.Loop;

public class FrameTests
{
    private sealed class Watcher : Behaviour
    {
        /// <summary>
        /// Static, so that all watchers and the loop's own events land in one sequence.
        /// </summary>
        public static readonly List<string> Calls = [];
        protected override void OnWake() => Calls.Add("wake");
        protected override void OnEnabled() => Calls.Add("enable");
        protected override void OnStart() => Calls.Add("start");
        protected override void OnPhysicsStep() => Calls.Add("physics");
        protected override void OnUpdate() => Calls.Add("update");
        protected override void OnLateUpdate() => Calls.Add("late");
        protected override void OnLayout() => Calls.Add("layout");
        protected override void OnDisabled() => Calls.Add("disable");
        protected override void OnDestroyed() => Calls.Add("destroy");
    }

    /// <summary>
    /// The negative order puts it before behaviours without one, even when it is added after them.
    /// </summary>
    [UpdateOrder(-10)]
    private sealed class Early : Behaviour
    {
        protected override void OnUpdate() => Watcher.Calls.Add("early");
    }

    [Fact]
    public void A_frame_always_has_the_same_order()
    {
        using var host = new HeadlessHost();
        Watcher.Calls.Clear();
        var node = new Node();
        node.Add<Watcher>();
        node.Add<Early>();
        host.Loop.Polling += () => Watcher.Calls.Add("input");
        host.Loop.Drawing += () => Watcher.Calls.Add("draw");
        host.Loop.AtEndOfFrame(() => Watcher.Calls.Add("end"));
        // Work posted from the main thread still waits for its place in the frame, after the
        // physics step.
        MainThread.Run(() => Watcher.Calls.Add("posted"));
        // Running synchronously keeps the continuation inside the call that ends the wait. On a
        // pool thread its place in the list would be left to chance.
        _ = Waits.NextFrame().ContinueWith(_ => Watcher.Calls.Add("wait"), TaskContinuationOptions.ExecuteSynchronously);
        EngineObject.Destroy(node, 0.01f);

        // The frame is long enough for one physics step and for the 0.01 seconds after which the
        // node is destroyed.
        host.Frame(0.021);

        Assert.Equal(["wake", "enable", "input", "start", "physics", "posted", "wait", "early", "update", "late", "layout", "draw", "end", "disable", "destroy"], Watcher.Calls);
    }

    [Fact]
    public void Whoever_comes_back_to_the_window_may_have_travelled()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows() || !TimeZoneInfo.TryFindSystemTimeZoneById("Asia/Tokyo", out _), "No zone can be chosen here.");
        using var host = new HeadlessHost();
        var zone = Environment.GetEnvironmentVariable("TZ");
        try
        {
            // Neither zone has summer time, so the differences hold all year.
            Assert.Equal((-7, 9), (HoursIn("America/Phoenix"), HoursIn("Asia/Tokyo")));
        }
        finally
        {
            // The variable belongs to the whole process, so it is put back even if the check
            // fails; null removes it.
            HoursIn(zone);
        }

        int HoursIn(string? name)
        {
            Environment.SetEnvironmentVariable("TZ", name);
            // Coming back into focus is what makes the loop read the zone again. Setting the
            // variable alone is not enough to rely on.
            host.Loop.NotifyFocus(true);
            return (int)(GameTime.LocalNow - GameTime.UtcNow).TotalHours;
        }
    }

    [Fact]
    public void An_inactive_node_wakes_when_it_is_first_switched_on()
    {
        using var host = new HeadlessHost();
        Watcher.Calls.Clear();
        var parent = new Node("Parent");
        parent.SetActive(false);
        var child = new Node("Child") { Parent = parent };
        child.Add<Watcher>();
        host.Frame();
        Assert.Empty(Watcher.Calls);

        parent.SetActive(true);
        child.SetActive(false);
        child.SetActive(true);
        // Waking happens once, with the first enabling. Switching the child off and on again
        // repeats the other two calls only.
        Assert.Equal(["wake", "enable", "disable", "enable"], Watcher.Calls);
    }

    [Fact]
    public void A_destroyed_object_counts_as_missing_and_children_moved_away_survive()
    {
        using var host = new HeadlessHost();
        var (parent, child) = (new Node("Parent"), new Node("Child"));
        child.Parent = parent;
        EngineObject.Destroy(parent);
        // Destroy takes effect in the next frame, so until then the parent compares as present and
        // the child can still be moved out.
        Assert.True(parent != null);

        child.Parent = null;
        host.Frame();

        Assert.True(parent == null);
        Assert.True(child != null && child.Parent == null);
        // Destroying something already gone, or null, must do nothing.
        EngineObject.Destroy(parent);
        EngineObject.DestroyNow(null);
    }

    [Fact]
    public void A_failing_callback_is_logged_and_the_frame_goes_on()
    {
        using var host = new HeadlessHost();
        Watcher.Calls.Clear();
        var node = new Node("Broken");
        node.Add<Failing>();
        node.Add<Watcher>();
        host.ExpectError("on purpose");
        host.Frame();
        // Failing was added first and throws in its start, so the update shows that later
        // behaviours still get their turn.
        Assert.Contains("update", Watcher.Calls);
    }

    [Fact]
    public void What_is_made_in_the_middle_of_a_step_starts_before_its_first_call()
    {
        using var host = new HeadlessHost();
        Watcher.Calls.Clear();
        new Node().Add<Maker>();
        host.Frame();
        // One Watcher from the start and one from the update; neither is updated before it has started.
        Assert.Equal(["wake", "enable", "wake", "enable", "start", "update", "late", "start", "late", "layout", "layout"], Watcher.Calls);
    }

    private sealed class Maker : Behaviour
    {
        protected override void OnStart() => Node.Add<Watcher>();

        protected override void OnUpdate()
        {
            // Without this condition a new Watcher would be added in every frame.
            if (GameTime.FrameCount == 1) Node.Add<Watcher>();
        }
    }

    [Fact]
    public void The_order_of_updates_holds_after_some_have_gone()
    {
        using var host = new HeadlessHost();
        var node = new Node();
        node.Add<Watcher>();
        var gone = node.Add<Watcher>();
        // Removing one leaves a gap in the order, and Early must still be sorted in before the
        // Watcher that remains.
        EngineObject.DestroyNow(gone);
        node.Add<Early>();
        Watcher.Calls.Clear();
        // Too short for a physics step, which is why none is expected.
        host.Frame(0.001);
        Assert.Equal(["start", "early", "update", "late", "layout"], Watcher.Calls);
    }

    [Fact]
    public void An_end_that_begins_again_within_itself_is_told_once()
    {
        using var host = new HeadlessHost();
        var parent = new Node("Parent");
        var last = new Node("Child") { Parent = parent }.Add<Last>();

        EngineObject.DestroyNow(last.Node);

        Assert.True(parent == null);
        // The root is destroyed from within both callbacks, which leads back to this same node.
        // Each callback must still be told once.
        Assert.Equal(["disabled", "destroyed"], last.Calls);
    }

    private sealed class Last : Behaviour
    {
        public List<string> Calls { get; } = [];

        protected override void OnDisabled() => Leave("disabled");
        protected override void OnDestroyed() => Leave("destroyed");

        private void Leave(string call)
        {
            Calls.Add(call);
            // Destroys the parent as well, while the child's own destruction is under way.
            DestroyNow(Node.Root);
        }
    }

    private sealed class Failing : Behaviour
    {
        protected override void OnStart() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void Turns_and_places_follow_the_parent_at_once_and_survive_a_flat_scale()
    {
        using var host = new HeadlessHost();
        var (parent, child) = (new Node { LocalPosition = new Vector3(1, 2, 3) }, new Node());
        child.SetParent(parent, keepWorldPlacement: false);
        child.LocalPosition = Vector3.UnitZ;
        parent.LocalAngles = new Vector3(90, 0, 0);

        // Turned about x by 90 degrees, what looked away from the viewer looks down.
        Assert.True(Vector3.Distance(new Vector3(1, 1, 3), child.Position) < 1e-5f);
        Assert.True(Vector3.Distance(-Vector3.UnitY, parent.Forward) < 1e-6f);

        // A height scaled to zero cannot be undone by dividing, yet the child's local position
        // must stay finite.
        parent.LocalScale = new Vector3(1, 0, 1);
        child.Position = new Vector3(5, 5, 5);
        Assert.True(float.IsFinite(child.LocalPosition.Length()));
    }

    [Fact]
    public void Ten_minutes_pass_exactly()
    {
        using var host = new HeadlessHost();
        var ended = Waits.Time(TimeSpan.FromMinutes(10));
        var start = host.UtcNow;
        // Many short frames add up here, so rounding that piles up would end the wait too early or
        // too late.
        host.Seconds(599.9);
        Assert.False(ended.IsCompleted);
        host.Seconds(0.1);
        Assert.True(ended.IsCompleted);
        Assert.Equal(600, (host.UtcNow - start).TotalSeconds, 2);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        using var host = new HeadlessHost();
        for (var i = 0; i < 100; i++) new Node().Add<Quiet>();
        // A wait that stays open, so that checking it is part of what is measured.
        _ = Waits.Seconds(1000);
        // Runs the frames once beforehand, so that first calls and growing lists are not counted.
        host.Frames(100);

        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private sealed class Quiet : Behaviour
    {
        private int count;
        protected override void OnUpdate() => count++;
        /// <summary>
        /// Moves the node in each frame, so the measured frames have real work to do.
        /// </summary>
        protected override void OnLateUpdate() => Node.LocalPosition = new Vector3(count, 0, 0);
    }
}
