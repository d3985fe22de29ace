using Orvane.Configuration.Sku;
using Orvane.Services;

namespace Orvane.Configuration;

/// <summary>Builds the configuration before any other service is preloaded, and publishes it for the rest of the run.</summary>
[AutoRegister(AutoRegister.PreloadPass.Config)]
public sealed class ConfigurationService : OrvaneService<IConfigurator>
{
    private ConfiguratorFactory? configuratorFactory;

    public override Type[] Interfaces => [typeof(IConfigurationProvider), typeof(IEventsProvider), typeof(IOrvaneRvTypeProvider)];

    protected override bool PreloadSupported => true;

    protected override async Task OnPreload()
    {
        var userIdProvider = GetDependency<IUserIdProvider>();
        var intentMessageProvider = GetDependency<IIntentMessageProvider>();
        var experimentsProvider = GetDependency<IExperimentsProvider>();
        var developersSettings = GetDependency<IDevelopersSettings>();
        var noConnectionListener = GetDependency<IRemoteValuesNoConnectionListener>();

        configuratorFactory = new ConfiguratorFactory(
            userIdProvider.GetUserId(),
            BuildNumberAccess.GetBuildNumber(),
            RunningGame.Type,
            RunningGame.GetAppBundleID(),
            new OrvaneRemoteValuesV2Listener(),
            new ConfiguratorListener(),
            new CountryCodeEvent(),
            new DeveloperMessageFromIntentProvider(intentMessageProvider),
            experimentsProvider,
            developersSettings,
            noConnectionListener,
            new ConfigurationDefinitionFactory());
        Service = await configuratorFactory.Create();
    }

    protected override void OnStart()
    {
        // Everything is done in the preload.
    }

    protected override void OnStop()
    {
        configuratorFactory?.Dispose();
        configuratorFactory = null;
        base.OnStop();
    }

    private sealed class DeveloperMessageFromIntentProvider(IIntentMessageProvider intentMessageProvider) : IDeveloperMessageProvider
    {
        public string Message => intentMessageProvider.IntentMessage;
    }
}
