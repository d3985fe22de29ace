/*
 * Stands before FacebookAnalytics and decides what reaches it. Maps of a private category are
 * dropped, the others lose the time since the start of the application, and transactions also obey
 * the definition of their type. What passes goes on through the base class, and the target's
 * OnFacebookTransactionSent is handed on through this object's own source.
 */
namespace Orvane.Services;

/// <summary>Keeps from the social network what it must not hear: where a player came from, credentials, and the incomes that are switched off.</summary>
public sealed class FacebookEventsFilter : AnalyticsAdapterDecorator, IFacebookTransactionsSender
{
    private readonly IReadOnlyList<FacebookTransactionDefinition> definitions;

    public FacebookEventsFilter(FacebookAnalytics target, IReadOnlyList<FacebookTransactionDefinition> definitions) : base(target)
    {
        this.definitions = definitions;
        target.OnFacebookTransactionSent += CreateHandler(OnFacebookTransactionSent);
    }

    public OrvaneEventSource<string, string, string, float> OnFacebookTransactionSent { get; set; } = new();

    public override void LogEvent(IReadOnlyDictionary<string, object> parameters)
    {
        if (!IsPrivate(parameters)) base.LogEvent(WithoutTime(parameters));
    }

    public override void LogTransaction(float income, IReadOnlyDictionary<string, object> customParams, LogTransactionType transactionType)
    {
        // The first definition of a type wins. A type without one passes with its full income,
        // because null == false is false in both tests below.
        var definition = definitions.FirstOrDefault(candidate => candidate.TransactionType == transactionType);
        if (definition?.IsEnabled == false || IsPrivate(customParams)) return;

        base.LogTransaction(definition?.IncomeIsEnabled == false ? 0 : income, WithoutTime(customParams), transactionType);
    }

    /// <summary>
    /// A map without a category counts as not private, and the comparison is case-sensitive.
    /// </summary>
    private static bool IsPrivate(IReadOnlyDictionary<string, object> parameters) =>
        parameters.GetValueOrDefault(EventParametersGenerator.CategoryKey) is "UserSource" or "UserCredentials";

    /// <summary>
    /// Builds a new map, so the caller's own stays unchanged for other sinks.
    /// </summary>
    private static Dictionary<string, object> WithoutTime(IReadOnlyDictionary<string, object> parameters) =>
        parameters.Where(pair => pair.Key != EventParametersGenerator.TimeFromAppStartKey).ToDictionary();
}
