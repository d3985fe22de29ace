using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>Sums measured times up, often at first and every five minutes later on.</summary>
public class PeriodicTimesAnalyticReporter : OrvaneObject
{
    private static readonly int[] ReportDelaysInMinutes = [0, 1, 1, 2, 3, 5];

    private readonly Action<JsonObject> _event;
    private readonly List<float> _timesInMs = [];

    public PeriodicTimesAnalyticReporter(Action<JsonObject> analyticsEvent)
    {
        _event = analyticsEvent;
        _ = Async.Run(Report);
    }

    public OrvaneEventSource OnEventReported { get; set; } = new();

    public void AddTime(float timeInMs) => _timesInMs.Add(timeInMs);

    private async Task Report()
    {
        for (var report = 0; ; report++)
        {
            await Async.Delay(ReportDelaysInMinutes[Math.Min(report, ReportDelaysInMinutes.Length - 1)] * 60);
            TrySendEvent();
            _timesInMs.Clear();
        }
    }

    private void TrySendEvent()
    {
        if (_timesInMs.Count == 0) return;

        _event(new JsonObject
        {
            ["count"] = _timesInMs.Count,
            ["average"] = Math.Round((double)_timesInMs.Average(), 2),
            ["max"] = Math.Round((double)_timesInMs.Max(), 2),
            ["min"] = Math.Round((double)_timesInMs.Min(), 2),
        });
        OnEventReported.Invoke();
    }
}
