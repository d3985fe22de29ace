/*
 * Checks the awaitable delays, the resuming of code on the main thread and the reporting of lost
 * failures. A wait ends in a frame of the host or inside the call that completes or cancels it, so
 * the tests run frames or make that call and then look at the task at once. Apart from the job on
 * a worker thread, everything happens on the test's own thread, in host time.
 */
namespace Orvane.Engine.Tests.Loop;

public class WaitsTests
{
    [Fact]
    public void Completing_or_cancelling_resumes_the_code_inside_that_call()
    {
        using var host = new HeadlessHost();
        using var source = new CancellationTokenSource();
        var completion = new TaskCompletionSource();
        List<string> calls = [];
        async Task Follow(Task task, string name)
        {
            try
            {
                await task;
                calls.Add(name);
            }
            catch (OperationCanceledException)
            {
                calls.Add($"{name} cancelled");
            }
        }

        _ = Follow(completion.Task, "completion");
        _ = Follow(Waits.Seconds(5, source.Token), "seconds");
        // The inner task never ends, so only the token can release whoever waits for it.
        _ = Follow(new TaskCompletionSource().Task.WithCancellation(source.Token), "outer token");

        completion.SetResult();
        // No frame has run in between: SetResult has already resumed the waiting code when it
        // returns.
        Assert.Equal(["completion"], calls);
        source.Cancel();
        // Sorted, because the order in which one token releases its waiters is not what is
        // checked.
        Assert.Equal(["completion", "outer token cancelled", "seconds cancelled"], calls.Order());
        source.Cancel();
    }

    [Fact]
    public void Long_work_goes_on_in_the_next_frame()
    {
        using var host = new HeadlessHost();
        var now = 0d;
        // Replaces the real clock, so the time spent in a frame is exactly what the test says.
        host.Loop.Clock.RealTime = () => now;
        host.Frame();
        now += 0.03;
        // At 0.03 seconds into the frame there is time left and Breath returns a finished task. At
        // 0.06 it is used up, and the task ends in the next frame, from which the time counts
        // anew.
        Assert.True(Waits.Breath().IsCompleted);

        now += 0.03;
        var breath = Waits.Breath();
        Assert.False(breath.IsCompleted);
        host.Frame();
        Assert.True(breath.IsCompletedSuccessfully);
        Assert.True(Waits.Breath().IsCompleted);
    }

    [Fact]
    public void Wrong_delays_fail_the_task_and_not_the_call()
    {
        using var host = new HeadlessHost();
        // The failure is in the returned task, so code that awaits it meets the exception there
        // and not at the call.
        Assert.IsType<ArgumentOutOfRangeException>(Waits.Seconds(-1).Exception!.InnerException);
        Assert.IsType<ArgumentOutOfRangeException>(Waits.Seconds(float.NaN).Exception!.InnerException);
        Assert.IsType<ArgumentOutOfRangeException>(Waits.Frames(-1).Exception!.InnerException);
        Assert.True(Waits.Frames(0).IsCompletedSuccessfully);
        Assert.True(Waits.Until(() => true).IsCompletedSuccessfully);
        // Zero seconds still wait for a frame, unlike zero frames or a condition that already
        // holds.
        Assert.False(Waits.Seconds(0).IsCompleted);
    }

    [Fact]
    public void Game_time_stands_still_while_real_time_goes_on()
    {
        using var host = new HeadlessHost();
        GameTime.Scale = 0;
        var (scaled, real) = (Waits.Seconds(1), Waits.UnscaledSeconds(1));
        host.Seconds(2);
        // Scaled time does not advance at scale 0, so the first wait would never end.
        Assert.Equal((false, true, 0f), (scaled.IsCompleted, real.IsCompleted, GameTime.Delta));
        Assert.True(GameTime.UnscaledDelta > 0);
    }

    [Fact]
    public void Ticks_come_first_after_one_span_and_then_after_each_other()
    {
        using var host = new HeadlessHost();
        using var source = new CancellationTokenSource();
        List<int> frames = [];
        async Task Count()
        {
            await foreach (var _ in Waits.Ticks(TimeSpan.Zero, TimeSpan.FromSeconds(0.5)).WithCancellation(source.Token)) frames.Add(GameTime.FrameCount);
        }

        var counting = Count();
        host.Seconds(1.1);
        // The first span is zero, so the first tick is in frame 1. Half a second is 30 frames,
        // which gives 31 and 61; 1.1 seconds end before 91.
        Assert.Equal([1, 31, 61], frames);
        source.Cancel();
        Assert.True(counting.IsCanceled);
    }

    [Fact]
    public void Work_from_other_threads_arrives_on_the_main_thread()
    {
        using var host = new HeadlessHost();
        var (main, worker) = (Environment.CurrentManagedThreadId, 0);
        async Task<int> Work()
        {
            await Jobs.Run(() => worker = Environment.CurrentManagedThreadId);
            return Environment.CurrentManagedThreadId;
        }

        // Runs the host until the task is done and returns its result. The awaiting code must be
        // back on the main thread after the job.
        Assert.Equal(main, host.Run(Work()));
        Assert.NotEqual(main, worker);
        // The job's own exception comes out, not wrapped in an AggregateException.
        Assert.Throws<InvalidOperationException>(() => host.Run(Jobs.Run(() => throw new InvalidOperationException())));
    }

    [Fact]
    public void A_failure_that_nobody_awaits_is_told_at_the_end()
    {
        // Held without using, because Dispose is the call expected to throw.
        var host = new HeadlessHost();
        Forget();
        host.Frame();
        Assert.Contains("lost on purpose", Assert.Throws<InvalidOperationException>(host.Dispose).Message);

        static async void Start() => await Waits.NextFrame();
        // A method of its own, so the test keeps no reference to the failed task. Start ends well
        // and must not be reported.
        static void Forget()
        {
            Start();
            _ = Fail();
        }

        static async Task Fail()
        {
            await Waits.NextFrame();
            throw new IOException("lost on purpose");
        }
    }
}
