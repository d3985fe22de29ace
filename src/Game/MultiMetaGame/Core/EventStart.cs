using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>Starts the next event: now, after the pause, or a minute after a start that failed or brought none.</summary>
public sealed class EventStart(
    MultiMetaGameState state, IMultiMetaGameTransactionsApi transactionsApi, IValidDateTimeProvider timeProvider, EventStateRefresh refresh) : OrvaneObject
{
    private const float SecondsBeforeRetry = 60;

    private bool isRequestOut;
    private bool isUnconfirmed;
    private bool isRetryWaiting;

    public OrvaneEventSource OnRequested { get; set; } = new();
    public OrvaneEventSource OnFailed { get; set; } = new();

    /// <summary>The backend has agreed. Only a refresh shows the event.</summary>
    public OrvaneEventSource OnAccepted { get; set; } = new();

    /// <summary>Does nothing while an event is running.</summary>
    public void TryStart() => Run(Start);

    public void OnRefreshed(bool hasEvent)
    {
        var wasInVain = isUnconfirmed && !hasEvent;
        isUnconfirmed = false;
        if (wasInVain) RetryLater();
        else TryStart();
    }

    private async Task Start()
    {
        if (!state.ShouldStartNextEvent || isRequestOut) return;

        OnRequested.Invoke();
        isRequestOut = true;
        StartingEventResult result;
        try
        {
            await Async.WaitUntil(() => !refresh.IsRefreshingEvent);
            result = await Async.WaitFor(transactionsApi.StartNewEvent(Guid.NewGuid().ToString()));
        }
        finally
        {
            isRequestOut = false;
        }

        if (result.ResultState == StartingEventResultState.Failed)
        {
            RetryLater();
        }
        else if (state.IsDelayBetweenEvents)
        {
            // The backend has the next event ready. The player gets it after the pause, with a second request.
            Run(StartAgainAfterDelay);
        }
        else
        {
            isUnconfirmed = true;
            state.SetShouldStartNextEvent(false);
            OnAccepted.Invoke();
        }
    }

    private void RetryLater()
    {
        OnFailed.Invoke();
        if (isRetryWaiting) return;

        isRetryWaiting = true;
        Run(async () =>
        {
            await Async.Delay(SecondsBeforeRetry);
            isRetryWaiting = false;
            await Start();
        });
    }

    private async Task StartAgainAfterDelay()
    {
        var now = timeProvider.CurrentDateTime;
        OVL.Assert(state.DelayEndTimeBeforeNextEventStart.HasValue, "The delay between events has no end");
        var seconds = (int)(state.DelayEndTimeBeforeNextEventStart.GetValueOrDefault(now) - now).TotalSeconds;
        OVL.Info($"Delaying between events is {seconds} seconds. Event will try start at: {now.AddSeconds(seconds)} utc");
        if (seconds > 0) await Async.Delay(seconds);

        state.ClearDelayBetweenEvents();
        await Start();
    }

    private void Run(Func<Task> operation) => Async.Run(operation, allowMultipleInvocations: true);
}
