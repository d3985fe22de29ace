using System.Globalization;
using System.Runtime.CompilerServices;
using Orvane.Engine;
using Events = Orvane.Services.Experiments;

namespace Orvane.Configuration;

/// <summary>
/// The variations of the economy that this build knows. Number 0 is the default one, number n the n-th of the list.
/// </summary>
public sealed class ExperimentConfigDB : DataAsset
{
    private const int FallbackWeight = 100;

    [Field] public ExperimentVariationInfo defaultVariation = new();
    [Field] public List<ExperimentVariationInfo> variations = [];
    [Field] public int testingVariationIndex;

    private IExperimentsConfiguration? experimentsConfiguration;

    /// <param name="configuration">Tells the shares of the variations.</param>
    public void Initialize(IExperimentsConfiguration configuration) => experimentsConfiguration = configuration;

    public ExperimentData GetExperimentData(int number) => ExperimentData.Merge(defaultVariation.data, GetVariationInfo(number).data);

    public ExperimentVariationInfo GetVariationInfo(int number)
    {
        if (number == GetFallbackVariationIndex()) return defaultVariation;
        if (number > 0 && IsVariationAvailable(number)) return variations[number - 1];

        OVL.Error("No such data to be loaded, using default as fallback");
        return defaultVariation;
    }

    public string GetVariationName(int number) => $"var{number}_{GetVariationInfo(number).variationName}";

    public int GetFallbackVariationIndex() => 0;

    public int GetTestingVariationIndex() => testingVariationIndex;

    public int GetAllVariationsCount() => variations.Count + 1;

    public bool IsVariationAvailable(int number) => number < GetAllVariationsCount();

    public List<(ExperimentData Data, int Number)> GetAllVariationsWithIndexes() =>
        [.. Enumerable.Range(1, variations.Count).Select(number => (GetExperimentData(number), number))];

    /// <summary>The variations that a new player can get, with their weights. When none is left it is the default one.</summary>
    public List<ObjectWithProbability<int>> GetVariationsProbabilities()
    {
        var known = new List<ObjectWithProbability<int>>();
        try
        {
            var weights = experimentsConfiguration!.GetExperimentsWeights().TrimEnd(';').Split(';');
            foreach (var entry in weights.Select(weight => weight.Split('-')))
            {
                var number = int.Parse(entry[0], CultureInfo.InvariantCulture);
                var weight = int.Parse(entry[1], CultureInfo.InvariantCulture);
                if (IsVariationAvailable(number)) known.Add(new ObjectWithProbability<int>(number, weight));
            }
        }
        catch (Exception failure)
        {
            Events.Errors.UnexpectedException.LogEvent(Report($"Cannot parse remote string. Message: {failure.Message}", failure));
            if (known.Count == 0) AddFallbackVariation(known);
            return known;
        }

        if (known.Exists(variation => variation.probability > 0)) return known;

        if (known.Count > 0)
        {
            Report("All weights are zeros");
            Events.Errors.AllWeightsAreZeros.LogEvent();
        }
        else
        {
            OVL.Debug("All variations are unavailable in this app version");
            Events.Other.AllVariationsUnavailable.LogEvent();
        }

        AddFallbackVariation(known);
        return known;
    }

    private static Exception Report(
        string message, Exception? cause = null, [CallerMemberName] string member = "", [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        OVL.Error((object)LogsPrefix.GetLogMessage(message, printFilePath: false, member, file, line), member, file, line);
        var reported = new InvalidOperationException(message, cause);
        Orl.Get<ICrashReporterLogger>()?.LogException(reported);
        return reported;
    }

    private void AddFallbackVariation(List<ObjectWithProbability<int>> variations) =>
        variations.Add(new ObjectWithProbability<int>(GetFallbackVariationIndex(), FallbackWeight));
}
