/*
 * Stands in for an ads service on the desktop: it handles start and consent, and lends its
 * settings, load results and event delivery to the two full-screen formats and the banners. SetKey
 * comes before Initialize, which reads the settings and asks for consent where that is needed
 * before it starts. The formats call Fetch for the outcome of a load and Tell to report. Tell,
 * like the start and a completed change of consent, goes through Answer, which logs the event and
 * calls back in the manner that the settings demand.
 */
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Platform.Ads;

/// <summary>The ads component of a desktop, which has no advertiser: its ads are short films of our own, and invitations to the sister games.</summary>
public sealed class LocalMediationSdk : IMediationSdk
{
    private const string Network = "orvane_films";
    private const int NoFill = 204;
    private const int RememberedEvents = 24;

    private readonly Queue<string> lastEvents = [];
    private string key = "";
    private int filmsShown = Chance.Shared.Range(0, 100);

    public LocalMediationSdk()
    {
        Interstitial = new FullScreenAds(this, isRewarded: false);
        Rewarded = new FullScreenAds(this, isRewarded: true);
        Banner = new BannerAds(this);
    }

    public event Action<ConsentFlowUserGeography>? Initialized;

    public IFullScreenAds Interstitial { get; }
    public IFullScreenAds Rewarded { get; }
    public IBannerAds Banner { get; }
    public AdsSdkSettings Settings { get; } = new();
    public bool IsInitialized { get; private set; }
    public bool IsConsentFormOpen { get; private set; }
    public string UserId { get; private set; } = "";
    public bool HasUserConsent { get; private set; }

    /// <summary>
    /// Shared by both full-screen formats, so that one film plays at a time.
    /// </summary>
    internal bool IsShowing { get; set; }

    /// <summary>Calls before the start fail quietly.</summary>
    internal bool Listens => IsInitialized && Settings.Answers != AnswerHabit.Never;

    public void SetKey(string sdkKey) => key = sdkKey;

    public void SetUserId(string userId) => UserId = userId;

    public void SetUserConsent(bool hasConsent) => HasUserConsent = hasConsent;

    public void Initialize(AdsSdkConfig config)
    {
        // Read before the action below is handed over, since its choices depend on these values.
        Settings.Read(config.Settings);
        MainThread.Run(() =>
        {
            // Without an answer there is no form and no Initialized event, and Listens stays
            // false.
            if (Settings.Answers == AnswerHabit.Never) return;

            // Consent is asked for under the Gdpr geography when no choice is stored. In the other
            // cases the start follows at once.
            if (Settings.Geography != ConsentFlowUserGeography.Gdpr || StoredConsent.Exists) Start();
            else if (Settings.AutomaticConsent is { } agrees) Take(new ConsentChoice(agrees, agrees, agrees), Start);
            else OpenConsentForm(null, Start);
        });
    }

    public void ShowConsentForm(Action<ConsentFlowError?> onCompleted)
    {
        // The form needs no ads: whoever looks for it before the first one finds it, too.
        ConsentFlowError? error = Settings.Answers == AnswerHabit.Never ? new(ConsentFlowErrorCode.NotInitialized, "The SDK does not answer")
            : IsConsentFormOpen ? new(ConsentFlowErrorCode.AlreadyOpen, "The form is open already")
            : Settings.ConsentErrorCode is { } code ? new(ConsentFlowErrorCode.Unspecified, "The form failed", code, "Set to fail")
            : null;
        // The stored choice fills the toggles and lets the player leave the form. Success is
        // reported after the form has closed; an error goes straight to the caller, without the
        // log or the answer habits.
        if (error is null) OpenConsentForm(StoredConsent.Current, () => Answer("Consent changed", () => onCompleted(null)));
        else onCompleted(error);
    }

    public void ShowDebugger() => PlatformViews.Open<DebuggerView>("Prefabs/Ads/Debugger").Show(
        $"Started: {IsInitialized}, {Settings.Geography}, consent: {HasUserConsent}, fill rate: {Settings.FillRate}", lastEvents.Reverse());

    /// <summary>
    /// One count for both formats, so they take turns through the same films. It grows without
    /// limit here, and FilmView wraps it to its list.
    /// </summary>
    internal int NextFilm() => filmsShown++;

    /// <summary>Ends after the time of a load, with its error if it has one.</summary>
    internal async Task<int?> Fetch()
    {
        await Waits.UnscaledSeconds(Settings.LoadSeconds);
        // Null means that an ad was found. A set error code wins over the fill rate; without one,
        // a rate of 0.7 lets about seven loads in ten succeed and gives the rest NoFill.
        return Settings.LoadErrorCode ?? (BoolMethods.RandomBool((float)Settings.FillRate) ? null : NoFill);
    }

    internal void Tell(Action<SdkAdEvent>? listeners, SdkAdEventKind kind, string adUnitId, int? error = null)
    {
        // An event with an error carries its code and a text; one without carries revenue and
        // network, whatever its kind.
        var happened = error is { } code
            ? new SdkAdEvent(kind, adUnitId, ErrorCode: code, Error: $"{kind} with code {code}")
            : new SdkAdEvent(kind, adUnitId, Settings.Revenue, Network);
        Answer($"{adUnitId}: {kind} {error}", () => listeners?.Invoke(happened));
    }

    private void Start()
    {
        // Listens builds on this, so loads and shows are ignored until a start with a key.
        IsInitialized = key.Length > 0;
        Answer("Started", () => Initialized?.Invoke(Settings.Geography));
    }

    private void OpenConsentForm(ConsentChoice? change, Action then)
    {
        IsConsentFormOpen = true;
        // The form calls Take when it is answered, and Take then runs the caller's next step.
        PlatformViews.Open<ConsentFormView>("Prefabs/Ads/ConsentForm").Ask(choice => Take(choice, then), change);
    }

    private void Take(ConsentChoice choice, Action then)
    {
        // The choice is stored and the state updated before the next step, because that step may
        // call listeners who read them. HasUserConsent follows the Remember purpose alone.
        StoredConsent.Keep(choice);
        (IsConsentFormOpen, HasUserConsent) = (false, choice.Remember);
        then();
    }

    private void Answer(string what, Action answer)
    {
        lastEvents.Enqueue($"{GameTime.UtcNow.ToLocalTime():HH:mm:ss}  {what}");
        // The 25th entry pushes out the oldest, so the debugger shows 24 at most.
        if (lastEvents.Count > RememberedEvents) lastEvents.Dequeue();

        if (Settings.Answers == AnswerHabit.FromAnotherThread)
        {
            var thread = new Thread(answer.Invoke);
            thread.Start();
            // The caller waits for the listeners, so events keep their order even from another
            // thread.
            thread.Join();
            return;
        }

        answer();
        // Listeners hear the same event again, while the log has it once.
        if (Settings.Answers == AnswerHabit.Twice) answer();
    }
}
