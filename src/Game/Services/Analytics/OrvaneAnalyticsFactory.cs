namespace Orvane.Services;

/// <summary>Builds the front with the sinks that the configuration asks for, and lets it catch up.</summary>
public sealed class OrvaneAnalyticsFactory
{
    private readonly OrvaneDependency dependency = new();

    public OrvaneAnalytics Create()
    {
        var hub = dependency.GetDependency<IAnalyticsConnect>();
        var adapterFactory = new AnalyticsAdapterFactory(
            dependency.GetDependency<ITransactionEventNameProvider>(),
            dependency.GetDependency<IMicroAnalytics>(),
            new AnrThreadState(),
            dependency.GetDependency<ActivityStateChangedListenerManager>(),
            dependency.GetConfig<AnalyticsConfig>());
        var front = new OrvaneAnalytics(adapterFactory.GetAdapters(), dependency.GetDependency<IUserIdProvider>(), adapterFactory.FacebookTransactionsSender);
        hub.ConnectAnalyticsLogger(front);
        return front;
    }
}
