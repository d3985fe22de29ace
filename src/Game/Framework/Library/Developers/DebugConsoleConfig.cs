using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Framework.Library;

public readonly record struct DebugConsoleConfig(GameplayType CurrentSku) : IConfig;
