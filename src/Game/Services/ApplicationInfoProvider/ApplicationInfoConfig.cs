namespace Orvane.Services;

/// <summary>The applications of the family, and which of them this is.</summary>
public record struct ApplicationInfoConfig(IReadOnlyList<ApplicationInfoDto> ApplicationInfos, GameplaySkuType GameplayType) : IConfig;
