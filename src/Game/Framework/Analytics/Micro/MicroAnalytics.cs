/*
 * Queues analytics events in StoredEvents and hands them to a native uploader in packs. LogEvent
 * only adds to the queue; on each update UploadIfDue decides whether a pack is due, and
 * UploadEvents builds it, hands it over and then removes its events. Losing focus or quitting
 * sends a pack without that check. Nothing is uploaded until SetUserID has given an id, so events
 * logged earlier wait in the queue. MicroAnalyticsService picks the uploader for the device and
 * offers the queue as IMicroAnalytics.
 */
using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Framework;

public interface IMicroAnalytics
{
    void SetUserID(string userId);
    void SetUserProperty(string name, object? value);
    void LogEvent(IReadOnlyDictionary<string, object> parameters);
    void FlushEvents();
    void BeforeQuit();
    void CopyNativePrefsToNewFile();
    void CleanAllNativeDeprecatedPrefs();
}

/// <summary>The queue of our own analytics backend: keeps each event on the disk until a pack with it has been handed to the uploader.</summary>
public sealed class MicroAnalytics : OrvaneObject, IMicroAnalytics
{
    private const int MICRO_ANALYTICS_MAX_EVENTS_IN_PACK = 15;
    private const int MICRO_ANALYTICS_MAX_EVENTS_IN_QUEUE_BEFORE_DROP = 500;
    /// <summary>
    /// Compared with &gt;, so five events still wait for the time span and the sixth makes a pack
    /// due.
    /// </summary>
    private const int MICRO_ANALYTICS_SEND_EVENTS_THRESHOLD = 5;
    private const int MICRO_ANALYTICS_SEND_TIME_SPAN = 60;
    private const int RETRY_TIME_SPAN_AFTER_UPLOAD_FAILED = 30;
    private const string CORRUPTED_EVENT_PACK_REPORTER_URL = "/prod/report-corrupted-event-pack";
    private const string RECOVERY_MODE_FINISHED_REPORTER_URL = "/prod/report-recovery-mode-finished";

    [Inject] private readonly AnalyticsConfig config;
    [Inject] private readonly IDateProvider dateProvider = null!;
    [Inject] private readonly IApplicationBuildInfo buildInfo = null!;
    [Inject] private readonly IApplicationEvents applicationEvents = null!;
    [Inject] private readonly IUserIdProvider userIdProvider = null!;

    private readonly IMicroNative uploader;
    private readonly StoredEvents events;
    private readonly string sessionID = Guid.NewGuid().ToString();
    private readonly Dictionary<string, object?> userProperties = [];
    /// <summary>
    /// Goes into each pack, and while it is null UploadEvents does nothing. It is separate from
    /// lastSetUserID, the id last given to the uploader.
    /// </summary>
    private string? userID;
    private string lastSetUserID;
    private DateTime lastTimeEventsSent;
    private DateTime lastUploadFailedTime = DateTimeMethods.OldDate;
    private bool isFlushPending;

    /// <summary>
    /// The injected fields must be filled before this body runs, as it reads them at once. The
    /// queue is made before the handlers are attached, so UploadIfDue finds it in place.
    /// </summary>
    public MicroAnalytics(IMicroNative uploader)
    {
        this.uploader = uploader;
        lastSetUserID = userIdProvider.GetUserId();
        uploader.Initialize(
            config.MicroAnalyticsURL,
            lastSetUserID,
            config.ReportsHost + CORRUPTED_EVENT_PACK_REPORTER_URL,
            config.ReportsHost + RECOVERY_MODE_FINISHED_REPORTER_URL);
        uploader.ClearAlarm();
        lastTimeEventsSent = dateProvider.UtcNow;
        events = new StoredEvents(ReportUnreadable);

        applicationEvents.OnUpdated += CreateHandler(UploadIfDue);
        applicationEvents.OnApplicationFocusChanged += CreateHandler<bool>(OnFocusChanged);
        if (Orl.Get<ICloudStatus>() is { } cloud) cloud.OnCloudDataChanged += CreateHandler(RefreshNativeUserID);
    }

    public void SetUserID(string userId) => userID = userId;

    public void SetUserProperty(string name, object? value) => userProperties[name] = value;

    public void LogEvent(IReadOnlyDictionary<string, object> parameters) => events.Add(parameters);

    /// <summary>
    /// Uploads nothing itself but makes the next update due. With |= a call on an empty queue
    /// leaves an earlier request standing.
    /// </summary>
    public void FlushEvents() => isFlushPending |= events.Count > 0;

    public void BeforeQuit() => OnFocusChanged(hasFocus: false);

    public void CopyNativePrefsToNewFile() => MicroProxyAndroid.CallOnce("MicroNativeUpdater", "copyPrefsToNewFile");

    public void CleanAllNativeDeprecatedPrefs() => MicroProxyAndroid.CallOnce("DeprecatedPrefsCleaner", "cleanAllDeprecatedPrefs");

    protected override void OnDispose()
    {
        uploader.Dispose();
        base.OnDispose();
    }

