/*
 * Starts the social network's kit and keeps calls meant for it until it reports that it is
 * initialized. CallWhenInitialized runs an action at once when the kit is ready and queues it
 * otherwise; RunWaiting empties the queue on updates, in order of arrival. When analytics for this
 * network is off, the constructor neither subscribes nor starts the kit.
 */
using System.Collections.Concurrent;

namespace Orvane.Services;

/// <summary>The social network's kit, as far as analytics needs it.</summary>
public interface ISocialSdk
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    bool LimitsEventUsage { get; set; }

    void Initialize(Action onInitialized);
    void ActivateApp();
    void LogAppEvent(string name, float? valueToSum, IReadOnlyDictionary<string, string>? parameters);
    void SetAdvertiserTrackingEnabled(bool isEnabled);
}

/// <summary>Starts the social network's kit, and holds what is meant for it until it is ready.</summary>
public sealed class FacebookSdkManager : SingletonInOrl<FacebookSdkManager>
{
    [Inject] private readonly AnalyticsConfig config;
    [Inject] private readonly ISocialSdk sdk = null!;
    [Inject] private readonly IApplicationEvents applicationEvents = null!;
    private readonly ConcurrentQueue<Action> OnInitializedCachedEvents = [];

    public FacebookSdkManager()
    {
        if (!config.EnableFacebookAnalytics) return;

        // Queued before anything else, so it is the first action to run; the login state is read
        // only then, when the kit is ready.
        OnInitializedCachedEvents.Enqueue(() =>
        {
            OVL.Debug("Facebook SDK Initialized");
            OVL.Debug($"FB Logged In: {sdk.IsLoggedIn}");
        });
        applicationEvents.OnUpdated += CreateHandler(RunWaiting);
        applicationEvents.OnApplicationUnPaused += CreateHandler(() =>
        {
            // An earlier return needs no call, since Initialize is given ActivateApp as its
            // callback.
            if (IsInitialized) sdk.ActivateApp();
        });
        sdk.Initialize(sdk.ActivateApp);
    }

    public bool IsInitialized => sdk.IsInitialized;

    public void CallWhenInitialized(Action action)
    {
        if (IsInitialized) action();
        else OnInitializedCachedEvents.Enqueue(action);
    }

    public void LogAppEventWhenInitialized(string logEvent, float? valueToSum = null, IEnumerable<KeyValuePair<string, object>>? parameters = null)
    {
        // The conversion is called here and not inside the action, so the parameters are read for
        // the event when it happens, not when the queue is emptied.
        var texts = parameters is null ? null : EventText.ToTexts(parameters);
        CallWhenInitialized(() => sdk.LogAppEvent(logEvent, valueToSum, texts));
    }

    public void SetPersonalizedAdsWhenInitialized(bool canUsePersonalizedAds) =>
        CallWhenInitialized(() => sdk.SetAdvertiserTrackingEnabled(canUsePersonalizedAds));

    private void RunWaiting()
    {
        // Readiness is tested before TryDequeue, so no action is taken out while the kit cannot
        // receive it.
        while (IsInitialized && OnInitializedCachedEvents.TryDequeue(out var action))
        {
            // A failing action is logged and gone; the ones behind it still run.
            try
            {
                action();
            }
            catch (Exception failure)
            {
                OVL.Error(failure);
            }
        }
    }
}
