using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.ArtScene;

public readonly record struct InputCapabilitiesConfig(bool SupportsGyroscope) : IConfig;

public sealed class InputCapabilitiesConfigProvider : IConfigGenerator
{
    private InputCapabilitiesConfig config;

    public void CreateConfig() => config = new(Hardware.HasGyroscope);

    public IConfig GetConfig() => config;

    public bool CheckConfigResolveAsExpected() => true;
}
