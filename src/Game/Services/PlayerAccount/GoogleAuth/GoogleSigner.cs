namespace Orvane.Services;

/// <summary>One sign-in: out to the browser, back with a code in a link, and the code for an id. A player may change their mind on the way: that is no error.</summary>
[LogModule("GOOGLE_AUTH")]
public class GoogleSigner : OrvaneObject
{
    private const string ErrorKey = "error";
    private const string Cancelled = "access_denied";
    private const string NoCode = "Google login failed: no code found in URI data: ";

    [Inject] private readonly GoogleAuthConfig _config;
    [Inject] private readonly IClock _clock = null!;
    [Inject] private readonly IApplicationPauseInfo _applicationPauseInfo = null!;
    [Inject] private readonly ILastUriDataProvider _lastUriDataProvider = null!;
    [AutoDispose] private readonly UriOpener _uriOpener = new();
    [AutoDispose] private readonly GoogleIdProvider _googleIdProvider = new();
    [AutoDispose] private readonly CodeFromUrlParser _codeFromUrlParser = new();

    public bool WasCancelled { get; private set; }

    public async Task<Optional<string>> GoogleSignIn()
    {
        var startTime = _clock.UtcTime;
        var returned = new AsyncTrigger();
        _applicationPauseInfo.OnApplicationUnpauseEvent += CreateHandler(returned.Invoke);
        var state = _uriOpener.Open();
        await Async.WaitFor(returned);
        OVL.Info("User returned to app from Google login");
        if (startTime + _config.TimeToLoginInBrowser < _clock.UtcTime) return Fail("Google login timeout");

        if (!GetLastUriData().TryGetValue(out var link)) return Fail("Google login failed: no URI data found");

        // A link with another state is no answer to this attempt, and may hold anybody's code: none of it is logged.
        var isOurs = CodeFromUrlParser.Find(link, UriOpener.StateKey) == state;
        WasCancelled = isOurs && CodeFromUrlParser.Find(link, ErrorKey) == Cancelled;
        if (!_codeFromUrlParser.GetCodeFromUri(link).TryGetValue(out var code) || !isOurs) return Fail(isOurs ? NoCode + link : NoCode);

        var id = await Async.WaitFor(_googleIdProvider.GetGoogleId(code));
        if (id.HasValue) OVL.Info("Google login with success");
        else OVL.Error("Google login failed, no Google ID found for provided code");
        return id;
    }

    private Optional<string> GetLastUriData()
    {
        var link = _lastUriDataProvider.GetLastUriData();
        if (!link.HasValue) OVL.Info("Failed to get last URI data");
        return link;
    }

    private Optional<string> Fail(string reason)
    {
        OVL.Info(reason);
        return new Optional<string>();
    }
}
