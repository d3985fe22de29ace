namespace Orvane.Gameplays.Jigsaw;

/// <summary>Lets the game play itself, with the player's hands kept off for just as long.</summary>
public sealed class AutoplayerStarter(ISchedulerController scheduler, IInputBlocker blocker)
{
    /// <returns>Whether there is anything to play.</returns>
    public bool Execute(Timeline timeline)
    {
        if (timeline.Count == 0) return false;

        if (!blocker.IsBlocked) blocker.Block();
        scheduler.Run(timeline);
        return true;
    }
}

/// <summary>The stop button gives the game back, whatever the scheduler does.</summary>
public sealed class StopScheduler(ISchedulerController scheduler, AutoplayerStopped stopped)
{
    public void Execute()
    {
        if (scheduler.IsRunning) scheduler.Stop();
        else stopped.Execute();
    }
}

public sealed class AutoplayerStopped(IInputBlocker blocker, IInteractablePieceOnBoard hand)
{
    public void Execute()
    {
        // A run may end between taking a piece and dropping it.
        if (hand.IsHolding) hand.GameAreaInputHandler.OnDraggedOutOfArea();
        if (blocker.IsBlocked) blocker.Unblock();
    }
}

public sealed class PlayRandomAutoplayerMode(RandomCommandListProviderFactory providers, IScrollVisibility tray, AutoplayerStarter starter)
{
    public void Execute(Dictionary<RandomValues, int> values)
    {
        if (starter.Execute(providers.CreateWithProbability(values).GetActionsTimeline())) tray.ShowScroll();
    }
}

/// <summary>Replays recorded plays on a puzzle that is not begun yet.</summary>
public sealed class GameplayAnalyticsAutoplayer(
    ICommandListProvider commands, IScrollVisibility tray, IJigsawBehavioursProvider behaviours, AutoplayerStarter starter, IPuzzleStateReader state)
{
    public void Execute()
    {
        if (!behaviours.TryGet<bool>(JigsawBehavioursProvider.AnalyticsAutoplayer, out var isEnabled) || !isEnabled || state.GetTotalCount() > 0) return;

        try
        {
            if (starter.Execute(commands.GetActionsTimeline())) tray.ShowScroll();
        }
        catch (Exception exception) when (exception is ArgumentException or IOException or InvalidDataException or FormatException)
        {
            Log.Error($"The recorded plays cannot be replayed: {exception.Message}");
        }
    }
}
