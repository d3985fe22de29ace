using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>The window's shape decides, at any time.</summary>
public readonly record struct DeviceTypeConfig : IConfig
{
    public bool IsTablet => Screen.IsWide;
}
