namespace Orvane.UI;

public readonly record struct LevelAndExpVisualConfig(bool IsExpEnable) : IConfig;
