using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>The variation of this player: drawn at the first start and kept for good, unless a developer sets another for one run.</summary>
public sealed class NormalExperimentProvider : INormalExperimentProvider
{
    internal const string ActiveExperimentKey = "ActiveExperiment_KEY";

    private readonly ExperimentConfigDB experimentConfigDB;
    private readonly ExperimentData experimentData;
    private readonly int? overriddenNumber;

    public NormalExperimentProvider(
        ExperimentConfigDB experimentConfigDB, IDevelopersSettings developersSettings, IDeveloperValuesProvider developerValues)
    {
        this.experimentConfigDB = experimentConfigDB;
        if (!Preferences.Has(ActiveExperimentKey)) ActiveExperiment = Orl.Get<INormalExperimentSelect>()!.GetExperimentNumber();

        if (developerValues.GetInt("experimentNumber") is { } developerNumber)
        {
            overriddenNumber = developerNumber;
            OVL.Warning($"Loading normal experiment from launcher! (Number: {developerNumber})");
        }

        if (developersSettings.TestingExperiments)
        {
            overriddenNumber = TestExperimentValue;
            OVL.Warning($"Loading normal experiment from build settings! (Number: {TestExperimentValue})");
        }

        experimentData = experimentConfigDB.GetExperimentData(ActiveExperiment);
        var variations = experimentConfigDB.GetAllVariationsWithIndexes();
        AvailableExperiments = [.. variations.Select(variation => variation.Number)];
        IsAdExperiment = variations.Exists(variation =>
            variation.Number == ActiveExperiment && variation.Data.contentUnlockingMode == ContentUnlockingModeEnum.UnlockAnyWithAd);
    }

    public int ActiveExperiment
    {
        get => overriddenNumber ?? Preferences.GetInt(ActiveExperimentKey);
        private init => Preferences.SetInt(ActiveExperimentKey, value);
    }

    public string ActiveExperimentName => experimentConfigDB.GetVariationName(ActiveExperiment);
    public IReadOnlyList<int> AvailableExperiments { get; }
    public bool IsAdExperiment { get; }
    public EconomyExperimentVariantType EconomyVariantType => experimentData.economyExperimentVariantType!.Value;
    public ContentUnlockingModeEnum ContentUnlockingMode => experimentData.contentUnlockingMode!.Value;
    public bool EnableBanners => experimentData.enableBanners!.Value;
    public int CoinsOnStart => experimentData.coinsOnStart!.Value;
    public int TestExperimentValue => experimentConfigDB.GetTestingVariationIndex();
}
