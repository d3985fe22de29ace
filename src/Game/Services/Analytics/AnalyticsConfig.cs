namespace Orvane.Services;

/// <summary>Our own analytics backend, and what the social network's analytics may hear.</summary>
/// <param name="ReportsHost">Where the uploader tells of its own troubles.</param>
/// <param name="RevenueMultiplierInPercentage">Share of a revenue that is reported where the multiplier is on.</param>
public readonly record struct AnalyticsConfig(
    string MicroAnalyticsURL,
    string MicroAnalyticsAuthorizationToken,
    string ReportsHost,
    bool EnableFacebookAnalytics,
    bool IsRevenueMultiplierPercentageEnabledForFacebook,
    bool IsRevenueMultiplierPercentageEnabledForFirebase,
    int RevenueMultiplierInPercentage,
    IReadOnlyList<FacebookTransactionDefinition> FacebookTransactionsDefinition) : IConfig;

/// <param name="IsEnabled">The transaction is reported.</param>
/// <param name="IncomeIsEnabled">Its income is reported, too.</param>
public sealed record FacebookTransactionDefinition(LogTransactionType TransactionType, bool IsEnabled, bool IncomeIsEnabled);
