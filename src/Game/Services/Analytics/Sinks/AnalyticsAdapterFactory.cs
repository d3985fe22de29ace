namespace Orvane.Services;

/// <summary>Makes the sinks that the configuration asks for, in the order in which they hear of each event.</summary>
public sealed class AnalyticsAdapterFactory(
    ITransactionEventNameProvider transactionEventNameProvider,
    IMicroAnalytics microAnalytics,
    AnrThreadState anrThreadState,
    ActivityStateChangedListenerManager activityStateChangedListener,
    AnalyticsConfig config)
{
    /// <summary>Known once the sinks are made; none while the social network's analytics are off.</summary>
    public IFacebookTransactionsSender? FacebookTransactionsSender { get; private set; }

    public OrderedDictionary<AnalyticAdaptersType, IAnalyticsAdapter> GetAdapters()
    {
        var sinks = new OrderedDictionary<AnalyticAdaptersType, IAnalyticsAdapter>
        {
            [AnalyticAdaptersType.Micro] = new MicroAnalyticsSink(microAnalytics),
            [AnalyticAdaptersType.AnalyticsService] =
                Scaled(new AnalyticsServiceSink(transactionEventNameProvider), config.IsRevenueMultiplierPercentageEnabledForFirebase),
            [AnalyticAdaptersType.ANRThreadState] = new ANRThreadState(anrThreadState),
            [AnalyticAdaptersType.ActivityStateChangedListener] = new ActivityStateChangedListener(activityStateChangedListener),
        };
        if (!config.EnableFacebookAnalytics) return sinks;

        var filter = new FacebookEventsFilter(new FacebookAnalytics(transactionEventNameProvider), config.FacebookTransactionsDefinition);
        FacebookTransactionsSender = filter;
        sinks[AnalyticAdaptersType.Facebook] = Scaled(filter, config.IsRevenueMultiplierPercentageEnabledForFacebook);
        return sinks;
    }

    private IAnalyticsAdapter Scaled(IAnalyticsAdapter sink, bool isOn) =>
        isOn ? new RevenueMultiplierPercentageAdapter(sink, config.RevenueMultiplierInPercentage) : sink;
}
