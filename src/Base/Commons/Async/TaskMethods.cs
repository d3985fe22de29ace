using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>Hands work from any thread to the main thread.</summary>
public static class TaskMethods
{
    private static MainThreadScheduler? _mainThreadTaskScheduler;

    /// <summary>At once on the main thread, otherwise there in its next frame; nobody waits for it then.</summary>
    public static void CallOnMainThread(Action methodToCall)
    {
        if (MainThread.IsHere) methodToCall();
        else Task.CompletedTask.ContinueWith(_ => methodToCall(), MainThreadTaskScheduler);
    }

    /// <summary>Always in the next frame. The result ends when the method has returned its own task.</summary>
    public static Task<Task> CallOnMainThread(Func<Task> methodToCall) =>
        Task.CompletedTask.ContinueWith(_ => methodToCall(), MainThreadTaskScheduler);

    /// <inheritdoc cref="CallAfterTime(Action, float, CancellationToken)"/>
    public static void CallAfterTime(Action action, float timeInSeconds) =>
        _ = CallAfterTime(action, timeInSeconds, CancellationToken.None);

    /// <summary>
    /// Calls the action after that much real time, on a worker thread; on the main thread when the caller itself was
    /// posted there by <see cref="CallOnMainThread(Action)"/>.
    /// </summary>
    public static Task CallAfterTime(Action action, float timeInSeconds, CancellationToken cancellationToken) =>
        Task.Delay((int)Math.Round((double)(timeInSeconds * 1000f)), cancellationToken)
            .ContinueWith(_ => action(), cancellationToken);

    private static TaskScheduler MainThreadTaskScheduler
    {
        get
        {
            var mainThread = GameLoop.Current.MainThread;
            var scheduler = _mainThreadTaskScheduler;
            if (scheduler?.MainThread != mainThread) _mainThreadTaskScheduler = scheduler = new(mainThread);
            return scheduler;
        }
    }

    private sealed class MainThreadScheduler(MainThread mainThread) : TaskScheduler
    {
        public MainThread MainThread => mainThread;

        protected override void QueueTask(Task task) => mainThread.Post(_ => TryExecuteTask(task), null);

        protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) =>
            mainThread.IsCurrent && TryExecuteTask(task);

        protected override IEnumerable<Task> GetScheduledTasks() => [];
    }
}
