namespace Orvane.BusinessLogic;

public readonly record struct FinishArtPlacementConfig(string ReferrerSource) : IConfig;
