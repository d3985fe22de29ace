using System.Diagnostics;
using Orvane.Content;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Times how long the server of the pictures takes to answer: at the start, every 90 seconds and when the player comes back.</summary>
/// <remarks>Pictures are not downloaded while there is no answer: it is soon asked for again.</remarks>
public class InternetCheckerAndReporter : OrvaneSceneObject, IInternetChecker
{
    private const string HasConnection = "Has_Connection";
    private const string ConnectionQuality = "Connection_Quality";
    private const float NO_PING = -1;
    private const float RequestTimeout = 2;
    private static readonly TimeSpan CheckEvery = TimeSpan.FromSeconds(90);
    private static readonly TimeSpan CheckEveryWithoutConnection = TimeSpan.FromSeconds(5);

    [Inject] private readonly IApplicationEvents _applicationEvents = null!;
    [Inject] private readonly ContentBucketUrlsConfig _bucketUrls;
    private readonly Stopwatch _stopwatch = new();
    private WebRequest? _pingRequest;

    public OrvaneEventSource<bool, InternetQuality> OnConnectionChecked { get; set; } = new();

    /// <summary>The last result that was reported.</summary>
    public InternetPingResult? LastPingResult { get; private set; }

    public InternetQuality LastInternetQuality => LastPingResult?.InternetQuality ?? InternetQuality.Unknown;

    /// <summary>Ends with the first check.</summary>
    public new Task Initialize()
    {
        _stopwatch.Restart();
        var checkedOnce = new AsyncTrigger();
        TryCheckConnectionAndReport(_ => checkedOnce.Invoke(), force: true);
        _applicationEvents.OnApplicationFocused += CreateHandler(() => TryCheckConnectionAndReport());
        return Async.WaitFor(checkedOnce);
    }

    public async void TryCheckConnectionAndReport(Action<InternetPingResult>? onFinished = null, bool force = false)
    {
        var result = await CheckInternetConnection();
        if (this == null) return;

        if (force || result.InternetQuality != LastInternetQuality) Report(result);
        onFinished?.Invoke(result);
    }

    protected override void OnUpdate()
    {
        if (_stopwatch.Elapsed < (LastInternetQuality == InternetQuality.NoConnection ? CheckEveryWithoutConnection : CheckEvery)) return;

        TryCheckConnectionAndReport();
        _stopwatch.Restart();
    }

    protected override void OnDispose()
    {
        _pingRequest?.Abort();
        base.OnDispose();
    }

    private async Task<InternetPingResult> CheckInternetConnection()
    {
        if (Device.Network == NetworkReach.None) return GetNoConnectionPingResult();

        var watch = Stopwatch.StartNew();
        var request = _pingRequest = CreateRequestHelper();
        try
        {
            var response = await request.Send();
            return response.IsSuccess
                ? new InternetPingResult(Device.Network, true, (float)watch.Elapsed.TotalMilliseconds)
                : GetNoConnectionPingResult();
        }
        catch (OperationCanceledException)
        {
            return GetNoConnectionPingResult();
        }
        finally
        {
            if (_pingRequest == request) _pingRequest = null;
        }
    }

    private WebRequest CreateRequestHelper() => new(new Uri(new Uri(_bucketUrls.MasterUrl), "/").ToString(), "HEAD") { Timeout = RequestTimeout };

    private static InternetPingResult GetNoConnectionPingResult() => new(Device.Network, false, NO_PING);

    private void Report(InternetPingResult result)
    {
        InternetStatus.PingResult.LogEvent(result);
        LastPingResult = result;
        OnConnectionChecked.Invoke(result.HasConnection, result.InternetQuality);
        Library.OVL.SetLogCustomKey(HasConnection, result.HasConnection.ToString());
        Library.OVL.SetLogCustomKey(ConnectionQuality, result.InternetQuality.ToString());
    }
}
