/*
 * Stands between the queue of events and the platform's adapter. The constructor initializes the
 * adapter and then subscribes to focus and cloud changes. Upload hands over one pack and tells the
 * queue the outcome before it returns, so that the queue can remove the events or hold off for a
 * while. When focus is lost, the queue is asked for a last pack before the adapter hears of it.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Hands packs to the phone's uploader, and tells it who plays and whether the game is in front.</summary>
public sealed class EventUploader : OrvaneObject
{
    private const string CORRUPTED_EVENT_PACK_REPORTER_URL = "/prod/report-corrupted-event-pack";
    private const string RECOVERY_MODE_FINISHED_REPORTER_URL = "/prod/report-recovery-mode-finished";

    [Inject] private readonly AnalyticsConfig _config;
    [Inject] private readonly IUserIdProvider _userIdProvider = null!;
    [Inject] private readonly IApplicationEvents _applicationEvents = null!;
    [AutoDispose] private readonly IMicroNative microAdapter;
    private readonly IMicroAnalyticsInEventUploader microAnalytics;
    /// <summary>
    /// The ID the adapter was last given. RefreshNativeUserID compares with it, so a cloud change
    /// that leaves the ID alone costs no native call.
    /// </summary>
    private string lastSetUserID = "";

    /// <summary>
    /// The injected fields are read in this body already, so they must be filled before it runs.
    /// </summary>
    public EventUploader(IMicroAnalyticsInEventUploader microAnalytics, IMicroNative microAdapter)
    {
        (this.microAnalytics, this.microAdapter) = (microAnalytics, microAdapter);
        InitMicroAdapter(_config.MicroAnalyticsURL);
        _applicationEvents.OnApplicationFocusChanged += CreateHandler<bool>(OnFocusChanged);
        GetDependency<ICloudStatus>().OnCloudDataChanged += CreateHandler(RefreshNativeUserID);
    }

    /// <summary>False only while a pack is being handed over.</summary>
    public bool IsReady { get; private set; } = true;

    /// <summary>
    /// The order matters: Android 4.x is caught by the first test and gets the adapter that posts
    /// by itself, before the general Android test can claim it.
    /// </summary>
    public static IMicroNative CreateAdapter()
    {
        if (Device.IsEditor || PlatformRecognition.IsAndroid4x) return new MicroProxyEditor();
        if (PlatformRecognition.IsAndroidDevice) return new MicroProxyAndroid();
        if (PlatformRecognition.IsAppleDevice) return new MicroProxyIOS();

        Library.OVL.Error("Unsupported platform!");
        return new MicroProxyEditor();
    }

    /// <summary>
    /// The flag is turned round for the adapter: a pack for the background has sendToServer false.
    /// Only a NativeCallException counts as a failed upload; another exception reaches the caller,
    /// and the queue hears nothing.
    /// </summary>
    public void Upload(EventsPack pack, bool willSendInBg)
    {
        IsReady = false;
        try
        {
            microAdapter.CachePackForUpload(pack.RootNode.ToString(), !willSendInBg);
        }
        catch (NativeCallException failure)
        {
            // As on a full disk. The events stay in the queue.
            OVL.Warning($"A pack of events could not be kept: {failure.Message}");
            microAnalytics.OnEventsFailedToUpload(pack.EventsGuids);
            return;
        }
        finally
        {
            // Runs on failure too. If the flag stayed false, UploadIfDue would return early from
            // then on.
            IsReady = true;
        }

        microAnalytics.OnEventsSuccessfullyUploaded(pack.EventsGuids);
    }

    /// <summary>
    /// Quitting is treated as a loss of focus, so the last events get packed in the same way.
    /// </summary>
    public void BeforeQuit() => OnFocusChanged(hasFocus: false);

    private void InitMicroAdapter(string analyticsUrl)
    {
        lastSetUserID = _userIdProvider.GetUserId();
        microAdapter.Initialize(
            analyticsUrl, lastSetUserID, _config.ReportsHost + CORRUPTED_EVENT_PACK_REPORTER_URL, _config.ReportsHost + RECOVERY_MODE_FINISHED_REPORTER_URL);
        microAdapter.ClearAlarm();
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
        {
            microAdapter.OnApplicationMaximized();
            microAdapter.ClearAlarm();
            return;
        }

        // Packing comes first, so that the adapter already holds this pack when it learns that the
        // game goes to the background.
        microAnalytics.ScheduleEventsForBGSending();
        microAdapter.OnApplicationGoBackgroundFocus();
    }

    private void RefreshNativeUserID()
    {
        if (_userIdProvider.GetUserId() != lastSetUserID) microAdapter.SetUserID(lastSetUserID = _userIdProvider.GetUserId());
    }
}
