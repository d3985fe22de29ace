using System.Diagnostics;

namespace Orvane.Services;

/// <summary>Times the way into an art, from the menu or from another art.</summary>
public class PictureLoadingTimeReporter : SingletonInOrl<PictureLoadingTimeReporter>
{
    private readonly Stopwatch _stopwatch = new();

    public void StartStopwatch() => _stopwatch.Restart();

    public void PictureLoaded(string artID, int spotsCount) =>
        DevicePerformance.PictureLoadingTime.LogEvent(artID, spotsCount, (float)_stopwatch.Elapsed.TotalSeconds);
}

/// <summary>Times the way back from an art into the menu.</summary>
public class MainSceneFromArtSceneLoadingTimeReporter : SingletonInOrl<MainSceneFromArtSceneLoadingTimeReporter>
{
    private Stopwatch? _stopwatch;

    public void StartStopwatch() => _stopwatch = Stopwatch.StartNew();

    /// <summary>Reports each way back once, and nothing when the application starts.</summary>
    public void MainSceneLoaded()
    {
        if (_stopwatch is null) return;

        DevicePerformance.MainSceneFromArtSceneLoadingTime.LogEvent((float)_stopwatch.Elapsed.TotalSeconds);
        _stopwatch = null;
    }
}
