using Orvane.Engine.Json;

namespace Orvane.Configuration;

/// <summary>Gives every player one variant of each experiment: always the same, and without asking anybody.</summary>
public interface IExperimentsProvider
{
    /// <summary>Experiment and variant, at each registration.</summary>
    OrvaneEventSource<string, string> OnVariantSelected { get; }

    /// <param name="config">An array of variants with "name", "weight" and whatever the feature reads from them.</param>
    void RegisterExperiment(string experimentName, JsonNode config, string fallbackVariantName);

    IExperimentVariant GetVariant(string experimentName);
}

public interface IExperimentVariant
{
    string ExperimentName { get; }
    string VariantName { get; }

    /// <summary>The choice failed and this variant stands in.</summary>
    bool IsFallback { get; }

    /// <summary>The whole variant as the experiment describes it; none when the experiment has no variant of that name.</summary>
    JsonNode? VariantData { get; }
}
