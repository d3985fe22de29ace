/*
 * Sends events and transactions to the social network through FacebookSdkManager. Calls enter at
 * FacebookEventsFilter, which drops or trims them, and go on to FacebookAnalytics, which picks the
 * network's names and logs them. Each sent transaction is then announced by
 * OnFacebookTransactionSent, which the filter passes on from its target, and
 * FacebookFacebookTransactionsEventsSender raises it again as an event for the Micro sink.
 */
using static Orvane.Framework.TransactionEventNameProvider;

namespace Orvane.Framework;

public interface IFacebookTransactionsSender
{
    /// <summary>With the kit's name for it, a readable one, the type of transaction and the income.</summary>
    OrvaneEventSource<string, string, string, float> OnFacebookTransactionSent { get; set; }
}

/// <summary>Hands events to the social network's kit, named after their category.</summary>
public sealed class FacebookAnalytics : AnalyticsAdapter, IFacebookTransactionsSender
{
    /// <summary>
    /// Indexed by the stored count of finished events, so the order here decides which name is sent
    /// first.
    /// </summary>
    private static readonly string[] FirstPictureEvents = ["fb_mobile_achievement_unlocked", "fb_mobile_tutorial_completion"];

    [Inject] private readonly FacebookSdkManager manager = null!;
    [Inject] private readonly ISocialSdk sdk = null!;
    private readonly PrefsValue<int> pictureFinishedEventsCounter = new("pictureFinishedEventsFacebookCounter", 0);

    public OrvaneEventSource<string, string, string, float> OnFacebookTransactionSent { get; set; } = new();

    public override void SetOptOut(bool optOut) => sdk.LimitsEventUsage = optOut;

    public override void LogEvent(IReadOnlyDictionary<string, object> parameters)
    {
        try
        {
            // Without a category and an action the event is left out, and OnEventOccur is not
            // raised either.
            if (!EventParamsHelper.TryToGetCategoryAndAction(parameters, out var category, out var action)) return;

            // The counter moves only for finished events, because && evaluates it last. At 0 and 1
            // an extra event is logged; from 2 on ElementAtOrDefault gives null and only the
            // ordinary event below remains.
            if (EventParamsHelper.IsEventFinishedUsed(category, action)
                && FirstPictureEvents.ElementAtOrDefault(pictureFinishedEventsCounter.Value++) is { } first)
                manager.LogAppEventWhenInitialized(first);
            // The category already serves as the event's name, so it is taken out of the
            // parameters.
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
        var (name, realName) = GetNames(income, customParams, transactionType);
        // An income of zero, which the filter passes for incomes switched off, is sent as no value
        // at all. The only parameter sent is the currency; customParams serve the choice of the
        // name and the listeners of OnTransactionOccur.
        manager.LogAppEventWhenInitialized(name, Math.Abs(income) < 8 * float.Epsilon ? null : income, [new("fb_currency", "USD")]);
        OnTransactionOccur.Invoke(income, customParams, transactionType);
        OnFacebookTransactionSent.Invoke(name, realName ?? name, transactionType.ToString(), income);
    }

    /// <summary>
    /// RealName is null where no separate readable name is given, and LogTransaction then announces
    /// Name in both places.
    /// </summary>
    private (string Name, string? RealName) GetNames(float income, IReadOnlyDictionary<string, object> parameters, LogTransactionType type)
    {
        // An undefined type is logged as an error but not stopped; it goes on to the last arm.
        if (!Enum.IsDefined(type)) OVL.Error("Error: Bad State");
        return type switch
        {
            LogTransactionType.EstimatedRevenueSum => ("fb_mobile_purchase", "Purchased"),
            LogTransactionType.ADsRevenue => ("fb_mobile_content_view", "ViewedContent"),
            LogTransactionType.ADsTresholdRevenue => ("fb_mobile_complete_registration", "CompletedRegistration"),
            LogTransactionType.AdImpressionRevenue => ("AdImpression", null),
            LogTransactionType.AdsRevenueThresholdGoldenEvent => (GetNameForAdsRevenueThresholdGoldenEvent(income), null),
            LogTransactionType.AdsRevenueThresholdGoldenEventTimeLimited => (GetNameForAdsRevenueThresholdTimeLimitedGoldenEvent(income, parameters), null),
            _ => (IsAdsCount(type) ? GetNameForAdsCountEvent(type, parameters) : "BAD", null),
        };
    }
}

/// <summary>Keeps from the social network what it must not hear: where a player came from, credentials, and the incomes that are switched off.</summary>
public sealed class FacebookEventsFilter : AnalyticsAdapterDecorator, IFacebookTransactionsSender
{
    private readonly IReadOnlyList<FacebookTransactionDefinition> definitions;

