using System.Runtime.CompilerServices;

namespace Orvane.Commons;

/// <summary>
/// The asynchronous work of one object. Whatever waits through it ends cancelled with <see cref="CancelAll"/>, which
/// the object calls when it is disposed. Times are scaled game seconds. Main thread only.
/// </summary>
public interface IOrvaneAsync
{
    /// <summary>
    /// Runs the operation, unless it is running already: then nothing happens and the result is a finished task.
    /// The same method on the same object is the same operation; a lambda that captures nothing but <c>this</c> counts
    /// as one, too. Only what awaits through this helper, or its token, stops with <see cref="CancelAll"/>.
    /// </summary>
    Task Run(Func<Task> func, bool allowMultipleInvocations = false);

    void RunAfterFrame(Action action, int frames = 1);

    /// <summary>Runs the action inside this call when the time is not above 0.</summary>
    void RunAfterTime(Action action, float time);

    /// <summary>Stopped by the given token alone: it survives <see cref="CancelAll"/>.</summary>
    void RunAfterTime(Action action, float time, CancellationToken cancellationToken);

    TaskCompletionSource CreateCompletionSource();

    TaskCompletionSource<T> CreateCompletionSource<T>();

    Task Delay(float seconds);

    Task Delay(float seconds, CancellationToken cancellationToken);

    Task DelayFrame(int frameCount = 1);

    /// <summary>Takes the step in each frame from the next one on, until <see cref="CancelAll"/>. Unlike a loop of waits it allocates nothing.</summary>
    Task EachFrame(Action step);

    /// <summary>Over at once when the trigger has fired before.</summary>
    Task WaitFor(AsyncTrigger trigger);

    /// <inheritdoc cref="WaitFor(AsyncTrigger)"/>
    Task<T> WaitFor<T>(AsyncTrigger<T> trigger);

    /// <summary>Until the event is raised the next time.</summary>
    Task WaitFor(OrvaneEventSource eventSource);

    /// <inheritdoc cref="WaitFor(OrvaneEventSource)"/>
    Task<T> WaitFor<T>(OrvaneEventSource<T> eventSource);

    /// <inheritdoc cref="WaitFor(OrvaneEventSource)"/>
    Task<(T1, T2)> WaitFor<T1, T2>(OrvaneEventSource<T1, T2> eventSource);

    /// <summary>The task's own end, or cancelled; the task itself runs on.</summary>
    Task WaitFor(Task task);

    /// <inheritdoc cref="WaitFor(Task)"/>
    Task<T> WaitFor<T>(Task<T> task);

    /// <summary>Ends as the first of the two does; the other one runs on.</summary>
    Task WaitForAny(Task task1, Task task2);

    /// <summary>Until <see cref="CancelAll"/>, and then it ends normally, in the next frame.</summary>
    Task WaitForever();

    /// <summary>Asks at once and then once a frame.</summary>
    Task WaitUntil(Func<bool> condition);

    Task WaitUntil(Func<bool> condition, TimeSpan interval);

    IOrvaneAsyncWhen When(Task task);

    /// <summary>Starts the function at once, also when nothing is to follow.</summary>
    IOrvaneAsyncWhen When(Func<Task> task);

    Task AddCancellationTokenToTask(Task task);

    /// <summary>Until the next frame; with a token of its own it survives <see cref="CancelAll"/>.</summary>
    Task Yield(CancellationToken? customCT = null);

    /// <summary>
    /// Cancels all waits, inside this call, and forgets what is running. The helper is ready for new work afterwards.
    /// </summary>
    void CancelAll();

    /// <summary>Belongs to the work begun until the next <see cref="CancelAll"/>.</summary>
    CancellationToken CancellationToken { get; }

    /// <summary>Ticks for <c>await foreach</c>: the first after the target time, then one after each interval.</summary>
    ConfiguredCancelableAsyncEnumerable<int> Timer(TimeSpan targetTime, TimeSpan interval);
}
