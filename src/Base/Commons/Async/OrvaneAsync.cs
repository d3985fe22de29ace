using System.Runtime.CompilerServices;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Commons;

/// <inheritdoc cref="IOrvaneAsync"/>
public class OrvaneAsync(IEventHandlerProvider handlerProvider) : IOrvaneAsync
{
    private readonly List<Func<Task>> _asyncOperations = [];
    private CancellationTokenSource _orvaneCancellationTokenSource = new();

    public CancellationToken CancellationToken => _orvaneCancellationTokenSource.Token;

    public Task Run(Func<Task> func, bool allowMultipleInvocations = false)
    {
        if (!allowMultipleInvocations && _asyncOperations.Contains(func)) return Task.CompletedTask;

        _asyncOperations.Add(func);
        return RunToEnd(func);
    }

    public void RunAfterFrame(Action action, int frames = 1) => _ = Run(async () =>
    {
        await DelayFrame(frames);
        action();
    });

    public void RunAfterTime(Action action, float time) => _ = Run(async () =>
    {
        if (time > 0) await Delay(time);
        action();
    });

    public void RunAfterTime(Action action, float time, CancellationToken cancellationToken) => _ = Run(async () =>
    {
        if (time > 0) await Delay(time, cancellationToken);
        action();
    });

    public TaskCompletionSource CreateCompletionSource()
    {
        var completionSource = new TaskCompletionSource();
        LeaveWhenOver(completionSource.Task, CancellationToken.Register(() => completionSource.TrySetCanceled()));
        return completionSource;
    }

    public TaskCompletionSource<T> CreateCompletionSource<T>()
    {
        var completionSource = new TaskCompletionSource<T>();
        LeaveWhenOver(completionSource.Task, CancellationToken.Register(() => completionSource.TrySetCanceled()));
        return completionSource;
    }

    public virtual Task Delay(float seconds) => Checked(Waits.Seconds(seconds, CancellationToken));

    public virtual Task Delay(float seconds, CancellationToken cancellationToken) =>
        Checked(Waits.Seconds(seconds, cancellationToken));

    public virtual Task DelayFrame(int frameCount = 1) => Checked(Waits.Frames(frameCount, CancellationToken));

    public Task EachFrame(Action step) => Waits.EachFrame(step, CancellationToken);

    public virtual async Task WaitFor(Signal trigger)
    {
        var completionSource = CreateCompletionSource();
        Action listener = () => completionSource.TrySetResult();
        trigger.AddListener(listener);
        try
        {
            await Checked(completionSource.Task);
        }
        finally
        {
            trigger.RemoveListener(listener);
        }
    }

    public virtual async Task WaitFor(AsyncTrigger trigger)
    {
        if (trigger.WasTriggered) return;

        await WaitForRaise<bool>((completionSource, release) =>
            trigger.Register(handlerProvider.CreateHandler(() => completionSource.TrySetResult(true), release)));
    }

    public async Task<T> WaitFor<T>(AsyncTrigger<T> trigger)
    {
        if (trigger.WasTriggered) return trigger.Value;

        return await WaitForRaise<T>((completionSource, release) =>
            trigger.Register(handlerProvider.CreateHandler<T>(value => completionSource.TrySetResult(value), release)));
    }

    public async Task<(T1, T2)> WaitFor<T1, T2>(AsyncTrigger<T1, T2> trigger)
    {
        if (trigger.WasTriggered) return (trigger.Value1, trigger.Value2);

        return await WaitForRaise<(T1, T2)>((completionSource, release) => trigger.Register(
            handlerProvider.CreateHandler<T1, T2>((value1, value2) => completionSource.TrySetResult((value1, value2)), release)));
    }

    public Task WaitFor(OrvaneEventSource eventSource) => WaitForRaise<bool>((completionSource, release) =>
        eventSource.Join(handlerProvider.CreateHandler(() => completionSource.TrySetResult(true), release)));

    public Task<T> WaitFor<T>(OrvaneEventSource<T> eventSource) => WaitForRaise<T>((completionSource, release) =>
        eventSource.Join(handlerProvider.CreateHandler<T>(value => completionSource.TrySetResult(value), release)));

    public Task<(T1, T2)> WaitFor<T1, T2>(OrvaneEventSource<T1, T2> eventSource) =>
        WaitForRaise<(T1, T2)>((completionSource, release) => eventSource.Join(
            handlerProvider.CreateHandler<T1, T2>((value1, value2) => completionSource.TrySetResult((value1, value2)), release)));

    public Task WaitFor(Task task) => task.WithCancellation(CancellationToken);

    public Task<T> WaitFor<T>(Task<T> task) => task.WithCancellation(CancellationToken);

    public Task WaitForAny(Task task1, Task task2) => Checked(WaitFor(Waits.First(task1, task2)));

    public Task WaitForever()
    {
        var token = CancellationToken;
        return token.IsCancellationRequested ? Task.FromCanceled(token) : Waits.Until(() => token.IsCancellationRequested);
    }

    public async Task WaitUntil(Func<bool> condition)
    {
        // What holds already needs no wait, also for code that runs because of a cancellation.
        if (condition()) return;

        await Waits.NextFrame(CancellationToken);
        await Checked(Waits.Until(condition, CancellationToken));
    }

    public async Task WaitUntil(Func<bool> condition, TimeSpan interval)
    {
        while (!condition()) await Checked(Waits.Time(interval, CancellationToken));
    }

    public IOrvaneAsyncWhen When(Task task) => new OrvaneAsyncWhen(this, task);

    public IOrvaneAsyncWhen When(Func<Task> task) => new OrvaneAsyncWhen(this, task());

    public Task AddCancellationTokenToTask(Task task) => WaitFor(task);

    public async Task Yield(CancellationToken? customCT = null)
    {
        var token = customCT ?? CancellationToken;
        await Waits.NextFrame(token);
        token.ThrowIfCancellationRequested();
    }

    public virtual void CancelAll()
    {
        _orvaneCancellationTokenSource.Cancel();
        _asyncOperations.Clear();
        _orvaneCancellationTokenSource = new CancellationTokenSource();
    }

    public ConfiguredCancelableAsyncEnumerable<int> Timer(TimeSpan targetTime, TimeSpan interval) =>
        Waits.Ticks(targetTime, interval).WithCancellation(CancellationToken);

    /// <summary>The token of an object may live as long as the session, and would keep all that the object has ever waited for.</summary>
    private static void LeaveWhenOver(Task wait, CancellationTokenRegistration cancellation) =>
        wait.ContinueWith(_ => cancellation.Unregister(), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);

    private async Task RunToEnd(Func<Task> func)
    {
        try
        {
            await func();
        }
        finally
        {
            _asyncOperations.Remove(func);
        }
    }

    private async Task<T> WaitForRaise<T>(Action<TaskCompletionSource<T>, HandlersReleaseTrigger> subscribe)
    {
        var completionSource = CreateCompletionSource<T>();
        using var release = new HandlersReleaseTrigger();
        subscribe(completionSource, release);
        await Checked(completionSource.Task);
        return completionSource.Task.Result;
    }

    /// <summary>A wait that has ended well still counts as cancelled when the object was cancelled in that moment.</summary>
    private async Task Checked(Task wait)
    {
        await wait;
        CancellationToken.ThrowIfCancellationRequested();
    }
}
