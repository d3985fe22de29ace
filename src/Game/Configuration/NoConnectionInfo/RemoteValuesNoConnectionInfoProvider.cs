namespace Orvane.Configuration;

/// <summary>Passes on to the loading screen that the start waits for the network.</summary>
public sealed class RemoteValuesNoConnectionInfoProvider : IRemoteValuesNoConnectionListener, IConfigurationNoConnectionProvider
{
    public OrvaneEventSource OnBadConnection { get; } = new();
    public OrvaneEventSource OnNoConnection { get; } = new();

    public void ProvideBadConnectionInfo() => OnBadConnection.Invoke();

    public void ProvideNoConnectionInfo() => OnNoConnection.Invoke();
}

[AutoRegister]
public sealed class ConfigurationNoConnectionInfoProviderService : OrvaneService<RemoteValuesNoConnectionInfoProvider>
{
    public override Type[] Interfaces => [typeof(IRemoteValuesNoConnectionListener), typeof(IConfigurationNoConnectionProvider)];

    protected override void OnStart() => Service = new RemoteValuesNoConnectionInfoProvider();
}
