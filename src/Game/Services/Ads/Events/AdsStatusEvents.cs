/*
 * Publishes the fate of ad requests: fetched, not filled, clicked, watched, failed or expired.
 * AdsAnalytics prepares the values and calls IAdsStatusEventSender; AdsStatusEvents passes them
 * unchanged to the source of the same name, where the listeners of IAdsStatusEvents receive them.
 * Unexpected errors differ: the exception goes to the crash reporter first and is then split into
 * texts. AdsStatusEventsService creates the one object behind both interfaces.
 */
namespace Orvane.Services;

/// <summary>What became of the requests of the ad units.</summary>
public interface IAdsStatusEvents
{
    /// <summary>
    /// The five names match the five type arguments by position, and the request events below begin
    /// with the same five. Request id, session context and placement id are all strings, so a swap
    /// would compile and only show in the logged data.
    /// </summary>
    [LogEvent("AdsPlugin", "Fetched", ["requestID", "adType", "adsSessionContext", "adsWatchedInSession", "ingamePlacementID"])]
    OrvaneEventSource<string, AdType, string, int, string> OnFetched { get; set; }

    [LogEvent("AdsPlugin", "NoFill", ["requestID", "adType", "adsSessionContext", "adsWatchedInSession", "ingamePlacementID"])]
    OrvaneEventSource<string, AdType, string, int, string> OnNoFill { get; set; }

    [LogEvent("AdsPlugin", "Clicked", ["requestID", "adType", "adsSessionContext", "adsWatchedInSession", "ingamePlacementID"])]
    OrvaneEventSource<string, AdType, string, int, string> OnClicked { get; set; }

    /// <summary>
    /// The five common values, with wasFullyWatched added at the end as the bool.
    /// </summary>
    [LogEvent("AdsPlugin", "Watched", ["requestID", "adType", "adsSessionContext", "adsWatchedInSession", "ingamePlacementID", "wasFullyWatched"])]
    OrvaneEventSource<string, AdType, string, int, string, bool> OnWatched { get; set; }

    /// <summary>
    /// The five common values plus the message. AdsAnalytics raises this only for UnsupportedError
    /// with a message that is not empty.
    /// </summary>
    [LogEvent("AdsPlugin", "CustomFetchFailure",
        ["requestID", "adType", "adsSessionContext", "adsWatchedInSession", "ingamePlacementID", "customErrorMessage"])]
    OrvaneEventSource<string, AdType, string, int, string, string> OnCustomFetchFailure { get; set; }

    /// <summary>
    /// Three strings by position: where the error was noticed, its message and its stack trace. The
    /// sender method takes an Exception instead and does the splitting.
    /// </summary>
    [LogEvent("OrvaneAds", "Errors", "UnexpectedError", ["sourceEventType", "message", "stackTrace"])]
    OrvaneEventSource<string, string, string> OnUnexpectedError { get; set; }

    /// <summary>
    /// Stands apart from the request events: it has no request id and names the provider as a
    /// string rather than an AdProviderType.
    /// </summary>
    [LogEvent("OrvaneAds", "Errors", "AdHasExpired", ["adsProviderName", "adType", "secondsFromLoaded"])]
    OrvaneEventSource<string, AdType, float> OnAdHasExpired { get; set; }
}

public interface IAdsStatusEventSender
{
    /// <summary>
    /// The parameter order repeats that of the event source, which lets the implementation pass
    /// everything straight through. Keep the two in step.
    /// </summary>
    void OnFetched(string requestID, AdType adType, string adsSessionContext, int adsWatchedInSession, string ingamePlacementID);
    void OnNoFill(string requestID, AdType adType, string adsSessionContext, int adsWatchedInSession, string ingamePlacementID);
    void OnClicked(string requestID, AdType adType, string adsSessionContext, int adsWatchedInSession, string ingamePlacementID);
    void OnWatched(
        string requestID, AdType adType, string adsSessionContext, int adsWatchedInSession, string ingamePlacementID, bool wasFullyWatched);
    void OnCustomFetchFailure(
        string requestID, AdType adType, string adsSessionContext, int adsWatchedInSession, string ingamePlacementID, string customErrorMessage);
    /// <summary>
    /// Takes the exception itself, because the crash reporter needs the object while the event
    /// source wants only texts.
    /// </summary>
    void OnUnexpectedError(string sourceEventType, Exception exception);
    void OnAdHasExpired(string adsProviderName, AdType adType, float secondsFromLoaded);
}

