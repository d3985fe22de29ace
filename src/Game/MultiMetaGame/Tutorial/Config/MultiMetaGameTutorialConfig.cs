using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.BusinessLogic.MultiMetaGame.Tutorial.Config;

public readonly record struct MultiMetaGameTutorialConfig(IReadOnlyList<string> AppsToShowToShowInTutorial) : IConfig;
