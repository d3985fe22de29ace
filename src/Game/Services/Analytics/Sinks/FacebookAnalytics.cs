/*
 * Sends analytics events and transactions to the social network's kit through FacebookSdkManager,
 * which holds them back until the kit is ready. LogEvent takes the category as the event's name
 * and the rest of the map as its parameters, then raises OnEventOccur. LogTransaction lets GetName
 * turn the transaction type into a name, sends the income with it, then raises OnTransactionOccur
 * and OnFacebookTransactionSent. Listeners hear of a transaction once it is handed to the manager,
 * even while it still waits in the queue.
 */
namespace Orvane.Services;

public interface IFacebookTransactionsSender
{
    /// <summary>With the kit's name for it, a readable one, the type of transaction and the income.</summary>
    OrvaneEventSource<string, string, string, float> OnFacebookTransactionSent { get; set; }
}

/// <summary>Hands events to the social network's kit, named after their category.</summary>
public sealed class FacebookAnalytics : AnalyticsAdapter, IFacebookTransactionsSender
{
    private static readonly Dictionary<string, string> _transactionRealNames = new()
    {
        ["fb_mobile_purchase"] = "Purchased",
        ["fb_mobile_content_view"] = "ViewedContent",
        ["fb_mobile_complete_registration"] = "CompletedRegistration",
    };

    private static readonly string[] FirstPictureEvents = ["fb_mobile_achievement_unlocked", "fb_mobile_tutorial_completion"];

    [Inject] private readonly FacebookSdkManager manager = null!;
    [Inject] private readonly ISocialSdk sdk = null!;
    [AutoDispose] private readonly IEventParamsHelper _eventParamsHelper;
    private readonly ITransactionEventNameProvider _transactionEventNameProvider;
    private readonly PrefsValue<int> pictureFinishedEventsCounter = new("pictureFinishedEventsFacebookCounter", 0);

    public FacebookAnalytics(ITransactionEventNameProvider transactionEventNameProvider) =>
        (_transactionEventNameProvider, _eventParamsHelper) = (transactionEventNameProvider, CreateUseCase<IEventParamsHelper>());

    public OrvaneEventSource<string, string, string, float> OnFacebookTransactionSent { get; set; } = new();

    public override void SetOptOut(bool optOut) => sdk.LimitsEventUsage = optOut;

    public override void LogEvent(IReadOnlyDictionary<string, object> parameters)
    {
        try
        {
            // A map without a category and action is dropped here: it is not sent, and
            // OnEventOccur stays silent.
            if (!_eventParamsHelper.TryToGetCategoryAndAction(parameters, out var category, out var action)) return;

            // The counter rises only for finished events, since && stops before the second test.
            // Its old value is the index: 0 sends the achievement event, 1 the tutorial event, and
            // from 2 on ElementAtOrDefault gives null and only the ordinary event below goes out.
            if (_eventParamsHelper.IsEventFinishedUsed(category, action)
                && FirstPictureEvents.ElementAtOrDefault(pictureFinishedEventsCounter.Value++) is { } first)
                manager.LogAppEventWhenInitialized(first);
            // The category is already the event's name, so it is left out of the parameters.
            manager.LogAppEventWhenInitialized(category, null, parameters.Where(pair => pair.Key != EventParametersGenerator.CategoryKey));
            OnEventOccur.Invoke(parameters);
        }
        catch (Exception failure)
        {
            OVL.Error($"Facebook caught error:::{failure.Message}");
        }
    }

    public override void LogTransaction(float income, IReadOnlyDictionary<string, object> customParams, LogTransactionType transactionType)
    {
        OVL.Info(FormattableString.Invariant($"Facebook transaction: {transactionType} {income}"));
        var name = GetName(income, customParams, transactionType);
        // An income of practically zero becomes null, so the event carries no sum.
        // FacebookEventsFilter relies on this when it passes 0 for an income that is switched off.
        manager.LogAppEventWhenInitialized(name, Math.Abs(income) < 8 * float.Epsilon ? null : income, [new("fb_currency", "USD")]);
        OnTransactionOccur.Invoke(income, customParams, transactionType);
        // A name missing from the table stands for itself: "fb_mobile_purchase" is told as
        // "Purchased", "AdImpression" stays as it is.
        OnFacebookTransactionSent.Invoke(name, _transactionRealNames.GetValueOrDefault(name, name), transactionType.ToString(), income);
    }

    private string GetName(float income, IReadOnlyDictionary<string, object> parameters, LogTransactionType type)
    {
        // An undefined type is only logged here; it then falls through to the last arm and is
        // named "BAD".
        if (!Enum.IsDefined(type)) OVL.Error("Error: Bad State");
        return type switch
        {
            LogTransactionType.EstimatedRevenueSum => "fb_mobile_purchase",
            LogTransactionType.ADsRevenue => "fb_mobile_content_view",
            LogTransactionType.ADsTresholdRevenue => "fb_mobile_complete_registration",
            LogTransactionType.AdImpressionRevenue => "AdImpression",
            LogTransactionType.AdsRevenueThresholdGoldenEvent => _transactionEventNameProvider.GetNameForAdsRevenueThresholdGoldenEvent(income),
            LogTransactionType.AdsRevenueThresholdGoldenEventTimeLimited =>
                _transactionEventNameProvider.GetNameForAdsRevenueThresholdTimeLimitedGoldenEvent(income, parameters),
            _ => TransactionEventNameProvider.IsAdsCount(type) ? _transactionEventNameProvider.GetNameForAdsCountEvent(type, parameters) : "BAD",
        };
    }
}
