using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.BusinessLogic.FinishArtPlacement.Config;

public readonly record struct FinishArtPlacementConfig(string ReferrerSource) : IConfig;
