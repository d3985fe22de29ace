using Orvane.Engine;
using Orvane.Platform.Plugins;

namespace Orvane.Services.Tests;

public class ThermalStatusTests
{
    private sealed class Configuration(AdapterPlatform platform) : IConfigurationProvider
    {
        public T CreateConfig<T>() where T : IConfig => (T)CreateConfig(typeof(T));
        public IConfig CreateConfig(Type type) => new AppOpenerConfig(platform, "");
    }

    [Theory]
    [InlineData(AdapterPlatform.Android, 43)]
    [InlineData(AdapterPlatform.Editor, 30)]
    [InlineData(AdapterPlatform.iOS, 0)]
    [InlineData((AdapterPlatform)9, 30)]
    public void Each_platform_tells_its_temperature(AdapterPlatform platform, float expected)
    {
        using var game = new TestGame();
        NativePlugins.Register();
        Orl.AddInterface<IConfigurationProvider>(new Configuration(platform));
        Orl.AddSpecificClass(new CommonHelper_Android());
        new Node("NativeCallbacksProvider").Add<NativeCallbacksProvider>();
        Hardware.Temperature = 43;
        try
        {
            using var status = new ThermalStatusManager();
            Assert.Equal(expected, status.GetTemperature());
            Assert.Equal(Enum.IsDefined(platform) ? [] : ["Unknown platform!"], TestGame.Logged(LogSeverity.Fatal));
        }
        finally
        {
            Hardware.Temperature = 30;
            NativeCallbacksProvider.Instance?.Reset();
        }
    }
}
