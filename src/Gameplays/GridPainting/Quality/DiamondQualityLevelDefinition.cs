namespace Orvane.Gameplays.GridPainting;

public sealed class DiamondQualityLevel
{
    [Field] public int QualityLevel { get; set; } = 2;
    [Field] public bool StartWithBloom { get; set; } = true;

    /// <summary>While the device struggles.</summary>
    [Field] public float RenderScaleMinValue { get; set; } = 0.75f;

    /// <summary>While the player paints.</summary>
    [Field] public float RenderScaleDefaultValue { get; set; } = 1;

    /// <summary>From afar.</summary>
    [Field] public float RenderScaleMaxValue { get; set; } = 1;
}

public sealed class DiamondQualityLevelDefinition : DataAsset
{
    [Field] public List<DiamondQualityLevel> QualityLevels { get; set; } = [];

    /// <summary>Those of the level that is in force.</summary>
    public static DiamondQualityLevel GetQualityLevelValues()
    {
        var levels = Assets.Load<DiamondQualityLevelDefinition>("DiamondQualityLevelDefinition")?.QualityLevels;
        if (levels?.Find(level => level.QualityLevel == Quality.Level) is { } values) return values;
        OVL.Error($"Quality level not found for level: {Quality.Level}");
        return new DiamondQualityLevel();
    }
}