    public FacebookEventsFilter(FacebookAnalytics target, IReadOnlyList<FacebookTransactionDefinition> definitions) : base(target)
    {
        this.definitions = definitions;
        // Makes the filter's own event follow the target's, so listeners need not know the target.
        target.OnFacebookTransactionSent += CreateHandler(OnFacebookTransactionSent);
    }

    public OrvaneEventSource<string, string, string, float> OnFacebookTransactionSent { get; set; } = new();

    public override void LogEvent(IReadOnlyDictionary<string, object> parameters)
    {
        if (!IsPrivate(parameters)) base.LogEvent(WithoutTime(parameters));
    }

    public override void LogTransaction(float income, IReadOnlyDictionary<string, object> customParams, LogTransactionType transactionType)
    {
        var definition = definitions.FirstOrDefault(candidate => candidate.TransactionType == transactionType);
        // Comparing with false lets a missing definition through: a type that is not configured is
        // sent with its full income.
        if (definition?.IsEnabled == false || IsPrivate(customParams)) return;

        base.LogTransaction(definition?.IncomeIsEnabled == false ? 0 : income, WithoutTime(customParams), transactionType);
    }

    /// <summary>
    /// A missing category gives null, which matches neither name and so does not count as private.
    /// </summary>
    private static bool IsPrivate(IReadOnlyDictionary<string, object> parameters) =>
        parameters.GetValueOrDefault(EventParametersGenerator.CategoryKey) is "UserSource" or "UserCredentials";

    /// <summary>
    /// Builds a new dictionary, so the caller's parameters stay unchanged.
    /// </summary>
    private static Dictionary<string, object> WithoutTime(IReadOnlyDictionary<string, object> parameters) =>
        parameters.Where(pair => pair.Key != EventParametersGenerator.TimeFromAppStartKey).ToDictionary();
}

public interface IFacebookTransactionOccur
{
    [LogEvent("FacebookTransactionSent", "RealNameResent", ["transactionType", "name", "realName", "income"], ["Micro"])]
    OrvaneEventSource<string, string, string, float> OnFacebookTransactionSent { get; set; }
}

/// <summary>Tells our own backend of each transaction that the social network has heard of.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class FacebookFacebookTransactionsEventsSender : OrvaneObject, IFacebookTransactionOccur
{
    [Inject] private readonly AnalyticsConfig config;

    public FacebookFacebookTransactionsEventsSender()
    {
        // Checked once, at construction: if the network is off or no sender is there by then, this
        // object forwards nothing later either.
        if (!config.EnableFacebookAnalytics || GetDependency<IAnalyticsProvider>()?.GetFacebookTransactionsSender() is not { } sender) return;

        // The source gives name, readable name and type, while the event here wants the type
        // first. All three are strings, so the compiler would not notice a swap.
        sender.OnFacebookTransactionSent += CreateHandler<string, string, string, float>(
            (name, realName, type, income) => OnFacebookTransactionSent.Invoke(type, name, realName, income));
    }

    public OrvaneEventSource<string, string, string, float> OnFacebookTransactionSent { get; set; } = new();
}
