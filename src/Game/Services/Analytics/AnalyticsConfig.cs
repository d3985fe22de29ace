/*
 * Gathers the analytics settings from environment and remote values into one AnalyticsConfig.
 * CreateConfig has to run first: it reads each value into a field, and Resolve puts a built-in
 * value in place of one that cannot be read. GetConfig then assembles the fields, and
 * CheckConfigResolveAsExpected tells whether the main ones were really read.
 */
using Orvane.Configuration;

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

public sealed class AnalyticsConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string TransactionsKey = "FacebookTransactionsDefinition";

    private readonly List<FacebookTransactionDefinition> transactions = [];
    private GenericConfigurationResult<string> url;
    private GenericConfigurationResult<string> token;
    private string reportsHost = "";
    private GenericConfigurationResult<bool> isFacebookEnabled;
    private (int Percentage, bool IsForFacebook, bool IsForFirebase) revenueMultiplier;

    public override void CreateConfig()
    {
        url = Resolve(() => Environment.GetValue("ANALYTICS_MICRO_URL"), "");
        token = Resolve(() => Environment.GetValue("ANALYTICS_MICRO_AUTHORIZATION_TOKEN"), "");
        // Just the value is kept, here and for the revenue multiplier, so a fallback in either
        // does not affect CheckConfigResolveAsExpected.
        reportsHost = Resolve(() => Environment.GetHost("ANALYTICS_REPORTS"), "").Value;
        // The remote value can turn Facebook analytics off but not on in a build without the SDK.
        // If it cannot be read, the build's own setting decides.
        isFacebookEnabled = Resolve(() => RemoteValues.GetBool("FacebookAnalyticsEnable") && SKU.IsFacebookSdkEnabled, SKU.IsFacebookSdkEnabled);
        revenueMultiplier = Resolve(ReadRevenueMultiplier, (100, false, false)).Value;
        ReadTransactions();
    }

    public override IConfig GetConfig() => new AnalyticsConfig(
        url.Value,
        token.Value,
        reportsHost,
        isFacebookEnabled.Value,
        revenueMultiplier.IsForFacebook,
        revenueMultiplier.IsForFirebase,
        revenueMultiplier.Percentage,
        transactions);

    public override bool CheckConfigResolveAsExpected() => !url.IsFallbackValue && !token.IsFallbackValue && !isFacebookEnabled.IsFallbackValue;

    /// <summary>
    /// Turns any exception from the read into a logged fallback, so that one bad value does not
    /// keep the others from being read.
    /// </summary>
    private static GenericConfigurationResult<T> Resolve<T>(Func<T> read, T builtIn)
    {
        try
        {
            return new(read(), false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            return new(builtIn, true);
        }
    }

    private (int, bool, bool) ReadRevenueMultiplier()
    {
        var json = RemoteValues.GetJson("AnalyticsEventsRevenueMultiplierPercentage");
        var percentage = json["RevenuePercentageMultiplier"].AsInt;
        // Both 0 and 100 are valid. A value of 120 throws, and Resolve then yields 100 with both
        // switches off, whatever the JSON said about them.
        return percentage is >= 0 and <= 100
            ? (percentage, json["FacebookAnalyticsMultiplierIsEnabled"].AsBool, json["FirebaseAnalyticsMultiplierIsEnabled"].AsBool)
            : throw new InvalidOperationException("Revenue multiplier percentage must be between 0 and 100");
    }

    private void ReadTransactions()
    {
        try
        {
            foreach (var json in RemoteValues.GetJson(TransactionsKey).AsArray)
            {
                // An incomplete entry is skipped by itself, and the ones after it are still read.
                if (!json.Has("name") || !json.Has("isEnabled") || !json.Has("isIncomeEnabled")) continue;
                // Enum.Parse would throw on an unknown name and so end the loop, and it would
                // accept a number such as "3". Comparing with the exact names, case included,
                // rules out both.
                if (!Enum.GetNames<LogTransactionType>().Contains(json["name"].Value)) continue;

                var type = Enum.Parse<LogTransactionType>(json["name"].Value);
                OVL.Info($"Transaction definition {type} found");
                transactions.Add(new FacebookTransactionDefinition(type, json["isEnabled"].AsBool, json["isIncomeEnabled"].AsBool));
            }
        }
        catch (Exception failure)
        {
            // Definitions added before the failure stay in the list. The failure is logged as
            // information and does not count as a fallback.
            OVL.Info($"Key {TransactionsKey} is not defined, message: {failure.Message}");
        }
    }
}
