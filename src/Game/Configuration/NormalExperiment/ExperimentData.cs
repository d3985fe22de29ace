using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>What a variation changes. A value that it does not name is that of the default variation.</summary>
public sealed class ExperimentData
{
    [Field] public ContentUnlockingModeEnum? contentUnlockingMode;
    [Field] public EconomyExperimentVariantType? economyExperimentVariantType;
    [Field] public int? coinsOnStart;
    [Field] public bool? enableBanners;

    public static ExperimentData Merge(ExperimentData defaults, ExperimentData variation) => new()
    {
        contentUnlockingMode = variation.contentUnlockingMode ?? defaults.contentUnlockingMode ?? ContentUnlockingModeEnum.SequentialWithCooldowns,
        economyExperimentVariantType = variation.economyExperimentVariantType ?? defaults.economyExperimentVariantType ?? EconomyExperimentVariantType.Old,
        coinsOnStart = variation.coinsOnStart ?? defaults.coinsOnStart ?? 80,
        enableBanners = variation.enableBanners ?? defaults.enableBanners ?? false,
    };
}

public sealed class ExperimentVariationInfo
{
    [Field] public string variationName = "default";
    [Field] public ExperimentData data = new();
}
