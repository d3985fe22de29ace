namespace Orvane.Gameplays.Jigsaw;

/// <summary>Runs its own copy of a timeline against the frames.</summary>
public sealed class CommandScheduler
{
    private readonly Queue<KeyValuePair<float, Action>> _commands;
    private readonly FrameStep step;
    private float _currentTime;

    public CommandScheduler(Timeline timeline, IUpdater updater)
    {
        ArgumentNullException.ThrowIfNull(timeline);
        ArgumentNullException.ThrowIfNull(updater);
        (_commands, step) = (new(timeline), new FrameStep(updater, RunDueCommands));
    }

    public OrvaneEventSource OnStopped { get; set; } = new();
    public bool IsRunning => step.IsOn;
    public int LeftCommands => _commands.Count;
    public bool HasNotAnyCommands => LeftCommands == 0;

    public void Run() => step.IsOn |= !HasNotAnyCommands;

    public void Stop()
    {
        if (IsRunning) StopInternal();
    }

    private void StopInternal()
    {
        step.IsOn = false;
        OnStopped.Invoke();
    }

    private void RunDueCommands(float seconds)
    {
        // A command leaves the queue before it runs: one that fails is not tried again in every frame.
        _currentTime += seconds;
        while (IsRunning && _commands.TryPeek(out var next) && next.Key.IsLowerOrEqualApproximately(_currentTime)) _commands.Dequeue().Value();
        if (HasNotAnyCommands) Stop();
    }
}
