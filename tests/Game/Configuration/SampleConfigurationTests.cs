using Orvane.Backend;
using Orvane.Configuration;
using Orvane.Configuration.Sku;
using Orvane.Engine;
using Orvane.Social;

namespace Orvane.Game.Tests.Configuration;

/// <summary>The configuration that comes with the program, from its plain files over the real backend to the records.</summary>
public class SampleConfigurationTests
{
    [Theory]
    [InlineData(GameplayType.Coloring)]
    [InlineData(GameplayType.Jigsaw)]
    [InlineData(GameplayType.BlockJigsaw)]
    [InlineData(GameplayType.DiamondPainting)]
    [InlineData(GameplayType.CrossStitch)]
    public async Task Nothing_in_it_falls_back_to_a_built_in_value(GameplayType gameplay)
    {
        var folder = Directory.CreateTempSubdirectory("orvane-sample-").FullName;
        try
        {
            var keys = new KeyRing(Path.Combine(folder, "keys.json"));
            await using var backend = LocalBackend.Start(new LocalBackendOptions
            {
                SampleFolder = Path.Combine(PersistentData.AppData, "Backend"),
                ContentFolder = Path.Combine(folder, "content"),
                Keys = keys,
            });

            using (var game = new TestGame())
            {
                var sources = new TestSources(gameplay);
                TestSources.MakeAssets(name => keys[name], backend.HostAndPort);
                Orl.AddInterface<INormalExperimentSelect>(new NormalExperimentSelect());
                game.Host.Network.Answer("http://127.0.0.1", RealNetwork.Send);

                using var factory = new ConfiguratorFactory(
                    "user", 1, gameplay, RunningGame.GetAppBundleID(gameplay), new OrvaneRemoteValuesV2Listener(), sources, sources,
                    sources, new ExperimentsProvider(), new DevelopersSettings(), new RemoteValuesNoConnectionInfoProvider(), new ConfigurationDefinitionFactory());
                var configurator = game.Host.Run(factory.Create());

                Assert.Equal(["country FR"], sources.Reports);
                Assert.Empty(TestGame.Logged(LogSeverity.Error).Concat(TestGame.Logged(LogSeverity.Fatal)).Concat(TestGame.Logged(LogSeverity.Warning)));
                Assert.True(configurator.CreateConfig<SocialTabConfig>().IsEnabled);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
