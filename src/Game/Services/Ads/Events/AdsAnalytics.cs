/*
 * Receives the reports of the ad units and sends each on in two directions. AdsAnalytics first
 * turns a report into a status event with readable ids, session context and watch count, and gives
 * it to IAdsStatusEventSender. It then raises its own event source with the untouched arguments.
 * Clicks, downloads and no-fills share LogStandardEvent, while watched ads and custom failures
 * carry an extra value and call the sender directly. Missing ids or placements are reported as
 * errors but do not stop the event.
 */
namespace Orvane.Services;

/// <summary>Where ad units report what becomes of their ads. The first argument is always the id of the request.</summary>
public interface IAdsEventsHandler
{
    OrvaneEventSource<string, AdType, AdPlacement> OnAdClickedEvent { get; set; }
    OrvaneEventSource<string, AdType, AdPlacement> OnAdDownloadedEvent { get; set; }
    OrvaneEventSource<string, AdType, AdPlacement, bool> OnAdWatchedEvent { get; set; }
    OrvaneEventSource<string, AdType, AdPlacement, AdNotReadyReason, string> OnAdDownloadErrorEvent { get; set; }

    void OnAdClicked(string requestID, AdType adType, AdPlacement placement);
    void OnAdDownloaded(string requestID, AdType adType, AdPlacement placement);
    void OnAdWatched(string requestID, AdType adType, AdPlacement placement, bool wasFullyWatched);
    void OnAdDownloadError(string requestID, AdType adType, AdPlacement placement, AdNotReadyReason reason, string customErrorMessage);
}

/// <summary>Turns what the ad units report into status events, and passes it on.</summary>
public sealed class AdsAnalytics(IAdsStatusEventSender sender) : IAdsEventsHandler
{
    /// <summary>
    /// Stands in for both the session context and the placement id when an event arrives without a
    /// placement.
    /// </summary>
    private const string NoPlacement = "--placement_null--";

    private readonly IAdsStatusEventSender _adsStatusEventSender = sender;

    public OrvaneEventSource<string, AdType, AdPlacement> OnAdClickedEvent { get; set; } = new();
    public OrvaneEventSource<string, AdType, AdPlacement> OnAdDownloadedEvent { get; set; } = new();
    public OrvaneEventSource<string, AdType, AdPlacement, bool> OnAdWatchedEvent { get; set; } = new();
    public OrvaneEventSource<string, AdType, AdPlacement, AdNotReadyReason, string> OnAdDownloadErrorEvent { get; set; } = new();

    public void OnAdClicked(string requestID, AdType adType, AdPlacement placement)
    {
        // The status event goes out before the listeners are called, so a listener that throws
        // cannot hold it back. The other handlers keep the same order.
        LogStandardEvent(StandardEventType.Clicked, requestID, adType, placement);
        OnAdClickedEvent.Invoke(requestID, adType, placement);
    }

    public void OnAdDownloaded(string requestID, AdType adType, AdPlacement placement)
    {
        LogStandardEvent(StandardEventType.Fetched, requestID, adType, placement);
        OnAdDownloadedEvent.Invoke(requestID, adType, placement);
    }

    public void OnAdWatched(string requestID, AdType adType, AdPlacement placement, bool wasFullyWatched)
    {
        // Does the work of LogStandardEvent by hand, because OnWatched also needs wasFullyWatched.
        TryReportCorruptedParameters(requestID, placement, "AdWatched");
        var (id, context, count, unit) = EventParameters.Of(requestID, placement, adType);
        _adsStatusEventSender.OnWatched(id, adType, context, count, unit, wasFullyWatched);
        OnAdWatchedEvent.Invoke(requestID, adType, placement, wasFullyWatched);
    }

    public void OnAdDownloadError(string requestID, AdType adType, AdPlacement placement, AdNotReadyReason reason, string customErrorMessage)
    {
        // Only two cases become status events: NoFill, and UnsupportedError with a message.
        // TechError, for example, reaches the listeners of OnAdDownloadErrorEvent and nothing else
        // here.
        if (reason == AdNotReadyReason.NoFill)
        {
            LogStandardEvent(StandardEventType.NoFill, requestID, adType, placement);
        }
        else if (reason == AdNotReadyReason.UnsupportedError && !string.IsNullOrEmpty(customErrorMessage))
        {
            // The message is the whole point of this event, so an UnsupportedError without one
            // skips it and only raises OnAdDownloadErrorEvent.
            var (id, context, count, unit) = EventParameters.Of(requestID, placement, adType);
            _adsStatusEventSender.OnCustomFetchFailure(id, adType, context, count, unit, customErrorMessage);
        }
        OnAdDownloadErrorEvent.Invoke(requestID, adType, placement, reason, customErrorMessage);
    }

    private void LogStandardEvent(StandardEventType type, string requestID, AdType adType, AdPlacement placement)
    {
        // The enum name becomes the source of the error report, so renaming a StandardEventType
        // member changes what is reported.
        TryReportCorruptedParameters(requestID, placement, type.ToString());
        var (id, context, count, unit) = EventParameters.Of(requestID, placement, adType);
        // A new StandardEventType needs its own branch here. Without one, only an error is logged
        // and no status event is sent, though the caller still raises its event source.
        if (type == StandardEventType.Fetched) _adsStatusEventSender.OnFetched(id, adType, context, count, unit);
        else if (type == StandardEventType.NoFill) _adsStatusEventSender.OnNoFill(id, adType, context, count, unit);
        else if (type == StandardEventType.Clicked) _adsStatusEventSender.OnClicked(id, adType, context, count, unit);
        else OVL.Error("Not supported event");
    }

    private void TryReportCorruptedParameters(string? requestID, AdPlacement? placement, string source)
    {
        // The two checks are independent: a call with neither request id nor placement yields two
        // error reports.
        if (string.IsNullOrEmpty(requestID)) _adsStatusEventSender.OnUnexpectedError(source, new Exception("On ad watched - request ID was null"));
        // The null test has to come first, since the next branch reads AdUnitID.
        if (placement is null) _adsStatusEventSender.OnUnexpectedError(source, new Exception("On ad watched - placement was null"));
        else if (placement.AdUnitID == "") _adsStatusEventSender.OnUnexpectedError(source, new Exception("On ad watched - placement was empty"));
    }

    private enum StandardEventType { Fetched = 0, NoFill = 1, Clicked = 2 }

    /// <summary>
    /// Gathers the values that the status events have in common. Three of them are strings, so a
    /// swapped order in Of or in a deconstruction would still compile.
    /// </summary>
    private readonly record struct EventParameters(string RequestID, string AdsSessionContext, int AdsWatchedInSession, string IngamePlacementID)
    {
        /// <summary>
        /// Accepts null for both the id and the placement, so the event can still be sent after
        /// TryReportCorruptedParameters has complained. With a null placement, AdsSessionContext
        /// and IngamePlacementID both become "--placement_null--". The watch count is read at the
        /// moment of the call, for the given ad type.
        /// </summary>
        public static EventParameters Of(string? requestID, AdPlacement? placement, AdType adType) => new(
            requestID.GetReadableString(),
            placement?.SessionContext.ToString() ?? NoPlacement,
            AdsSessionManager.GetAdsWatchedInSession(adType),
            placement is null ? NoPlacement : placement.AdUnitID.GetReadableString());
    }
}