    private void UploadIfDue()
    {
        // The pattern puts the whole count into dropped: at 501 events all 501 are removed, not
        // just the one above the limit.
        if (events.Count is > MICRO_ANALYTICS_MAX_EVENTS_IN_QUEUE_BEFORE_DROP and var dropped)
        {
            events.RemoveOldest(dropped);
            Other.MicroAnalyticsEventsDropped.LogEvent(dropped);
        }

        if (events.Count == 0) return;

        var now = dateProvider.UtcNow;
        var isDue = isFlushPending
            || events.Count > MICRO_ANALYTICS_SEND_EVENTS_THRESHOLD
            || (now - lastTimeEventsSent).TotalSeconds >= MICRO_ANALYTICS_SEND_TIME_SPAN;
        // A requested flush also waits until more than 30 seconds have passed since a failure, and
        // stays pending meanwhile.
        if (isDue && (now - lastUploadFailedTime).TotalSeconds > RETRY_TIME_SPAN_AFTER_UPLOAD_FAILED) UploadEvents(willSendInBg: false);
    }

    /// <summary>
    /// Sends at most one pack per call. Of 17 queued events 15 go now, and the other 2 wait until
    /// more than 5 are queued or 60 seconds pass, since the flush request is cleared with the first
    /// pack.
    /// </summary>
    private void UploadEvents(bool willSendInBg)
    {
        if (userID is null || events.Count == 0) return;

        var oldest = events.GetOldest(MICRO_ANALYTICS_MAX_EVENTS_IN_PACK);
        lastTimeEventsSent = dateProvider.UtcNow;
        isFlushPending = false;
        try
        {
            uploader.CachePackForUpload(MakePack(oldest, willSendInBg).ToString(), !willSendInBg);
        }
        catch (NativeCallException failure)
        {
            // As on a full disk. The events stay.
            lastUploadFailedTime = dateProvider.UtcNow;
            OVL.Warning($"MicroAnalytics. OnEventsFailedToUpload. {failure.Message}");
            return;
        }

        // Comes only after the hand-over, so an exception above leaves the events queued for a
        // later pack.
        events.RemoveOldest(oldest.Count);
        OVL.Debug($"MicroAnalytics. OnEventsSuccessfulyUploaded. Count: {oldest.Count}");
    }

    private JsonObject MakePack(JsonArray packedEvents, bool willSendInBg)
    {
        var eventPack = new JsonObject { ["operatingSystem"] = "Android", ["deviceID"] = new DeviceMethods().GetDeviceID(), ["events"] = packedEvents };
        if (userProperties.Count > 0)
        {
            var properties = eventPack["userProperties"] = new JsonObject();
            // Values go out as text, and null becomes an empty string.
            foreach (var (name, value) in userProperties) properties[name] = $"{value}";
        }

        return new JsonObject
        {
            ["userId"] = userID,
            ["gameId"] = Device.ApplicationId,
            ["appVersion"] = Device.ApplicationVersion,
            ["buildId"] = buildInfo.GetBuildId(),
            ["sessionId"] = sessionID,
            ["access_token"] = config.MicroAnalyticsAuthorizationToken.ToLowerInvariant(),
            ["eventPackId"] = Guid.NewGuid().ToString(),
            ["sentTime"] = dateProvider.Now.ToString(EventParametersGenerator.TimeFormat, CultureInfo.InvariantCulture),
            ["eventPack"] = eventPack,
            ["SentInBG"] = willSendInBg.ToString(),
            ["analyticsImplementation"] = "Single_New",
        };
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
        {
            uploader.OnApplicationMaximized();
            uploader.ClearAlarm();
            return;
        }

        // The pack is handed over before the uploader hears of the background. Neither the due
        // check nor the pause after a failure applies here.
        UploadEvents(willSendInBg: true);
        uploader.OnApplicationGoBackgroundFocus();
    }

    private void RefreshNativeUserID()
    {
        // Cloud data can change while the id stays the same, so the uploader is told only of a
        // different id, which the assignment inside the call remembers.
        if (userIdProvider.GetUserId() != lastSetUserID) uploader.SetUserID(lastSetUserID = userIdProvider.GetUserId());
    }

    /// <summary>
    /// StoredEvents is given this callback while the constructor is still running and events is not
    /// yet assigned; the analytics event is therefore logged ten frames later, not inside the
    /// callback.
    /// </summary>
    private void ReportUnreadable(Exception failure, string piece)
    {
        OVL.Error("MicroAnalytics. GetEvents. Event data is corrupted. Removing and skipping!");
        OVL.Fatal(failure);
        Async.RunAfterFrame(() => Errors.MicroAnalytics.GetEventsSerialization.LogEvent(failure, piece), frames: 10);
    }
}

[AutoRegister]
public sealed class MicroAnalyticsService : OrvaneService<MicroAnalytics>
{
    public override Type[] Interfaces { get; } = [typeof(IMicroAnalytics)];

    /// <summary>
    /// The editor proxy also serves Android 4.x devices; otherwise the Android one is used.
    /// </summary>
    protected override void OnStart() =>
        Service = new MicroAnalytics(Device.IsEditor || PlatformRecognition.IsAndroid4x ? new MicroProxyEditor() : new MicroProxyAndroid());
}
