using Orvane.Configuration;

namespace Orvane.Tools;

public readonly record struct DebugConsoleConfig(GameplayType CurrentSku) : IConfig;
