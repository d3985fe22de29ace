using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>Sums measured times up, often at first and every five minutes later on.</summary>
public class PeriodicTimesAnalyticReporter : OrvaneObject
{
    // Before the first one there is no delay, and the last one stays.
    private readonly ExtendedEnumerator<int> _reportDelaysInMinutes = new([1, 1, 2, 3, 5]);
    private readonly Action<JsonObject> _event;
    private readonly List<float> _timesInMs = [];

    public PeriodicTimesAnalyticReporter(Action<JsonObject> analyticsEvent)
    {
        _event = analyticsEvent;
        Async.Run(Report);
    }

    public OrvaneEventSource OnEventReported { get; set; } = new();

    public void AddTime(float timeInMs) => _timesInMs.Add(timeInMs);

    private async Task Report()
    {
        while (true)
        {
            await Async.Delay(_reportDelaysInMinutes.Current * 60);
            TrySendEvent();
            _timesInMs.Clear();
            if (_reportDelaysInMinutes.HasNext) _reportDelaysInMinutes.MoveNext();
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
