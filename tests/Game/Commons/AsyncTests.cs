using System.Runtime.CompilerServices;
using Orvane.Engine.Interface;

namespace Orvane.Game.Tests.Commons;

public class AsyncTests
{
    private sealed class Owner : OrvaneObject
    {
        public new IOrvaneAsync Async => base.Async;
    }

    public static TheoryData<string, string> Waits => new()
    {
        { "Delay", "cancelled" },
        { "DelayFrame", "cancelled" },
        { "Yield", "cancelled" },
        { "Trigger", "cancelled" },
        { "Event", "cancelled" },
        { "Signal", "cancelled" },
        { "Task", "cancelled" },
        { "Any", "cancelled" },
        { "Until", "cancelled" },
        { "UntilInterval", "cancelled" },
        { "CompletionSource", "cancelled" },
        { "Timer", "cancelled" },
        { "Forever", "completed" },
        { "DelayWithOwnToken", "completed" },
        { "YieldWithOwnToken", "completed" },
    };

    [Theory]
    [MemberData(nameof(Waits))]
    public void Cancelling_all_ends_what_waits_through_the_helper(string wait, string end)
    {
        using var game = new TestGame();
        using var owner = new Owner();
        var never = new TaskCompletionSource().Task;
        using var ownToken = new CancellationTokenSource();
        var task = wait switch
        {
            "Delay" => owner.Async.Delay(1),
            "DelayFrame" => owner.Async.DelayFrame(3),
            "Yield" => owner.Async.Yield(),
            "Trigger" => owner.Async.WaitFor(new AsyncTrigger<int>()),
            "Event" => owner.Async.WaitFor(new OrvaneEventSource<int, string>()),
            "Signal" => ((OrvaneAsync)owner.Async).WaitFor(new Signal()),
            "Task" => owner.Async.WaitFor(never),
            "Any" => owner.Async.WaitForAny(never, never),
            "Until" => owner.Async.WaitUntil(() => false),
            "UntilInterval" => owner.Async.WaitUntil(() => false, TimeSpan.FromSeconds(0.1)),
            "CompletionSource" => owner.Async.CreateCompletionSource().Task,
            "Timer" => Count(),
            "Forever" => owner.Async.WaitForever(),
            "DelayWithOwnToken" => owner.Async.Delay(0.1f, ownToken.Token),
            "YieldWithOwnToken" => owner.Async.Yield(ownToken.Token),
            _ => throw new ArgumentException(wait),
        };

        game.Host.Frames(wait.StartsWith("Yield") ? 0 : 1);
        Assert.False(task.IsCompleted);
        owner.Async.CancelAll();
        if (end == "completed") game.Host.Seconds(0.2);
        Assert.Equal(end == "cancelled" ? TaskStatus.Canceled : TaskStatus.RanToCompletion, task.Status);

        async Task Count()
        {
            await foreach (var _ in owner.Async.Timer(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1))) { }
        }
    }

    [Fact]
    public void An_operation_runs_once_at_a_time()
    {
        using var game = new TestGame();
        using var owner = new Owner();
        var runs = 0;
        Func<Task> operation = async () =>
        {
            runs++;
            await owner.Async.DelayFrame(2);
        };

        var first = owner.Async.Run(operation);
        Assert.True(owner.Async.Run(operation).IsCompletedSuccessfully);
        Assert.Equal(1, runs);
        _ = owner.Async.Run(operation, allowMultipleInvocations: true);
        Assert.Equal(2, runs);

        game.Host.Frames(3);
        Assert.True(first.IsCompletedSuccessfully);
        _ = owner.Async.Run(operation);
        Assert.Equal(3, runs);
    }

    [Fact]
    public void Deferred_actions_run_when_due_unless_the_object_ends_before()
    {
        using var game = new TestGame();
        var owner = new Owner();
        List<string> calls = [];
        owner.Async.RunAfterTime(() => calls.Add("at once"), float.NaN);
        Assert.Equal(["at once"], calls);

        owner.Async.RunAfterFrame(() => calls.Add("a frame"));
        owner.Async.RunAfterTime(() => calls.Add("soon"), 0.1f);
        owner.Async.RunAfterTime(() => calls.Add("late"), 1);
        owner.Async.RunAfterTime(() => calls.Add("with its own token"), 1, CancellationToken.None);
        game.Host.Seconds(0.2);
        owner.Dispose();
        game.Host.Seconds(1);
        Assert.Equal(["at once", "a frame", "soon", "with its own token"], calls);
    }

    [Fact]
    public void A_trigger_resumes_those_who_wait_inside_the_call_and_those_who_come_later_at_once()
    {
        using var game = new TestGame();
        using var owner = new Owner();
        var trigger = new AsyncTrigger<int, string>();
        var waiting = ((OrvaneAsync)owner.Async).WaitFor(trigger);
        trigger.Invoke(1, "first");
        Assert.Equal((1, "first"), waiting.Result);

        trigger.Invoke(2, "second");
        Assert.Equal((2, "second"), ((OrvaneAsync)owner.Async).WaitFor(trigger).Result);
    }

    [Fact]
    public void An_event_wait_takes_the_next_invocation_and_leaves_the_event()
    {
        using var game = new TestGame();
        using var owner = new Owner();
        var source = new OrvaneEventSource();
        source.Invoke();
        var wait = owner.Async.WaitFor(source);
        Assert.False(wait.IsCompleted);
        Assert.Equal(1, source.HandlersCount);

        source.Invoke();
        Assert.True(wait.IsCompletedSuccessfully);
        Assert.Equal(0, source.HandlersCount);
    }

    [Fact]
    public void What_an_object_has_waited_for_is_not_kept_by_it()
    {
        using var game = new TestGame();
        using var owner = new Owner();
        var (byEvent, bySource) = Receive();
        GC.Collect();
        Assert.Equal((false, false), (byEvent.IsAlive, bySource.IsAlive));

        // A method of its own: the values may still lie on the stack of the one that made them.
        [MethodImpl(MethodImplOptions.NoInlining)]
        (WeakReference, WeakReference) Receive()
        {
            var (first, second) = (new object(), new object());
            var source = new OrvaneEventSource<object>();
            var (wait, completion) = (owner.Async.WaitFor(source), owner.Async.CreateCompletionSource<object>());
            source.Invoke(first);
            completion.SetResult(second);
            Assert.Equal((first, second), (wait.Result, completion.Task.Result));
            return (new WeakReference(first), new WeakReference(second));
        }
    }

    [Fact]
    public void Waiting_for_any_ends_as_the_first_one_does()
    {
        using var game = new TestGame();
        using var owner = new Owner();
        var (first, second) = (new TaskCompletionSource(), new TaskCompletionSource());
        var wait = owner.Async.WaitForAny(first.Task, second.Task);
        second.SetException(new InvalidOperationException("second"));
        Assert.Equal("second", wait.Exception!.InnerException!.Message);
    }

    [Fact]
    public void What_follows_a_task_is_left_out_when_the_task_fails()
    {
        using var game = new TestGame();
        using var owner = new Owner();
        var (good, bad) = (new TaskCompletionSource(), new TaskCompletionSource());
        List<string> calls = [];
        owner.Async.When(good.Task).Then(() => calls.Add("good"));
        owner.Async.When(() => bad.Task).Then(() => calls.Add("bad"));
        good.SetResult();
        bad.SetCanceled();
        Assert.Equal(["good"], calls);
    }

    [Fact]
    public void A_negative_delay_fails_its_task_and_not_the_call()
    {
        using var game = new TestGame();
        using var owner = new Owner();
        Assert.NotNull(owner.Async.Delay(-1).Exception);
        Assert.NotNull(owner.Async.DelayFrame(-1).Exception);
    }

    [Fact]
    public void What_holds_already_needs_no_wait_even_within_a_cancellation()
    {
        using var game = new TestGame();
        using var owner = new Owner();
        List<Task> waits = [];
        owner.Async.CancellationToken.Register(() => waits.AddRange([owner.Async.WaitUntil(() => true), owner.Async.WaitUntil(() => false)]));
        owner.Async.CancelAll();
        Assert.Equal([TaskStatus.RanToCompletion, TaskStatus.Canceled], waits.Select(wait => wait.Status));
    }

    [Fact]
    public void A_guard_lets_one_operation_in()
    {
        var guard = new AsyncGuard();
        using (guard.CreateSentry())
        {
            var failure = Assert.Throws<Exception>(() => guard.CreateSentry());
            Assert.Equal("AsyncGuard is already locked", failure.Message);
            Assert.True(guard.IsLocked);
        }

        guard.CreateSentry().Dispose();
        Assert.False(guard.IsLocked);
    }

    [Fact]
    public void Work_from_other_threads_runs_on_the_main_thread_in_the_next_frame()
    {
        using var game = new TestGame();
        game.Host.ExpectError("lost");
        List<(string, int)> calls = [];
        var main = Environment.CurrentManagedThreadId;
        TaskMethods.CallOnMainThread(() => Call("here"));
        Assert.Equal([("here", main)], calls);

        var worker = new Thread(() =>
        {
            TaskMethods.CallOnMainThread(() => Call("first"));
            TaskMethods.CallOnMainThread(() => throw new InvalidOperationException("lost"));
            TaskMethods.CallOnMainThread(() => Call("second"));
        });
        worker.Start();
        worker.Join();
        var inner = new TaskCompletionSource();
        var posted = TaskMethods.CallOnMainThread(() => (Task)inner.Task);
        Assert.Single(calls);
        Assert.False(posted.IsCompleted);

        game.Host.Frame();
        Assert.Equal([("here", main), ("first", main), ("second", main)], calls);
        Assert.Same(inner.Task, posted.Result);

        void Call(string name) => calls.Add((name, Environment.CurrentManagedThreadId));
    }

    [Fact]
    public void A_call_after_time_refuses_what_is_truly_negative()
    {
        Assert.Throws<ArgumentOutOfRangeException>(() => TaskMethods.CallAfterTime(() => { }, -0.0015f));
        Assert.True(TaskMethods.CallAfterTime(() => { }, 1, new CancellationToken(canceled: true)).IsCanceled);
    }
}
