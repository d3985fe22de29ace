namespace Orvane.Services;

/// <summary>Hands events to the device's analytics kit. What comes before the kit has started waits for it.</summary>
public sealed class AnalyticsServiceSink : AnalyticsAdapter
{
    private const int LongestName = 40;
    // A start makes some eighty. A kit that never starts must not fill the memory.
    private const int MostWaitingEvents = 500;
    private const float ReadinessEventDelay = 5;
    private static readonly string[] NameKeys = ["category", "action", "label"];

    [Inject] private readonly IAnalyticsServiceSdkInitialization _analyticsServiceSdkInitialization = null!;
    [Inject] private readonly IAnalyticsServiceSdk sdk = null!;
    private readonly ITransactionEventNameProvider _transactionEventNameProvider;
    private readonly Dictionary<string, Action> _waitingSettings = [];
    private readonly List<Action> _waitingEvents = [];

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

    public override void SetUserID(string userID) => Set("user", () => sdk.SetUserId(userID));

    public override void SetUserProperty(string name, object? value) => Set("property " + name, () => sdk.SetUserProperty(name, value?.ToString()));

    public override void SetOptOut(bool optOut) => Set("collection", () => sdk.SetAnalyticsCollectionEnabled(!optOut));

    public override void LogEvent(IReadOnlyDictionary<string, object> parameters)
    {
        if (MustWait(() => LogEvent(parameters))) return;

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
        if (MustWait(() => LogTransaction(income, customParams, transactionType))) return;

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

    private void OnInitialized()
    {
        // The kit is to know first whose events they are, and whether it may have them.
        foreach (var tell in _waitingSettings.Values.Concat(_waitingEvents))
        {
            try
            {
                tell();
            }
            catch (Exception failure)
            {
                OVL.Error(failure.Message);
            }
        }

        _waitingSettings.Clear();
        _waitingEvents.Clear();
        Async.RunAfterTime(() => sdk.LogEvent("ORVANE_INIT", []), ReadinessEventDelay);
    }

    /// <summary>Of the settings that wait, the last of each kind counts.</summary>
    private void Set(string kind, Action tell)
    {
        if (_analyticsServiceSdkInitialization.IsReadyToUse) tell();
        else _waitingSettings[kind] = tell;
    }

    private bool MustWait(Action tell)
    {
        if (_analyticsServiceSdkInitialization.IsReadyToUse) return false;

        if (_waitingEvents.Count < MostWaitingEvents) _waitingEvents.Add(tell);
        else OVL.Info("The analytics service is not ready yet.");
        return true;
    }
}
