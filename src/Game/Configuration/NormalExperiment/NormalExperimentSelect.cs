namespace Orvane.Configuration;

public interface INormalExperimentSelect
{
    int GetExperimentNumber();
}

public interface INormalExperimentEvents
{
    OrvaneEventSource OnSetExperimentNumberAttempt { get; }
    OrvaneEventSource<string> OnSetExperimentNumberAttemptFailed { get; }
    OrvaneEventSource<int> OnExperimentNumberSelected { get; }
}

/// <summary>Draws the variation of a new player.</summary>
[AutoRegister]
public sealed class NormalExperimentSelect : OrvaneObject, INormalExperimentSelect, INormalExperimentEvents
{
    private const float SecondsBeforeReport = 1;

    private readonly ExperimentConfigDB experimentConfigDB =
        CachedResourceDatabase<ExperimentConfigDB>.Get() ?? throw new InvalidOperationException("The asset 'DBs/ExperimentConfigDB' is missing.");

    [LogEvent("Experiments", "Select", "SetAttempt")]
    public OrvaneEventSource OnSetExperimentNumberAttempt { get; } = new();

    [LogEvent("Experiments", "Select", "UnexpectedException", ["message"])]
    public OrvaneEventSource<string> OnSetExperimentNumberAttemptFailed { get; } = new();

    [LogEvent("Experiments", "Select", "Success", ["experiment_number"])]
    public OrvaneEventSource<int> OnExperimentNumberSelected { get; } = new();

    public int GetExperimentNumber()
    {
        Async.RunAfterTime(OnSetExperimentNumberAttempt.Invoke, SecondsBeforeReport);
        var number = Draw();
        OVL.Info($"Drawing normal experiment - selected Index: {number}");
        return number;
    }

    private int Draw()
    {
        try
        {
            var number = experimentConfigDB.GetVariationsProbabilities().RandomWithProbability();
            Async.RunAfterTime(() => OnExperimentNumberSelected.Invoke(number), SecondsBeforeReport);
            return number;
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            Async.RunAfterTime(() => OnSetExperimentNumberAttemptFailed.Invoke(failure.Message), SecondsBeforeReport);
            return experimentConfigDB.GetFallbackVariationIndex();
        }
    }
}
