namespace Orvane.Framework;

/// <summary>Turns what the ad units report into status events, and passes it on.</summary>
public sealed class AdsAnalytics(IAdsStatusEventSender sender) : IAdsEventsHandler
{
    private const string NoPlacement = "--placement_null--";

    public OrvaneEventSource<string, AdType, AdPlacement> OnAdClickedEvent { get; set; } = new();
    public OrvaneEventSource<string, AdType, AdPlacement> OnAdDownloadedEvent { get; set; } = new();
    public OrvaneEventSource<string, AdType, AdPlacement, bool> OnAdWatchedEvent { get; set; } = new();
    public OrvaneEventSource<string, AdType, AdPlacement, AdNotReadyReason, string> OnAdDownloadErrorEvent { get; set; } = new();

    public void OnAdClicked(string requestID, AdType adType, AdPlacement placement)
    {
        TryReportCorruptedParameters(requestID, placement, "Clicked");
        Send(sender.OnClicked, requestID, adType, placement);
        OnAdClickedEvent.Invoke(requestID, adType, placement);
    }

    public void OnAdDownloaded(string requestID, AdType adType, AdPlacement placement)
    {
        TryReportCorruptedParameters(requestID, placement, "Fetched");
        Send(sender.OnFetched, requestID, adType, placement);
        OnAdDownloadedEvent.Invoke(requestID, adType, placement);
    }

    public void OnAdWatched(string requestID, AdType adType, AdPlacement placement, bool wasFullyWatched)
    {
        TryReportCorruptedParameters(requestID, placement, "AdWatched");
        Send((id, type, context, count, unit) => sender.OnWatched(id, type, context, count, unit, wasFullyWatched), requestID, adType, placement);
        OnAdWatchedEvent.Invoke(requestID, adType, placement, wasFullyWatched);
    }

    public void OnAdDownloadError(string requestID, AdType adType, AdPlacement placement, AdNotReadyReason reason, string customErrorMessage)
    {
        if (reason == AdNotReadyReason.NoFill)
        {
            TryReportCorruptedParameters(requestID, placement, "NoFill");
            Send(sender.OnNoFill, requestID, adType, placement);
        }
        else if (reason == AdNotReadyReason.UnsupportedError && !string.IsNullOrEmpty(customErrorMessage))
        {
            Send(
                (id, type, context, count, unit) => sender.OnCustomFetchFailure(id, type, context, count, unit, customErrorMessage),
                requestID, adType, placement);
        }

        OnAdDownloadErrorEvent.Invoke(requestID, adType, placement, reason, customErrorMessage);
    }

    private static void Send(Action<string, AdType, string, int, string> send, string? requestID, AdType adType, AdPlacement? placement) => send(
        requestID.GetReadableString(),
        adType,
        placement?.SessionContext.ToString() ?? NoPlacement,
        AdsSessionManager.GetAdsWatchedInSession(adType),
        placement is null ? NoPlacement : placement.AdUnitID.GetReadableString());

    private void TryReportCorruptedParameters(string? requestID, AdPlacement? placement, string source)
    {
        if (string.IsNullOrEmpty(requestID)) sender.OnUnexpectedError(source, new Exception("On ad watched - request ID was null"));
        if (placement is null) sender.OnUnexpectedError(source, new Exception("On ad watched - placement was null"));
        else if (placement.AdUnitID == "") sender.OnUnexpectedError(source, new Exception("On ad watched - placement was empty"));
    }
}
