namespace Orvane.Services;

/// <summary>On a device without a store's referrer, the first link to a page stands for the campaign.</summary>
public sealed class DeepLinkAttributionInfoProvider : OrvaneObject
{
    private const string PagePrefix = "page/";

    [Inject] private readonly IDeepLinksReporter deepLinksReporter = null!;
    private readonly PrefsValue<string> attributionFromDeepLink = new("AttributionFromDeepLink_PageName", "");

    /// <summary>Waits for such a link, unless one has come in an earlier run.</summary>
    public async Task<string> GetAttributionPageName()
    {
        if (attributionFromDeepLink.HasData) return attributionFromDeepLink.Value;

        var link = deepLinksReporter.LastLink;
        while (PageOf(link).IsNullOrEmpty()) link = await Async.WaitFor(deepLinksReporter.OnCorrectLinkArrived);

        OVL.Info($"DeepLinkAttributionReporter: detected page deeplink -> '{PageOf(link)}' (message='{link!.Message}', prefix='{link.Prefix}')");
        return attributionFromDeepLink.Value = PageOf(link);
    }

    private static string PageOf(ILink? link) =>
        link?.Message is { } message
        && message.StartsWith(PagePrefix, StringComparison.OrdinalIgnoreCase)
        && !message.AsSpan(PagePrefix.Length).IsWhiteSpace()
            ? message[PagePrefix.Length..]
            : "";
}
