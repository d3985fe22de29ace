using Orvane.Engine.Json;

namespace Orvane.Gameplays.Coloring;

/// <summary>Sends actions in batches that grow, across runs of the game, until the last one is sent.</summary>
public sealed class EventsFlusher : OrvaneObject
{
    private const string DefaultThresholdKey = "EventsFlusher_Threshold_KEY";
    private static readonly IReadOnlyList<int> DefaultThresholds = [1, 1, 1, 1, 1, 5, 5, 5, 10, 20, 20, 30];

    private readonly IReadOnlyList<int> _thresholds;
    private readonly PrefsValue<int> _currentThreshold;

    public EventsFlusher() : this(DefaultThresholdKey, DefaultThresholds) { }

    public EventsFlusher(string thresholdKey, IReadOnlyList<int> thresholds)
    {
        _thresholds = thresholds;
        _currentThreshold = new PrefsValue<int>(thresholdKey, 0);
        if (_currentThreshold.Value >= thresholds.Count) _currentThreshold.Value = thresholds.Count - 1;
    }

    [LogEvent("OnboardingAnalytics", "UserActions", ["actions"])]
    public OrvaneEventSource<string> OnOnboardingUserAction { get; set; } = new();

    public bool DidFlushAllEvents { get; private set; }

    public bool TryFlush(JsonArray actions)
    {
        if (!ShouldFlush(actions.Count)) return false;

        OnOnboardingUserAction.Invoke(actions.ToString()!);
        using (var flushEvents = CreateUseCase<IFlushEvents>()) flushEvents.FlushAllEvents();
        if (_currentThreshold.Value < _thresholds.Count - 1) _currentThreshold.Value++;
        else DidFlushAllEvents = true;
        return true;
    }

    private bool ShouldFlush(int count) => !DidFlushAllEvents && count >= _thresholds[_currentThreshold.Value];
}
