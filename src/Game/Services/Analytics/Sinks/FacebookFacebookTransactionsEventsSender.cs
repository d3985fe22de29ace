/*
 * Repeats the transactions reported by the social network's sink as an event of its own. The
 * service creates the sender at start, and the sender's constructor does all the work by
 * subscribing to the sink.
 */
namespace Orvane.Services;

public interface IFacebookTransactionOccur
{
    /// <summary>
    /// The listed names follow the order of the arguments. The first three are all strings, so the
    /// compiler would not notice a swap.
    /// </summary>
    [LogEvent("FacebookTransactionSent", "RealNameResent", ["transactionType", "name", "realName", "income"], ["Micro"])]
    OrvaneEventSource<string, string, string, float> OnFacebookTransactionSent { get; set; }
}

/// <summary>Tells our own backend of each transaction that the social network has heard of.</summary>
public sealed class FacebookFacebookTransactionsEventsSender : OrvaneObject, IFacebookTransactionOccur
{
    [Inject] private readonly AnalyticsConfig _analyticsConfig;

    public FacebookFacebookTransactionsEventsSender()
    {
        // Without the sink there is nothing to repeat, so the object stays unsubscribed and
        // silent.
        if (!_analyticsConfig.EnableFacebookAnalytics || GetDependency<IAnalyticsProvider>().GetFacebookTransactionsSender() is not { } sender)
            return;

        // The type moves to the front: ("AdImpression", "AdImpression", "AdImpressionRevenue",
        // 0.5) becomes ("AdImpressionRevenue", "AdImpression", "AdImpression", 0.5).
        sender.OnFacebookTransactionSent += CreateHandler<string, string, string, float>(
            (name, realName, type, income) => OnFacebookTransactionSent.Invoke(type, name, realName, income));
    }

    public OrvaneEventSource<string, string, string, float> OnFacebookTransactionSent { get; set; } = new();
}

[AutoRegister(AutoStart.Enable)]
public sealed class FacebookTransactionsEventsSenderService : OrvaneService<FacebookFacebookTransactionsEventsSender>
{
    public override Type[] Interfaces { get; } = [typeof(IFacebookTransactionOccur)];

    protected override void OnStart() => Service = new FacebookFacebookTransactionsEventsSender();
}
