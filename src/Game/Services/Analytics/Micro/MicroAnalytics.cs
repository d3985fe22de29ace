/*
 * Keeps events in a stored queue and passes them on in packs. LogEvent adds to the queue, and
 * UploadIfDue looks each frame whether the count, the time or a flush calls for a pack.
 * UploadEvents then packs the oldest events and gives them to EventUploader, which calls back
 * within the same call: success removes them by GUID, failure leaves them and starts a pause. No
 * pack is made before SetUserID has been called. MicroAnalyticsService creates the queue and
 * publishes it.
 */
using Orvane.Engine;

namespace Orvane.Services;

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

/// <summary>The queue, as its uploader sees it.</summary>
public interface IMicroAnalyticsInEventUploader
{
    void OnEventsSuccessfullyUploaded(IReadOnlyList<string> eventsGuids);
    void OnEventsFailedToUpload(IReadOnlyList<string> eventsGuids);

    /// <summary>Makes a pack at once, which waits until the player is back.</summary>
    void ScheduleEventsForBGSending();
}

/// <summary>The queue of our own analytics backend: keeps each event on the disk until a pack with it has been handed to the uploader.</summary>
public sealed class MicroAnalytics : OrvaneObject, IMicroAnalytics, IMicroAnalyticsInEventUploader
{
    /// <summary>
    /// A pack takes this many at most, so a backlog of 40 leaves as 15, 15 and 10.
    /// </summary>
    private const int MICRO_ANALYTICS_MAX_EVENTS_IN_PACK = 15;
    private const int MICRO_ANALYTICS_MAX_EVENTS_IN_QUEUE_BEFORE_DROP = 500;
    /// <summary>
    /// The count must exceed this: the sixth event makes a pack due, while five wait for the time
    /// span.
    /// </summary>
    private const int MICRO_ANALYTICS_SEND_EVENTS_THRESHOLD = 5;
    private const int MICRO_ANALYTICS_SEND_TIME_SPAN = 60;
    private const int RETRY_TIME_SPAN_AFTER_UPLOAD_FAILED = 30;

    [Inject] private readonly AnalyticsConfig _config;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly IApplicationBuildInfo _buildInfo = null!;
    [AutoDispose] private readonly EventUploader _eventUploader;
    private readonly StoredEvents _events;
    private readonly PackSender _sender;
    private readonly Dictionary<string, object?> _userProperties = [];
    private string? _userID;
    private DateTime _lastTimeEventsSent;
    /// <summary>
    /// Starts far in the past, so that the first upload need not wait out the pause that follows a
    /// failure.
    /// </summary>
    private DateTime _lastUploadFailedTime = DateTimeMethods.OldDate;
    private bool _isFlushPending;

    public MicroAnalytics(IMicroNative microAdapter)
    {
        // The uploader gets this object before the queue exists, so its constructor may keep the
        // reference but must not call back.
        _eventUploader = new EventUploader(this, microAdapter);
        // Made once, so all packs of this object share the session GUID created here.
        _sender = new PackSender(
            Device.ApplicationId, Device.ApplicationVersion, _buildInfo.GetBuildId(), Guid.NewGuid().ToString(), _config.MicroAnalyticsAuthorizationToken);
        // The first time span counts from here; a default date would make the very first event due
        // at once.
        _lastTimeEventsSent = _dateProvider.UtcNow;
        _events = new StoredEvents(ReportUnreadable);
        Async.Run(() => Async.EachFrame(UploadIfDue));
    }

    public void SetUserID(string userId) => _userID = userId;

    /// <summary>
    /// The last value for a name wins and goes with each later pack, also for events logged before
    /// it was set.
    /// </summary>
    public void SetUserProperty(string name, object? value) => _userProperties[name] = value;

    public void LogEvent(IReadOnlyDictionary<string, object> parameters) => _events.Add(Event.From(parameters));

    /// <summary>
    /// Only sets a flag, which the next suitable frame acts on, and does nothing on an empty queue.
    /// One request covers one pack: of 18 events 15 leave, and three wait for the usual rules.
    /// </summary>
    public void FlushEvents() => _isFlushPending |= _events.Count > 0;

    public void BeforeQuit() => _eventUploader.BeforeQuit();

