/*
 * Keeps a clock that begins with the device's time, is set by the server and moves on with the
 * frames. Initialize starts it; a request leads through Ask either to Accept or to a planned
 * retry, and then to Announce. Later requests come from Advance at the end of the local day, from
 * RefreshOnAnotherDay when the application gets the focus, and from RefreshUnlessValid after a
 * failure. CurrentDateTime also runs on while IsValid is false, so a reader who needs the server's
 * time has to check IsValid.
 */
using System.Globalization;
using System.Text;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.UI;

namespace Orvane.Services;

/// <inheritdoc cref="IValidDateTimeProvider"/>
public class ValidDateTime : OrvaneObject, IValidDateTimeProvider
{
    private const string VALID_DATE_TIME_SERVICE_PREFS_KEY = "VALID_DATE_TIME_SERVICE_PREFS_KEY";
    private const float RequestTimeout = 3;

    [Inject] private readonly IApplicationEvents _applicationEvents = null!;
    [Inject] private readonly ValidDateTimeConfig _config;
    private readonly AsyncTrigger _initialized = new();
    private readonly CancellationTokenSource _ending = new();
    private IDateProvider _dateProvider = null!;
    private IOffset _offset = null!;
    private int _failedCount;
    /// <summary>
    /// By how much the device was ahead when a time was last accepted, negative if it was behind.
    /// With a lead of 5 minutes, a device at 12:40 and CurrentDateTime at 12:05 are 35 apart, so 30
    /// minutes passed without frames and RefreshOnAnotherDay asks again.
    /// </summary>
    private TimeSpan leadOfDevice;
    /// <summary>
    /// MaxValue means that no end of a day is awaited. Advance sets it back to that before it asks,
    /// so that it asks once and not in each frame until the answer is there.
    /// </summary>
    private DateTime endOfValidDay = DateTime.MaxValue;

    public OrvaneEventSource OnRefreshed { get; set; } = new();

    public bool IsValid { get; private set; }

    public DateTime CurrentDateTime { get; private set; }

    public DateTime CurrentLocalDateTime => CurrentDateTime.ToLocalTime();

    public bool IsLastValidDateValid { get; private set; }

    public DateTime LastValidUtcDateTime { get; private set; }

    public DateTime LastValidLocalDateTime
    {
        get
        {
            var gracePeriodEnd = new DailiesReleaseDateGracePeriodEndDatePersistence().Get();
            return CurrentLocalDateTime > gracePeriodEnd ? LastValidUtcDateTime.ToLocalTime() : gracePeriodEnd;
        }
    }

    /// <summary>
    /// Built on LastValidLocalDateTime, so it does not run with the frames, and it gives the end of
    /// the grace period while that lies ahead.
    /// </summary>
    public double GetCurrentDateInMillis() => (LastValidLocalDateTime - DateTimeMethods.OldDate).TotalMilliseconds;

    /// <summary>Over with the first answer, whatever it is.</summary>
    public async Task Initialize()
    {
        await Orl.GetAsync<IConfigurationProvider>();
        _dateProvider = GetDependency<IDateProvider>();
        _offset = GetDependency<IOffset>();

        // Stands in until the first answer, and must be set before Advance begins to add to it.
        CurrentDateTime = _dateProvider.UtcNow;
        _applicationEvents.OnUpdated += CreateHandler(Advance);
        LastValidUtcDateTime = DateTimeMethods.GetDateWithOldDateAsDefault(VALID_DATE_TIME_SERVICE_PREFS_KEY);
        IsLastValidDateValid = Preferences.Has(VALID_DATE_TIME_SERVICE_PREFS_KEY);

        Refresh();
        await Async.WaitFor(_initialized);
        // Joined only now, because IsValid is false until an answer is accepted, and gaining the
        // focus would send a second request beside the first.
        _applicationEvents.OnApplicationFocused += CreateHandler(RefreshOnAnotherDay);
    }

    protected override void OnDispose()
    {
        _ending.Cancel();
        base.OnDispose();
    }

    private void Advance()
    {
        CurrentDateTime = CurrentDateTime.AddSeconds(GameTime.UnscaledDelta);
        if (CurrentDateTime < endOfValidDay) return;

        // The picture of a day stays locked until the server has confirmed that day.
        endOfValidDay = DateTime.MaxValue;
        Refresh();
    }

    private void Refresh()
    {
        OVL.Debug("ValidDateTimeService. Refresh");
        var settings = DBs.BuildSettingsDB;
        if (settings.ValidDateTimeServiceDisabled)
        {
            // With the service disabled the device's time counts as valid. It is not stored in the
            // preferences, as Ask does with an answer of the server.
            Accept(GameTime.UtcNow);
            Announce();
            return;
        }

        _ = Ask(settings.DateTimeServiceType == DateTimeServiceType.Production
            ? _config.DateTimeServiceUrlsMapProduction
            : _config.DateTimeServiceUrlsMapTest);
    }

