/*
 * Looks up the render scales and effect switches that belong to the selected quality level. The
 * levels are kept in a data asset, and the use case searches it by the number that the hardware
 * service reports. Callers see the values through a read-only interface.
 */
namespace Orvane.Gameplays.GridPainting;

public interface IDiamondQualityLevelValues
{
    /// <summary>While the device struggles.</summary>
    float RenderScaleMinValue { get; }

    /// <summary>While the player paints.</summary>
    float RenderScaleDefaultValue { get; }

    /// <summary>From afar.</summary>
    float RenderScaleMaxValue { get; }

    bool StartWithBloom { get; }
    bool UseStaticDiamondInstances { get; }
}

public sealed class DiamondQualityLevel : IDiamondQualityLevelValues
{
    /// <summary>
    /// The defaults from here on serve twice: for fields that an entry leaves unset, and as the
    /// fallback when no entry matches.
    /// </summary>
    [Field] public int QualityLevel { get; set; } = 2;
    [Field] public bool StartWithBloom { get; set; } = true;
    [Field] public float RenderScaleMinValue { get; set; } = 0.75f;
    [Field] public float RenderScaleDefaultValue { get; set; } = 1;
    [Field] public float RenderScaleMaxValue { get; set; } = 1;
    [Field] public bool UseStaticDiamondInstances { get; set; }
}

public sealed class DiamondQualityLevelDefinition : DataAsset
{
    [Field] public List<DiamondQualityLevel> QualityLevels { get; set; } = [];
}

public interface IDiamondQualityLevelInfo : IDisposable
{
    /// <summary>Those of the level that is in force.</summary>
    IDiamondQualityLevelValues GetQualityLevelValues();
}

[AutoRegisterUseCase]
public sealed class DiamondQualityLevelInfo : OrvaneUseCase, IDiamondQualityLevelInfo
{
    [Inject] private readonly IHardwareQualityChange _hardwareQualityChange = null!;

    public IDiamondQualityLevelValues GetQualityLevelValues()
    {
        var selected = _hardwareQualityChange.SelectedQualityLevel;
        var levels = Assets.Load<DiamondQualityLevelDefinition>("DiamondQualityLevelDefinition")?.QualityLevels;
        // If two entries carry the same number, the first in the list wins.
        if (levels?.Find(level => level.QualityLevel == selected) is { } values) return values;
        OVL.Error($"Quality level not found for level: {selected}");
        // A missing asset and a missing level both end here, so callers get usable values instead
        // of null: scales of 0.75, 1 and 1, with bloom.
        return new DiamondQualityLevel();
    }
}
