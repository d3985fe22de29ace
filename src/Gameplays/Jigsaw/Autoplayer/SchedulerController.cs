namespace Orvane.Gameplays.Jigsaw;

/// <summary>Commands by the seconds after the start at which they are due.</summary>
public sealed class Timeline : SortedList<float, Action>;

public interface ICommandListProvider
{
    Timeline GetActionsTimeline();
}

public interface ISchedulerController
{
    /// <summary>The timeline has run out, or was stopped.</summary>
    OrvaneEventSource OnStopped { get; set; }

    bool IsRunning { get; }

    void Run(Timeline timeline);
    void Stop();
}

/// <summary>Runs one timeline at a time against the frames.</summary>
public sealed class SchedulerController : ISchedulerController
{
    private readonly FrameStep step;
    private Queue<KeyValuePair<float, Action>> _commands = [];
    private float _currentTime;

    public SchedulerController(IUpdater updater) => step = new FrameStep(updater, RunDueCommands);

    public OrvaneEventSource OnStopped { get; set; } = new();
    public bool IsRunning => step.IsOn;

    public void Run(Timeline timeline)
    {
        if (IsRunning) Log.Error("You have to stop scheduler first");
        else (_commands, _currentTime, step.IsOn) = (new(timeline), 0, timeline.Count > 0);
    }

    public void Stop()
    {
        if (!IsRunning)
        {
            Log.Error("No scheduler to stop");
            return;
        }

        step.IsOn = false;
        OnStopped.Invoke();
    }

    private void RunDueCommands(float seconds)
    {
        // A command leaves the queue before it runs: one that fails is not tried again in every frame.
        _currentTime += seconds;
        while (IsRunning && _commands.TryPeek(out var next) && next.Key.IsLowerOrEqualApproximately(_currentTime)) _commands.Dequeue().Value();
        if (IsRunning && _commands.Count == 0) Stop();
    }
}

/// <summary>Lets the game play itself, with the player's hands kept off for just as long.</summary>
public sealed class AutoplayerStarter(ISchedulerController scheduler, IInputBlocker blocker, IScrollVisibility tray)
{
    public void Execute(Timeline timeline)
    {
        if (timeline.Count == 0) return;

        if (!blocker.IsBlocked) blocker.Block();
        scheduler.Run(timeline);
        tray.ShowScroll();
    }

    public void Stop()
    {
        if (scheduler.IsRunning) scheduler.Stop();
        Release();
    }

    public void Release()
    {
        if (blocker.IsBlocked) blocker.Unblock();
    }
}