    private async Task Ask(string address)
    {
        var response = await new WebRequest(address) { Timeout = RequestTimeout }.Send(_ending.Token);
        if (response.IsSuccess && TryRead(response.Text, out var serverTime))
        {
            Accept(serverTime + _offset.Offset);
            // Accept has just set CurrentDateTime, so this stores the accepted time, which
            // Initialize reads back in the next run as the last valid one.
            Preferences.SetText(VALID_DATE_TIME_SERVICE_PREFS_KEY, CurrentDateTime.IndependentFormat());
            OVL.Debug("ValidDateTimeService. OnResponse. Success");
        }
        else
        {
            // A failure takes away only the validity: CurrentDateTime runs on and the last valid
            // time stays.
            IsValid = false;
            _failedCount++;
            OVL.Debug($"ValidDateTimeService. OnResponse. Failed. failedCount: {_failedCount}");
            Async.RunAfterTime(RefreshUnlessValid, GetPause(_failedCount));
        }

        Announce();
    }

    private void Accept(DateTime utcTime)
    {
        CurrentDateTime = LastValidUtcDateTime = utcTime;
        leadOfDevice = _dateProvider.UtcNow - utcTime;
        // The next local midnight, in UTC. Two hours ahead of UTC, 21:30 UTC is 23:30 local time,
        // so the day ends at 22:00 UTC. CurrentLocalDateTime is derived from CurrentDateTime,
        // which therefore has to be set first.
        endOfValidDay = CurrentLocalDateTime.Date.AddDays(1).ToUniversalTime();
        IsLastValidDateValid = true;
        IsValid = true;
        _failedCount = 0;
    }

    private void Announce()
    {
        OVL.Debug($"ValidDateTimeService. OnResponse. LastValidDateTime: {LastValidUtcDateTime}, IsValid: {IsValid}");
        _initialized.Invoke();
        OnRefreshed.Invoke();
    }

    private void RefreshUnlessValid()
    {
        // Another request, sent on a new day or on focus, may have succeeded during the pause.
        if (!IsValid) Refresh();
    }

    private void RefreshOnAnotherDay()
    {
        // The day has to be the same in UTC and in local time, as the two change at different
        // moments. Then validity is kept, and only a jump between device and frames leads to a new
        // request.
        if (IsValid && CurrentDateTime.IsSameDay(LastValidUtcDateTime) && CurrentLocalDateTime.IsSameDay(LastValidLocalDateTime))
        {
            // The frames, by which this clock goes, stand still while the machine sleeps.
            if ((_dateProvider.UtcNow - CurrentDateTime - leadOfDevice).Duration() > TimeSpan.FromMinutes(1)) Refresh();
            return;
        }

        CurrentDateTime = GameTime.UtcNow;
        IsValid = false;
        _failedCount = 0;
        // Comes before the new request, which begins its own row of retries with the shortest
        // pause.
        Async.CancelAll();
        OVL.Debug("ValidDateTimeService. RefreshAfterMinimize");
        Refresh();
    }

    /// <summary>The answer holds the milliseconds since 1970 as digits, scrambled with the key.</summary>
    private bool TryRead(string answer, out DateTime serverTime)
    {
        serverTime = default;
        try
        {
            var scrambled = Encoding.ASCII.GetString(Convert.FromBase64String(JsonNode.Parse(answer)["body"]["offset"].Value));
            var digits = StringMethods.XOR(scrambled, StringMethods.RepeatedString(_config.DecodingKey, scrambled.Length));
            // The digits 86400000 give 2 January 1970, 00:00 UTC. UnixEpoch is of the UTC kind,
            // and so is the result.
            serverTime = DateTime.UnixEpoch.AddMilliseconds(double.Parse(digits, NumberStyles.Float, CultureInfo.InvariantCulture));
            return true;
        }
        // Whatever the server sends, the player goes on with the device's time.
        catch (Exception)
        {
            return false;
        }
    }

    /// <summary>
    /// Failures in a row lead to pauses of 1, 2, 5 and 5, then four times 10, then 60 each time,
    /// until the count is set back to zero.
    /// </summary>
    private static float GetPause(int failedCount) => failedCount switch
    {
        <= 1 => 1,
        2 => 2,
        <= 4 => 5,
        <= 8 => 10,
        _ => 60,
    };
}

[AutoRegister]
public class ValidDateTimeService : OrvaneService<ValidDateTime>
{
    public override Type[] Interfaces { get; } = [typeof(IValidDateTimeProvider)];

    protected override bool PreloadSupported => true;

    protected override async Task OnPreload()
    {
        Service = new ValidDateTime();
        await Service.Initialize();
    }

    /// <summary>
    /// Nothing is left to do at the start: OnPreload has made the service and waited for its first
    /// answer.
    /// </summary>
    protected override void OnStart() { }
}
