using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>How many frames of each speed a place has had since the installation.</summary>
internal sealed class FpsHistogram
{
    private static readonly int[] _fpsThresholds = [1, 5, 10, 20, 30, 40, 50, 60, 90, 120, 180, 1000];

    private readonly PrefsDictionary<int, int> _histogram;

    public FpsHistogram(PerformanceTrackingContext context)
    {
        _histogram = new PrefsDictionary<int, int>($"FPSTracker_Fps_{context}_v3_KEY", preload: true);
        if (_histogram.Value.Count > 0) return;

        foreach (var threshold in _fpsThresholds.Append(0)) _histogram.Value[threshold] = 0;
        SaveToPrefs();
    }

    public void AddFpsBasedOnDelta(float delta)
    {
        var key = KeyForGivenDelta(delta);
        _histogram.Value[key] = _histogram.Value.GetValueOrDefault(key) + 1;
    }

    public void SaveToPrefs() => _histogram.Save();

    /// <summary>The names follow the order of the keys: the frames above all thresholds, key 0, stand under the first one.</summary>
    public JsonObject ToReadableJson()
    {
        JsonObject readable = [];
        var entries = _histogram.Value.OrderBy(entry => entry.Key).ToList();
        for (var i = 0; i < entries.Count; i++)
            readable[i + 1 < entries.Count ? $"{entries[i].Key}-{entries[i + 1].Key}" : $"{entries[i].Key}+"] = entries[i].Value;
        return readable;
    }

    /// <summary>The first threshold that the frame was too slow for; 0 for the fastest.</summary>
    internal static int KeyForGivenDelta(float delta)
    {
        foreach (var threshold in _fpsThresholds)
            if (delta > 1f / threshold) return threshold;
        return 0;
    }
}
