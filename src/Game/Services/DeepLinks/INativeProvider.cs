using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Where links come from on one platform.</summary>
public interface INativeProvider : IDisposable
{
    OrvaneEventSource<string> OnUniversalLinkArrived { get; set; }
    OrvaneEventSource<string> OnSchemeArrived { get; set; }
    void Initialize(bool enableVerboseLogs);
    string? GetLastUniversalLink();
    string? GetLastScheme();
}

/// <summary>The system does not tell the two forms apart, so each link is offered as both.</summary>
public sealed class AndroidDeepLinksProvider : INativeProvider
{
    private string? lastLink;

    public OrvaneEventSource<string> OnUniversalLinkArrived { get; set; } = new();
    public OrvaneEventSource<string> OnSchemeArrived { get; set; } = new();

    public void Initialize(bool enableVerboseLogs)
    {
        OVL.Info("Listening to links.");
        SystemEvents.LinkArrived += Handle;
        // Also one that was handed over while the application was getting up.
        if (SystemEvents.LastLink is { Length: > 0 } link) Handle(link);
    }

    public string? GetLastUniversalLink() => lastLink;

    public string? GetLastScheme() => lastLink;

    public void Dispose() => SystemEvents.LinkArrived -= Handle;

    private void Handle(string link)
    {
        lastLink = link;
        OVL.Info((object)("Universal link arrived: " + Links.ForLog(link)));
        OnUniversalLinkArrived.Invoke(link);
        OnSchemeArrived.Invoke(link);
    }
}

/// <summary>Reports only what a developer makes it report.</summary>
public sealed class DummyNativeProvider : INativeProvider
{
    public OrvaneEventSource<string> OnUniversalLinkArrived { get; set; } = new();
    public OrvaneEventSource<string> OnSchemeArrived { get; set; } = new();

    public void Initialize(bool enableVerboseLogs) => OVL.Debug("No links arrive on this platform.");

    public string? GetLastUniversalLink() => null;

    public string? GetLastScheme() => null;

    public void RaiseUniversalLink(string link)
    {
        OVL.Debug("Link: " + Links.ForLog(link));
        OnUniversalLinkArrived.Invoke(link);
    }

    public void RaiseScheme(string scheme)
    {
        OVL.Debug("Scheme: " + Links.ForLog(scheme));
        OnSchemeArrived.Invoke(scheme);
    }

    public void Dispose() { }
}
