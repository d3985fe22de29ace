using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Bootstrap;

/// <summary>Reports how long each service took to start, also of a run that ended before it could tell.</summary>
public interface IAppDependenciesEventsCache
{
    /// <summary>Reports what the previous run left, at the beginning of a start.</summary>
    void ClearAndSendCached();

    /// <summary>Counts only during a start: a service that starts later, on request, holds nobody up.</summary>
    void AddInitializationEvent(string dependencyName, float initializationTime);

    /// <summary>Reports this run, whose start is over.</summary>
    void SendEvents(float totalInitializationTime);
}

/// <inheritdoc cref="IAppDependenciesEventsCache"/>
public class AppDependenciesEventsCache : IAppDependenciesEventsCache
{
    private const string CachedInitializationEvent_KEY = "CachedInitializationEvent_KEY";
    private const string CachedExceptionEvent_KEY = "CachedExceptionEvent_KEY";

    private string _previousInitializationEvents = Preferences.GetText(CachedInitializationEvent_KEY);
    private string _previousExceptionEvents = Preferences.GetText(CachedExceptionEvent_KEY);
    private string _stored = "";
    private bool _isStartOver;

    /// <summary>Takes what the previous run left, before the first service of this run writes its own time there.</summary>
    public AppDependenciesEventsCache() => ClearStored();

    private JsonArray InitializationEvents { get; set; } = [];
    private JsonArray ExceptionEvents { get; set; } = [];

    public virtual void ClearAndSendCached()
    {
        _isStartOver = false;
        try
        {
            var times = Parse(_previousInitializationEvents);
            var exceptions = Parse(_previousExceptionEvents);
            if (times is { Count: > 0 } || exceptions is { Count: > 0 })
                AppInitialization.AppDependencies.InitializationTimesFromLastAppRun.LogEvent(times, exceptions);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            OVL.Error((object)"AppDependenciesEventsCache. ParseAndSendCachedEvents. Parsing Failure");
        }

        // A session that starts anew has nothing more to tell about the previous run.
        _previousInitializationEvents = _previousExceptionEvents = "";

        static JsonArray? Parse(string text) => text.Length == 0 ? null : JsonNode.Parse(text).AsArray;
    }

    public virtual void AddInitializationEvent(string dependencyName, float initializationTime)
    {
        if (_isStartOver) return;

        var time = new JsonObject { [dependencyName] = Math.Round((double)initializationTime, 3) };
        InitializationEvents.Add(time);
        // To write all of them anew for each service took 30 ms of a start.
        _stored = InitializationEvents.Count == 1 ? $"[{time}]" : $"{_stored.AsSpan(0, _stored.Length - 1)},{time}]";
        Preferences.SetText(CachedInitializationEvent_KEY, _stored);
    }

    public virtual void SendEvents(float totalInitializationTime)
    {
        AppInitialization.AppDependencies.InitializationTimes.LogEvent(totalInitializationTime, InitializationEvents, ExceptionEvents);
        _isStartOver = true;
        InitializationEvents = [];
        ExceptionEvents = [];
        ClearStored();
    }

    private static void ClearStored()
    {
        Preferences.SetText(CachedExceptionEvent_KEY, "");
        Preferences.SetText(CachedInitializationEvent_KEY, "");
    }
}
