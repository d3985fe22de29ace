using Orvane.ArtScene;
using Orvane.Engine;

namespace Orvane.Configuration.Providers;

public sealed class InputCapabilitiesConfigProvider : IConfigGenerator
{
    private InputCapabilitiesConfig config;

    public void CreateConfig() => config = new(Hardware.HasGyroscope);

    public IConfig GetConfig() => config;

    public bool CheckConfigResolveAsExpected() => true;
}
