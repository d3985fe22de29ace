using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.BusinessLogic.MultiMetaGame.MultiAppEasyAccess.Config;

public readonly record struct MultiAppEasyAccessConfig(IReadOnlyList<string> AppsInEasyAccessTab) : IConfig;
