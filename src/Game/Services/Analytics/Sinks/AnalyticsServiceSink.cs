namespace Orvane.Services;

/// <summary>Hands events to the device's analytics kit. What comes before the kit has started is dropped.</summary>
public sealed class AnalyticsServiceSink : AnalyticsAdapter
{
    private const int LongestName = 40;
    private const float ReadinessEventDelay = 5;
    private static readonly string[] NameKeys = ["category", "action", "label"];

    [Inject] private readonly IAnalyticsServiceSdkInitialization _analyticsServiceSdkInitialization = null!;
    [Inject] private readonly IAnalyticsServiceSdk sdk = null!;
    private readonly ITransactionEventNameProvider _transactionEventNameProvider;

    public AnalyticsServiceSink(ITransactionEventNameProvider transactionEventNameProvider)
    {
        _transactionEventNameProvider = transactionEventNameProvider;
        if (_analyticsServiceSdkInitialization.IsReadyToUse) OnInitialized();
        else _analyticsServiceSdkInitialization.OnInitialized += CreateHandler(OnInitialized);
    }

    /// <summary>Category, action and label in 40 characters: the last of them whole, the others sharing what is left.</summary>
    public static string GetEventNameWithLimit(IReadOnlyList<string> labels)
    {
        var name = labels[^1];
        if (name.Length > LongestName)
        {
            Library.OVL.Info((object)$"Too long event name: {name}");
            return name[..LongestName];
        }

        var budget = LongestName - name.Length;
        if (budget < 2 * (labels.Count - 1)) return name;

        for (var left = labels.Count - 1; left > 0; left--)
        {
            var label = labels[left - 1];
            var front = label[..Math.Min(label.Length, (budget - left) / left)] + "_";
            name = front + name;
            budget -= front.Length;
        }

        return name;
    }

    public override void SetUserID(string userID)
    {
        if (AssertIsReadyToUse()) sdk.SetUserId(userID);
    }

    public override void SetUserProperty(string name, object? value)
    {
        if (AssertIsReadyToUse()) sdk.SetUserProperty(name, value?.ToString());
    }

    public override void SetOptOut(bool optOut)
    {
        if (AssertIsReadyToUse()) sdk.SetAnalyticsCollectionEnabled(!optOut);
    }

    public override void LogEvent(IReadOnlyDictionary<string, object> parameters)
    {
        if (!AssertIsReadyToUse()) return;

        try
        {
            sdk.LogEvent(GetEventNameFromParameters(parameters), GetAnalyticsServiceParameters(parameters));
            OnEventOccur.Invoke(parameters);
        }
        catch (Exception failure)
        {
            OVL.Error(failure.Message);
        }
    }

    public override void LogTransaction(float income, IReadOnlyDictionary<string, object> customParams, LogTransactionType transactionType)
    {
        if (!AssertIsReadyToUse()) return;

        LogEvent(customParams);
        var name = transactionType switch
        {
            _ when TransactionEventNameProvider.IsAdsCount(transactionType) => _transactionEventNameProvider.GetNameForAdsCountEvent(transactionType, customParams),
            LogTransactionType.AdsRevenueThresholdGoldenEventTimeLimited => "AdsRevenueTGoldenEventTimeLimited",
            LogTransactionType.AdsRevenueThresholdGoldenEvent => _transactionEventNameProvider.GetNameForAdsRevenueThresholdGoldenEvent(income),
            _ => transactionType.ToString(),
        };
        if (name.Length > LongestName) OVL.Fatal($"Event name could be to long: {name}");
        sdk.LogEvent(name, [new("value", (double)income), new("currency", "USD")]);
        OnTransactionOccur.Invoke(income, customParams, transactionType);
    }

    private static string GetEventNameFromParameters(IReadOnlyDictionary<string, object> parameters) =>
        GetEventNameWithLimit([.. NameKeys.Where(parameters.ContainsKey).Select(key => $"{parameters[key]}")]);

    private static KeyValuePair<string, object>[] GetAnalyticsServiceParameters(IReadOnlyDictionary<string, object> parameters) =>
        [.. parameters.Select(pair => pair.Value is double or long ? pair : new(pair.Key, StringMethods.GetReadableString(pair.Value)))];

    private void OnInitialized() => Async.RunAfterTime(TryLogAboutReadiness, ReadinessEventDelay);

    private void TryLogAboutReadiness()
    {
        if (AssertIsReadyToUse()) sdk.LogEvent("ORVANE_INIT", []);
    }

    private bool AssertIsReadyToUse()
    {
        if (!_analyticsServiceSdkInitialization.IsReadyToUse) OVL.Info("The analytics service is not ready yet.");
        return _analyticsServiceSdkInitialization.IsReadyToUse;
    }
}
