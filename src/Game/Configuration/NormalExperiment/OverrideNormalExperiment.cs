using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Configuration;

/// <summary>Who asks for another normal experiment.</summary>
public enum NormalExperimentOverrideSource
{
    CloudData = 0,
    DebugConsole = 1,
    ExperimentMonitor = 2,
}

public interface IOverrideNormalExperiment
{
    /// <summary>Moves the player to another variation from the next start on; gives the number that is in force then.</summary>
    int Override(NormalExperimentOverrideSource source, int number);

    OrvaneEventSource<NormalExperimentOverrideSource, int, int> OnOverridingNormalExperiment { get; }
    OrvaneEventSource<NormalExperimentOverrideSource, int> OnOverridingNormalExperimentSkipped { get; }
    OrvaneEventSource<NormalExperimentOverrideSource, int, int, string> OnFailedToOverrideNormalExperiment { get; }
}

[AutoRegisterUseCase]
public sealed class OverrideNormalExperiment : OrvaneUseCase, IOverrideNormalExperiment
{
    [LogEvent("Experiments", "Variation", "OverrideNormalExperiment", ["source", "old", "new"])]
    public OrvaneEventSource<NormalExperimentOverrideSource, int, int> OnOverridingNormalExperiment { get; } = new();

    [LogEvent("Experiments", "Variation", "SkippOverrideNormalExperiment", ["source", "experimentNumber"])]
    public OrvaneEventSource<NormalExperimentOverrideSource, int> OnOverridingNormalExperimentSkipped { get; } = new();

    [LogEvent("Experiments", "Variation", "FailedToOverrideNormalExperiment", ["source", "old", "new", "reason"])]
    public OrvaneEventSource<NormalExperimentOverrideSource, int, int, string> OnFailedToOverrideNormalExperiment { get; } = new();

    public int Override(NormalExperimentOverrideSource source, int number)
    {
        var config = GetConfig<NormalExperimentConfig>();
        var current = config.ExperimentNumber;
        OVL.Info($"Attempting to override normal experiment from {source} - current: {current} -> requested: {number}");

        if (number == current)
        {
            OnOverridingNormalExperimentSkipped.Invoke(source, number);
            OVL.Info("Normal experiment override - skipped! - same experiment number");
            return number;
        }

        if (!config.AvailableExperimentNumbers.Contains(number))
        {
            OnFailedToOverrideNormalExperiment.Invoke(source, current, number, "Experiment number is not available");
            return current;
        }

        // A record comes with each return to the window, and what it has asked for waits for the restart.
        if (source == NormalExperimentOverrideSource.CloudData && Preferences.GetInt(NormalExperimentProvider.ActiveExperimentKey) == number) return number;

        Preferences.SetInt(NormalExperimentProvider.ActiveExperimentKey, number);
        OnOverridingNormalExperiment.Invoke(source, current, number);
        _ = CreateComponent<IApplicationRestartRequestComponent>().ShowApplicationRestartRequestPopupAsync();
        return number;
    }
}
