using Orvane.Engine;

namespace Orvane.Platform.Plugins;

/// <summary>The version of the phone's system, under the name by which it is asked for.</summary>
public sealed class SystemVersion
{
    public int SDK_INT => Device.AndroidApiLevel;
}
