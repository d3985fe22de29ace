namespace Orvane.MultiMetaGame;

/// <summary>Looks every few minutes whether level, points or event differ from what was last reported, in this run or an earlier one.</summary>
public sealed class EventStatusChangedDetector : OrvaneObject
{
    private const int MINUTES_BETWEEN_EACH_REFRESH = 3;
    private const int NoEvent = -1;

    [Inject] private readonly MultiMetaGameConfig _config;
    private readonly IMultiMetaGame _multiMetaGame;
    private readonly IMultiMetaGameCoreDiagnosticEvents _multiMetaGameDiagnostic;
    private readonly PrefsValue<int> lastLevel = new("MultiMetaGame_LastKnownLevel", 0);
    private readonly PrefsValue<int> lastPoints = new("MultiMetaGame_LastKnownPointsCount", 0);
    private readonly PrefsValue<string> lastEventId = new("MultiMetaGame_LastKnownEventId", "");
    private readonly PrefsValue<int> lastStatus = new("MultiMetaGame_LastKnownEventStatus", NoEvent);

    public EventStatusChangedDetector(IMultiMetaGame multiMetaGame, IMultiMetaGameCoreDiagnosticEvents diagnostic)
    {
        (_multiMetaGame, _multiMetaGameDiagnostic) = (multiMetaGame, diagnostic);
        if (_config.IsMultiMetaEnabled) Async.Run(Watch);
    }

    /// <summary>Level, points, event id and the event's state.</summary>
    public OrvaneEventSource<int, int, string, string> OnEventStatusChanged { get; set; } = new();

    private async Task Watch()
    {
        while (true)
        {
            await Async.Delay(MINUTES_BETWEEN_EACH_REFRESH * 60);
            Refresh();
        }
    }

    private void Refresh()
    {
        var current = _multiMetaGame.GetLevelingEvent().GetValueOrDefault();
        var now = (Level: _multiMetaGame.CurrentLevel, Points: current?.PointsCollected ?? 0,
            EventId: _multiMetaGameDiagnostic.GetCurrentEventId(), Status: (int?)current?.Status ?? NoEvent);
        if (now == (lastLevel.Value, lastPoints.Value, lastEventId.Value, lastStatus.Value)) return;

        (lastLevel.Value, lastPoints.Value, lastEventId.Value, lastStatus.Value) = now;
        OnEventStatusChanged.Invoke(now.Level, now.Points, now.EventId, Enum.GetName((MultiMetaGameLevelingEventStatus)now.Status) ?? "");
    }
}
