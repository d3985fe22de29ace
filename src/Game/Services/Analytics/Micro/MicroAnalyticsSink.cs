using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Hands events to the queue of our own backend.</summary>
public sealed class MicroAnalyticsSink : AnalyticsAdapter
{
    private const string CleanedKey = "AreNativeDeprecatedPrefsCleaned_KEY";

    private readonly IMicroAnalytics queue;

    public MicroAnalyticsSink(IMicroAnalytics queue)
    {
        this.queue = queue;
        if (Device.IsEditor || !PlatformRecognition.IsAndroidDevice || AreNativeDeprecatedPrefsCleaned) return;

        queue.CopyNativePrefsToNewFile();
        queue.CleanAllNativeDeprecatedPrefs();
        AreNativeDeprecatedPrefsCleaned = true;
        Other.MicroAnalytics.NativeDeprecatedPrefsCleaned.LogEvent();
    }

    private static bool AreNativeDeprecatedPrefsCleaned
    {
        get => Preferences.GetInt(CleanedKey) != 0;
        set => Preferences.SetInt(CleanedKey, value ? 1 : 0);
    }

    public override void SetUserID(string userID) => queue.SetUserID(userID);

    public override void SetUserProperty(string name, object? value) => queue.SetUserProperty(name, value);

    public override void LogEvent(IReadOnlyDictionary<string, object> parameters)
    {
        queue.LogEvent(parameters);
        OnEventOccur.Invoke(parameters);
    }

    public override void LogTransaction(float income, IReadOnlyDictionary<string, object> customParams, LogTransactionType transactionType)
    {
        queue.LogEvent(customParams);
        OnTransactionOccur.Invoke(income, customParams, transactionType);
    }

    public override void FlushEvents() => queue.FlushEvents();

    public override void BeforeQuit() => queue.BeforeQuit();
}
