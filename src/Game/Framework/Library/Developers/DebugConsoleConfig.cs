using Orvane.Configuration;

namespace Orvane.Framework.Library;

public readonly record struct DebugConsoleConfig(GameplayType CurrentSku) : IConfig;
