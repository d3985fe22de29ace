using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>Notices when no event follows a claimed one.</summary>
public sealed class LongGapBetweenEventsDetector : OrvaneObject
{
    [Inject] private readonly MultiMetaGameConfig _multiMetaGameConfig;
    [Inject] private readonly IInternetChecker _internetChecker = null!;
    private readonly TimeSpan[] _gaps = [TimeSpan.FromSeconds(45), TimeSpan.FromMinutes(5), TimeSpan.FromMinutes(10)];

    public LongGapBetweenEventsDetector(IMultiMetaGameCoreDiagnosticEvents multiMetaGame)
    {
        if (!_multiMetaGameConfig.IsMultiMetaEnabled) return;

        multiMetaGame.OnEventClaimedWithSuccess += CreateHandler<int, int>((_, _) => StartTimers());
        multiMetaGame.OnSomeEventStarted += CreateHandler(Async.CancelAll);
    }

    public OrvaneEventSource<TimeSpan, InternetQuality> OnLongGapDetected { get; set; } = new();

    private void StartTimers()
    {
        foreach (var gap in _gaps) Async.RunAfterTime(() => OnLongGapDetected.Invoke(gap, _internetChecker.LastInternetQuality), (float)gap.TotalSeconds);
    }
}
