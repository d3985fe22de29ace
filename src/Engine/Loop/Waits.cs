namespace Orvane.Engine;

/// <summary>
/// What awaited code waits for. Waits end in the frame's own step for them, on the main thread; completing or cancelling
/// one resumes the awaiting code inside that same call.
/// </summary>
public static class Waits
{
    public static Task NextFrame(CancellationToken token = default) => Frames(1, token);

    /// <summary>The next frame, as soon as this one is drawn. For work behind a picture in which nothing moves.</summary>
    public static Task NextFrameAtOnce(CancellationToken token = default)
    {
        GameLoop.Current.IsHurried = true;
        return NextFrame(token);
    }

    /// <summary>Stands between the steps of long work: over at once, or with the next frame when this one has taken long enough.</summary>
    public static Task Breath(CancellationToken token = default) => GameLoop.Current.Clock.HasWorkedLong ? NextFrame(token) : Task.CompletedTask;

    /// <summary>That many frames; 0 is over at once, fewer fail the task.</summary>
    public static Task Frames(int count, CancellationToken token = default)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        if (count < 0) return Task.FromException(new ArgumentOutOfRangeException(nameof(count), count, "A wait cannot be negative."));
        if (count == 0) return Task.CompletedTask;

        var due = GameTime.FrameCount + count;
        return GameLoop.Current.Waits.Add(() => GameTime.FrameCount >= due, token);
    }

    /// <summary>Scaled game seconds, in whole milliseconds; 0 ends with the next frame.</summary>
    public static Task Seconds(float seconds, CancellationToken token = default) => float.IsFinite(seconds)
        ? Time(TimeSpan.FromMilliseconds(Math.Round((double)seconds * 1000)), token)
        : Task.FromException(new ArgumentOutOfRangeException(nameof(seconds), seconds, "A wait must be a number."));

    /// <inheritdoc cref="Seconds"/>
    public static Task Time(TimeSpan span, CancellationToken token = default) => Time(span, unscaled: false, token);

    public static Task UnscaledSeconds(float seconds, CancellationToken token = default) => float.IsFinite(seconds)
        ? Time(TimeSpan.FromMilliseconds(Math.Round((double)seconds * 1000)), unscaled: true, token)
        : Task.FromException(new ArgumentOutOfRangeException(nameof(seconds), seconds, "A wait must be a number."));

    private static Task Time(TimeSpan span, bool unscaled, CancellationToken token)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        if (span < TimeSpan.Zero) return Task.FromException(new ArgumentOutOfRangeException(nameof(span), span, "A wait cannot be negative."));

        var clock = GameLoop.Current.Clock;
        var frame = clock.FrameCount;
        // Half a tick of slack: the sum of many frame times must not miss a round number by its last digit.
        var due = (unscaled ? clock.UnscaledNow : clock.Now) + span.TotalSeconds - 1e-6;
        return GameLoop.Current.Waits.Add(() => clock.FrameCount > frame && (unscaled ? clock.UnscaledNow : clock.Now) >= due, token);
    }

    /// <summary>Until the condition holds, asked at once and then once a frame.</summary>
    public static Task Until(Func<bool> condition, CancellationToken token = default)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);

        try
        {
            if (condition()) return Task.CompletedTask;
        }
        catch (Exception exception)
        {
            return Task.FromException(exception);
        }

        return GameLoop.Current.Waits.Add(condition, token);
    }

    /// <summary>Takes the step in each frame from the next one on. Only the token, or a failure of the step, ends it.</summary>
    public static Task EachFrame(Action step, CancellationToken token)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);

        var frame = GameTime.FrameCount;
        return GameLoop.Current.Waits.Add(() =>
        {
            if (GameTime.FrameCount > frame) step();
            return false;
        }, token);
    }

    /// <summary>The index of the task that ends first; its failure or cancellation is passed on.</summary>
    public static async Task<int> First(params Task[] tasks)
    {
        var first = await Task.WhenAny(tasks);
        await first;
        return Array.IndexOf(tasks, first);
    }

    /// <summary>Counts ticks: the first after one span of game time, then one after each interval.</summary>
    public static IAsyncEnumerable<int> Ticks(TimeSpan first, TimeSpan every) => new TickSequence(first, every);

    /// <summary>The same task, but over as soon as the token is cancelled; the work itself runs on.</summary>
    public static Task WithCancellation(this Task task, CancellationToken token)
    {
        if (task.IsCompleted || !token.CanBeCanceled) return task;
        if (token.IsCancellationRequested) return Task.FromCanceled(token);

        return Watch(task, token);

        static async Task Watch(Task task, CancellationToken token)
        {
            var cancelled = new TaskCompletionSource();
            await using var registration = token.Register(() => cancelled.TrySetCanceled(token));
            await await Task.WhenAny(task, cancelled.Task);
        }
    }

    /// <inheritdoc cref="WithCancellation(Task, CancellationToken)"/>
    public static async Task<T> WithCancellation<T>(this Task<T> task, CancellationToken token)
    {
        await WithCancellation((Task)task, token);
        return await task;
    }
}

/// <summary>Not an iterator method: the code that awaits one is always posted, and so a frame late.</summary>
internal sealed class TickSequence(TimeSpan first, TimeSpan every) : IAsyncEnumerable<int>
{
    public IAsyncEnumerator<int> GetAsyncEnumerator(CancellationToken token = default) => new Ticks(first, every, token);

    private sealed class Ticks(TimeSpan first, TimeSpan every, CancellationToken token) : IAsyncEnumerator<int>
    {
        public int Current { get; private set; } = -1;

        public ValueTask<bool> MoveNextAsync() => new(WaitForNext());

        public ValueTask DisposeAsync() => default;

        private async Task<bool> WaitForNext()
        {
            await Waits.Time(Current < 0 ? first : every, token);
            Current++;
            return true;
        }
    }
}

/// <summary>The waits that the loop asks once a frame, in the order in which they began.</summary>
public sealed class WaitList
{
    private sealed class Wait(Func<bool> isOver, CancellationToken token) : TaskCompletionSource
    {
        public Func<bool> IsOver { get; } = isOver;
        public CancellationToken Token { get; } = token;
        public CancellationTokenRegistration Registration { get; set; }
    }

    private readonly List<Wait> waits = [];

    internal Task Add(Func<bool> isOver, CancellationToken token)
    {
        var wait = new Wait(isOver, token);
        waits.Add(wait);
        if (token.CanBeCanceled) wait.Registration = token.Register(static state => ((Wait)state!).TrySetCanceled(((Wait)state).Token), wait);
        return wait.Task;
    }

    internal void Step()
    {
        // What resumes here may begin new waits; they stand behind the counted ones and are first asked in the next frame.
        var count = waits.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var wait = waits[i];
            if (!IsDone(wait)) waits[kept++] = wait;
        }

        waits.RemoveRange(kept, count - kept);
    }

    private static bool IsDone(Wait wait)
    {
        if (wait.Task.IsCompleted) return true;

        try
        {
            if (!wait.IsOver()) return false;
        }
        catch (Exception exception)
        {
            wait.Registration.Unregister();
            wait.TrySetException(exception);
            return true;
        }

        wait.Registration.Unregister();
        wait.TrySetResult();
        return true;
    }
}
