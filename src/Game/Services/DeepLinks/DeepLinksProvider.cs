/*
 * Hides the platform behind one source of links: the constructor picks an adapter, initialises it
 * and forwards its two events, while the getters ask it directly.
 */
namespace Orvane.Services;

/// <summary>The links that the system hands over, unchecked. The one that started the application is only in the getters.</summary>
public interface IDeepLinksProvider
{
    OrvaneEventSource<string> OnUniversalLinkArrived { get; set; }
    OrvaneEventSource<string> OnSchemeArrived { get; set; }
    string? GetLastUniversalLink();
    string? GetLastScheme();
}

/// <inheritdoc cref="IDeepLinksProvider"/>
[AutoRegister(AutoStart.Enable)]
public sealed class DeepLinksProvider : OrvaneObject, IDeepLinksProvider
{
    [Inject] private readonly DeepLinksConfig config;

    public DeepLinksProvider()
    {
        // The switch outranks the platform: with links disabled even a phone gets the dummy, whose
        // getters return null.
        Adapter = config switch
        {
            { IsDeepLinksEnabled: true, IsAppleDevice: true } => new IOSNativeProvider(),
            { IsDeepLinksEnabled: true, IsAndroidDevice: true } => new AndroidDeepLinksProvider(),
            _ => new DummyNativeProvider(),
        };
        if (!config.IsDeepLinksEnabled) return;

        // Comes before the events are connected, so a link that the Android adapter handles during
        // `Initialize` raises no event here and has to be read through the getters.
        Adapter.Initialize(enableVerboseLogs: true);
        Adapter.OnUniversalLinkArrived += CreateHandler(OnUniversalLinkArrived);
        Adapter.OnSchemeArrived += CreateHandler(OnSchemeArrived);
    }

    public OrvaneEventSource<string> OnUniversalLinkArrived { get; set; } = new();
    public OrvaneEventSource<string> OnSchemeArrived { get; set; } = new();
    [AutoDispose] private INativeProvider Adapter { get; }

    public string? GetLastUniversalLink() => Adapter.GetLastUniversalLink();

    public string? GetLastScheme() => Adapter.GetLastScheme();
}
