namespace Orvane.Gameplays.Jigsaw;

/// <summary>Commands by the seconds after the start at which they are due.</summary>
public sealed class Timeline : SortedList<float, Action>;

public interface ICommandListProvider
{
    Timeline GetActionsTimeline();
}

public sealed class DisabledCommandListProvider : ICommandListProvider
{
    public Timeline GetActionsTimeline() => [];
}

public interface ISchedulerController
{
    /// <summary>The timeline has run out, or was stopped.</summary>
    OrvaneEventSource OnStopped { get; set; }

    bool IsRunning { get; }

    void Run(Timeline timeline);
    void Stop();
}

/// <summary>Holds one scheduler at a time, and lets it go as soon as it has stopped.</summary>
public sealed class SchedulerController : OrvaneObject, ISchedulerController
{
    private readonly IUpdater _updater;
    private CommandScheduler? _scheduler;

    public SchedulerController(IUpdater updater) => _updater = updater;

    public OrvaneEventSource OnStopped { get; set; } = new();
    public bool IsRunning => _scheduler is not null;

    public void Run(Timeline timeline)
    {
        if (IsRunning) Log.Error("You have to stop scheduler first");
        if (IsRunning || timeline.Count == 0) return;

        _scheduler = new CommandScheduler(timeline, _updater);
        _scheduler.OnStopped += CreateHandler(Release);
        _scheduler.Run();
    }

    public void Stop()
    {
        if (_scheduler is null) Log.Error("No scheduler to stop");
        else _scheduler.Stop();
    }

    private void Release()
    {
        ReleaseAllHandlers();
        _scheduler = null;
        OnStopped.Invoke();
    }
}

public static class SchedulerControllerFactory
{
    public static SchedulerController Create(IUpdater updater) => new(updater);
}
