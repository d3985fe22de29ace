using Orvane.Services;

namespace Orvane.Platform;

/// <summary>Is ready a moment after the start, as the kit of a phone is; never, while a file "analytics-kit-unavailable" lies beside its log.</summary>
[AutoRegister]
public class AnalyticsServiceSdk : OrvaneObject, IAnalyticsServiceSdk
{
    private const float StartTime = 0.5f;

    [AutoDispose] private readonly KitLog log = new("analytics-kit.log");
    private readonly Dictionary<string, string?> properties = [];
    private bool isCollecting = true;

    public async Task<DependencyStatus> CheckAndFixDependencies()
    {
        await Async.Delay(StartTime);
        return File.Exists(PhoneFiles.PathOf("analytics-kit-unavailable")) ? DependencyStatus.Unavailable : DependencyStatus.Available;
    }

    public void LogEvent(string name, IReadOnlyList<KeyValuePair<string, object>> parameters)
    {
        if (isCollecting) log.Write($"{name}: {EventText.Describe(parameters)}");
    }

    public void SetUserId(string userId) => SetUserProperty("user", userId);

    public void SetUserProperty(string name, string? value)
    {
        if (!isCollecting || properties.GetValueOrDefault(name) == value) return;

        properties[name] = value;
        log.Write($"{name} = {value}");
    }

    public void SetAnalyticsCollectionEnabled(bool isEnabled) => isCollecting = isEnabled;
}
