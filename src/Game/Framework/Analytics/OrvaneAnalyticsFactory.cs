/*
 * Create assembles the analytics front: it collects the sinks in a fixed order, with the social
 * network last and only when enabled, and connects the front to the hub once it is complete. Sinks
 * whose flag is set are wrapped so that the configured percentage applies to their incomes. The
 * dependencies it asks for have to be available before Create is called.
 */
using Orvane.Configuration;

namespace Orvane.Framework;

/// <summary>Builds the front with the sinks that the configuration asks for, and lets it catch up.</summary>
public sealed class OrvaneAnalyticsFactory
{
    private readonly OrvaneDependency dependency = new();

    public OrvaneAnalytics Create()
    {
        var hub = dependency.GetDependency<IAnalyticsConnect>();
        var config = dependency.GetConfig<AnalyticsConfig>();
        var listener = dependency.GetDependency<ActivityStateChangedListenerManager>();
        var sinks = new OrderedDictionary<AnalyticAdaptersType, IAnalyticsAdapter>
        {
            [AnalyticAdaptersType.Micro] = new MicroAnalyticsSink(dependency.GetDependency<IMicroAnalytics>()),
            [AnalyticAdaptersType.AnalyticsService] = Scaled(new AnalyticsServiceSink(), config.IsRevenueMultiplierPercentageEnabledForFirebase),
            [AnalyticAdaptersType.ANRThreadState] = new ANRThreadState(new AnrThreadState()),
            [AnalyticAdaptersType.ActivityStateChangedListener] = new ActivityStateChangedListener(listener),
        };

        FacebookEventsFilter? filter = null;
        if (config.EnableFacebookAnalytics)
        {
            filter = new FacebookEventsFilter(new FacebookAnalytics(), config.FacebookTransactionsDefinition);
            // The multiplier lies outside the filter, so an income is scaled first and filtered
            // afterwards. The bare filter is kept too, because the front takes it separately; it
            // stays null when the network is off.
            sinks[AnalyticAdaptersType.Facebook] = Scaled(filter, config.IsRevenueMultiplierPercentageEnabledForFacebook);
        }

        var front = new OrvaneAnalytics(sinks, dependency.GetDependency<IUserIdProvider>(), filter);
        hub.ConnectAnalyticsLogger(front);
        return front;

        IAnalyticsAdapter Scaled(IAnalyticsAdapter sink, bool isOn) =>
            isOn ? new RevenueMultiplierPercentageAdapter(sink, config.RevenueMultiplierInPercentage) : sink;
    }
}