public sealed class AdsStatusEvents : AdsEventHub, IAdsStatusEvents, IAdsStatusEventSender
{
    public OrvaneEventSource<string, AdType, string, int, string> OnFetched { get; set; } = new();
    public OrvaneEventSource<string, AdType, string, int, string> OnNoFill { get; set; } = new();
    public OrvaneEventSource<string, AdType, string, int, string> OnClicked { get; set; } = new();
    public OrvaneEventSource<string, AdType, string, int, string, bool> OnWatched { get; set; } = new();
    public OrvaneEventSource<string, AdType, string, int, string, string> OnCustomFetchFailure { get; set; } = new();
    public OrvaneEventSource<string, string, string> OnUnexpectedError { get; set; } = new();
    public OrvaneEventSource<string, AdType, float> OnAdHasExpired { get; set; } = new();

    /// <summary>
    /// Implemented explicitly, as are the other sender methods, because the property OnFetched
    /// already takes the name in this class. Inside the body, OnFetched therefore means the event
    /// source and the call does not recurse.
    /// </summary>
    void IAdsStatusEventSender.OnFetched(
        string requestID, AdType adType, string adsSessionContext, int adsWatchedInSession, string ingamePlacementID) =>
        OnFetched.Invoke(requestID, adType, adsSessionContext, adsWatchedInSession, ingamePlacementID);

    void IAdsStatusEventSender.OnNoFill(
        string requestID, AdType adType, string adsSessionContext, int adsWatchedInSession, string ingamePlacementID) =>
        OnNoFill.Invoke(requestID, adType, adsSessionContext, adsWatchedInSession, ingamePlacementID);

    void IAdsStatusEventSender.OnClicked(
        string requestID, AdType adType, string adsSessionContext, int adsWatchedInSession, string ingamePlacementID) =>
        OnClicked.Invoke(requestID, adType, adsSessionContext, adsWatchedInSession, ingamePlacementID);

    void IAdsStatusEventSender.OnWatched(
        string requestID, AdType adType, string adsSessionContext, int adsWatchedInSession, string ingamePlacementID, bool wasFullyWatched) =>
        OnWatched.Invoke(requestID, adType, adsSessionContext, adsWatchedInSession, ingamePlacementID, wasFullyWatched);

    void IAdsStatusEventSender.OnCustomFetchFailure(
        string requestID, AdType adType, string adsSessionContext, int adsWatchedInSession, string ingamePlacementID, string customErrorMessage) =>
        OnCustomFetchFailure.Invoke(requestID, adType, adsSessionContext, adsWatchedInSession, ingamePlacementID, customErrorMessage);

    void IAdsStatusEventSender.OnUnexpectedError(string sourceEventType, Exception exception)
    {
        // Comes before the event, so the crash report does not depend on the listeners. Every call
        // is reported, even for a missing request id noticed by AdsAnalytics.
        Report(exception);
        // AdsAnalytics passes exceptions that were created but never thrown, and .NET leaves their
        // StackTrace null. The text is therefore taken through GetReadableStacktrace and not from
        // the property.
        OnUnexpectedError.Invoke(sourceEventType, exception.Message.GetReadableString(), exception.GetReadableStacktrace());
    }

    /// <summary>
    /// Goes only to the listeners; an expired ad is neither logged as an error nor sent to the
    /// crash reporter here.
    /// </summary>
    void IAdsStatusEventSender.OnAdHasExpired(string adsProviderName, AdType adType, float secondsFromLoaded) =>
        OnAdHasExpired.Invoke(adsProviderName, adType, secondsFromLoaded);
}

public sealed class AdsStatusEventsService : OrvaneService<IAdsStatusEvents>
{
    /// <summary>
    /// Listeners ask for the first interface and reporters such as AdsAnalytics for the second;
    /// both have to be implemented by the object in Service.
    /// </summary>
    public override Type[] Interfaces { get; } = [typeof(IAdsStatusEvents), typeof(IAdsStatusEventSender)];

    protected override void OnStart() => Service = new AdsStatusEvents();
}
