/*
 * Turns raw link texts into parsed and checked links. The texts come from the provider, by its
 * events or, for a link that was there first, by its getters; both ways lead through the same two
 * handlers. `TryReport` then parses the text, checks its prefix, logs it, tells the listeners and
 * finally keeps the link in `LastLink`.
 */
namespace Orvane.Services;

/// <inheritdoc cref="IDeepLinksReporter"/>
[AutoRegister]
public sealed class DeepLinksReporter : OrvaneObject, IDeepLinksReporter
{
    [Inject] private readonly DeepLinksConfig config;
    [Inject] private readonly IDeepLinksProvider provider = null!;
    private readonly LinkValidator validator = new();
    private readonly ValidPrefixes universalLinkPrefixes;
    private readonly ValidPrefixes schemePrefixes;

    public DeepLinksReporter()
    {
        universalLinkPrefixes = new ValidPrefixes(config.ValidUniversalLinkPrefixes);
        schemePrefixes = new ValidPrefixes(config.ValidSchemePrefixes);
        provider.OnSchemeArrived += CreateHandler<string>(HandleScheme);
        provider.OnUniversalLinkArrived += CreateHandler<string>(HandleUniversalLink);
        // Nobody can have subscribed to this object yet, so a link accepted here is found only in
        // `LastLink`. The universal link comes second and replaces the scheme when both are
        // accepted.
        if (provider.GetLastScheme() is { } scheme) HandleScheme(scheme);
        if (provider.GetLastUniversalLink() is { } link) HandleUniversalLink(link);
    }

    [LogEvent("Links", "UniversalLink", "Arrived", ["link"])]
    public OrvaneEventSource<string> OnUniversalLinkArrived { get; set; } = new();

    [LogEvent("Links", "Scheme", "Arrived", ["scheme"])]
    public OrvaneEventSource<string> OnSchemeArrived { get; set; } = new();

    public OrvaneEventSource<ILink> OnCorrectLinkArrived { get; set; } = new();
    /// <summary>
    /// Null until a link has been accepted.
    /// </summary>
    public ILink? LastLink { get; private set; }

    private void HandleScheme(string text)
    {
        OVL.Info("App Opened with scheme: " + Links.ForLog(text));
        if (!TryReport(() => new Scheme(text), schemePrefixes, OnSchemeArrived)) OVL.Info("App Tried open with scheme: " + Links.ForLog(text));
    }

    private void HandleUniversalLink(string text)
    {
        OVL.Info("App Opened with Universal Link: " + Links.ForLog(text));
        if (!TryReport(() => new UniversalLink(text), universalLinkPrefixes, OnUniversalLinkArrived))
            OVL.Info("App Tried Open with Universal Link: " + Links.ForLog(text));
    }

    /// <returns>False when the text is no link, or a listener has failed on it.</returns>
    private bool TryReport(Func<ILink> parse, ValidPrefixes prefixes, OrvaneEventSource<string> analyticsEvent)
    {
        try
        {
            // Parsing comes in as a delegate, so that an exception from the link's constructor is
            // caught here too.
            var link = parse();
            // A link with a foreign prefix is dropped silently: true keeps the caller from logging
            // a failed attempt.
            if (!validator.Validate(link, prefixes)) return true;

            analyticsEvent.Invoke(Links.ForLog(link.Full));
            OnCorrectLinkArrived.Invoke(link);
            // During the event this still holds the previous link, and it keeps it when a listener
            // throws. Listeners should therefore use the link they are given.
            LastLink = link;
            return true;
        }
        // Anybody can send a link: whatever it causes must not get any further.
        catch (Exception)
        {
            return false;
        }
    }
}
