using Orvane.Engine.Json;

namespace Orvane.Configuration;

public sealed class ExperimentsProvider : OrvaneObject, IExperimentsProvider, IExperimentsProviderDebug
{
    private readonly Dictionary<string, IExperimentVariant> variants = [];
    private readonly Dictionary<string, JsonNode> variantConfigs = [];
    private readonly List<string> activeExperiments = [];
    private readonly ForcedVariantsProvider forcedVariants = new();
    [Inject] private readonly IUserIdProvider userIdProvider = null!;

    [LogEvent("SessionExperiments", "VariantSelected", ["experimentName", "variantName"])]
    public OrvaneEventSource<string, string> OnVariantSelected { get; } = new();

    public void RegisterExperiment(string experimentName, JsonNode config, string fallbackVariantName)
    {
        var (name, isFallback) = Choose(experimentName, config, fallbackVariantName);
        Select(experimentName, name, isFallback);

        forcedVariants.Register(experimentName, name);
        if (forcedVariants.GetForced(experimentName) is { } forced) Select(experimentName, forced, isFallback: false);

        OnVariantSelected.Invoke(experimentName, name);
    }

    public IExperimentVariant GetVariant(string experimentName) => variants[experimentName];

    public IEnumerable<string> GetActiveExperiments() => activeExperiments;

    public IEnumerable<string> GetVariantNames(string experimentName) =>
        CreateSelector(experimentName, variantConfigs[experimentName]).GetAllVariantNames();

    public void ForceVariant(string experimentName, string variantName)
    {
        forcedVariants.Force(experimentName, variantName);
        Select(experimentName, variantName, isFallback: false);
    }

    public bool IsVariantForced(string experimentName) => forcedVariants.GetForced(experimentName) is not null;

    private (string Name, bool IsFallback) Choose(string experimentName, JsonNode config, string fallbackVariantName)
    {
        try
        {
            var selector = CreateSelector(experimentName, config);
            var name = selector.GetVariantName();
            OVL.Debug($"{experimentName} variant: {name}");
            if (selector.IsActive && !activeExperiments.Contains(experimentName)) activeExperiments.Add(experimentName);
            variantConfigs[experimentName] = config;
            return (name, false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            return (fallbackVariantName, true);
        }
    }

    // Without any usable description of the experiment this raises, and whoever registers it uses its built-in values.
    private void Select(string experimentName, string variantName, bool isFallback) => variants[experimentName] = new ExperimentVariant(
        experimentName, variantName, isFallback, ExperimentVariantHelper.GetVariant(variantName, variantConfigs[experimentName]));

    private ExperimentVariantSelectorFromUserId CreateSelector(string experimentName, JsonNode config) =>
        new(config, userIdProvider.GetUserId(), experimentName);

    private sealed record ExperimentVariant(string ExperimentName, string VariantName, bool IsFallback, JsonNode? VariantData)
        : IExperimentVariant;
}