    public void CopyNativePrefsToNewFile() => MicroProxyAndroid.CallOnce("com.orvanedale.microsupport.MicroNativeUpdater", "copyPrefsToNewFile");

    public void CleanAllNativeDeprecatedPrefs() =>
        MicroProxyAndroid.CallOnce("com.orvanedale.microsupport.DeprecatedPrefsCleaner", "cleanAllDeprecatedPrefs");

    public void OnEventsSuccessfullyUploaded(IReadOnlyList<string> eventsGuids)
    {
        _events.Remove(eventsGuids);
        OVL.Debug($"MicroAnalytics. OnEventsSuccessfulyUploaded. Count: {eventsGuids.Count}");
    }

    public void OnEventsFailedToUpload(IReadOnlyList<string> eventsGuids)
    {
        // The events are still in the queue, so noting the time is enough: UploadIfDue holds back
        // until more than 30 seconds have passed.
        _lastUploadFailedTime = _dateProvider.UtcNow;
        OVL.Debug("MicroAnalytics. OnEventsFailedToUpload");
    }

    /// <summary>
    /// Skips the checks of UploadIfDue, including the pause after a failure, because the game may
    /// not get another frame. It makes one pack; what does not fit stays in the queue.
    /// </summary>
    public void ScheduleEventsForBGSending() => UploadEvents(willSendInBg: true);

    private void UploadIfDue()
    {
        if (_events.Count is > MICRO_ANALYTICS_MAX_EVENTS_IN_QUEUE_BEFORE_DROP and var dropped)
        {
            // Cleared before the loss is logged, so that the report itself is not wiped with the
            // rest; the pattern above has already kept the count.
            _events.Clear();
            Other.MicroAnalyticsEventsDropped.LogEvent(dropped);
        }

        if (_events.Count == 0 || !_eventUploader.IsReady) return;

        var now = _dateProvider.UtcNow;
        // Any one reason is enough: three events after 20 seconds wait, after 60 they go. The
        // pause after a failure outranks all of them, even a flush.
        var isDue = _isFlushPending
            || _events.Count > MICRO_ANALYTICS_SEND_EVENTS_THRESHOLD
            || (now - _lastTimeEventsSent).TotalSeconds >= MICRO_ANALYTICS_SEND_TIME_SPAN;
        if (isDue && (now - _lastUploadFailedTime).TotalSeconds > RETRY_TIME_SPAN_AFTER_UPLOAD_FAILED) UploadEvents(willSendInBg: false);
    }

    private void UploadEvents(bool willSendInBg)
    {
        // Leaves before the flag is touched, so a flush asked for before the user's ID is known is
        // carried out later.
        if (_userID is null || _events.Count == 0) return;

        var oldest = _events.GetOldest(MICRO_ANALYTICS_MAX_EVENTS_IN_PACK);
        // Time and flag are reset before the hand-over, so a failed pack uses them up too.
        _lastTimeEventsSent = _dateProvider.UtcNow;
        _isFlushPending = false;
        _eventUploader.Upload(
            new EventsPack(_userID, _sender, willSendInBg, _dateProvider.Now, oldest, _userProperties, AnalyticsImplementation.Single_New), willSendInBg);
    }

    private void ReportUnreadable(Exception failure, string piece)
    {
        OVL.Error("MicroAnalytics. GetEvents. Event data is corrupted. Removing and skipping!");
        OVL.Fatal(failure);
        // The report waits ten frames, so that it is not logged from within the read that failed.
        // A second failure is caught and logged together with the first, so neither is lost.
        Async.RunAfterFrame(() =>
        {
            try
            {
                Errors.MicroAnalytics.GetEventsSerialization.LogEvent(failure, piece);
            }
            catch (Exception second)
            {
                OVL.Fatal(new AggregateException("Logging micro analytics error during events deserialization failed.", failure, second));
            }
        }, frames: 10);
    }
}

[AutoRegister]
public sealed class MicroAnalyticsService : OrvaneService<MicroAnalytics>
{
    /// <summary>
    /// Only the public view is listed here; the uploader gets its own view of the queue through its
    /// constructor.
    /// </summary>
    public override Type[] Interfaces { get; } = [typeof(IMicroAnalytics)];

    protected override void OnStart() => Service = new MicroAnalytics(EventUploader.CreateAdapter());
}
