using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.BusinessLogic;

/// <summary>How much experience levels take, and which collections are open from the start, in each variant of the economy.</summary>
public class EconomyExperimentVariantDB : DataAsset
{
    [Field] private List<EconomyExperimentVariantInfo> variantInfos = [];

    public static EconomyExperimentVariantInfo GetCurrent(int variantType) =>
        DBs.EconomyExperimentVariantDB.GetVariantInfo((EconomyExperimentVariantType)variantType);

    public EconomyExperimentVariantInfo GetVariantInfo(EconomyExperimentVariantType type)
    {
        if (variantInfos.Find(variant => variant.Type == type) is { } found) return found;

        OVL.Error((object)("No defined data for variant: " + type));
        return variantInfos[0];
    }
}

public class EconomyExperimentVariantInfo
{
    [Field] private EconomyExperimentVariantType _type;
    [Field] private List<int> _requiredExpValuesForLevels = [];
    [Field] public List<string> unlockedGalleriesOnStart = [];

    public EconomyExperimentVariantType Type => _type;
    public bool IsOldType => _type == EconomyExperimentVariantType.Old;

    /// <summary>From level 1 on; a level beyond the list takes as much as the last one.</summary>
    public IReadOnlyList<int> RequiredExpValuesForLevels => _requiredExpValuesForLevels;
}
