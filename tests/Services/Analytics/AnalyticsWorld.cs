using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services.Tests;

/// <summary>The application's services with the cache of early events, and a sink that keeps what it is told.</summary>
public sealed class AnalyticsWorld : IDisposable
{
    private readonly LibraryWorld world = new();

    public AnalyticsWorld() => _ = new CachedAnalytics();

    public HeadlessHost Host => world.Host;
    public RecordingSink Sink { get; } = new();

    /// <summary>Category, action and label of all that has reached the sink.</summary>
    public IEnumerable<string> Names => Sink.Events.Select(one => string.Join('/', new[] { "category", "action", "label" }.Where(one.ContainsKey).Select(key => one[key])));

    public OrvaneAnalytics Connect(AnalyticsHub? hub = null, IAnalyticsAdapter? before = null)
    {
        var sinks = new OrderedDictionary<AnalyticAdaptersType, IAnalyticsAdapter>();
        if (before is not null) sinks[AnalyticAdaptersType.Facebook] = before;
        sinks[AnalyticAdaptersType.Micro] = Sink;
        var front = new OrvaneAnalytics(sinks, LibraryWorld.Get<IUserIdProvider>(), null);
        (hub ?? new AnalyticsHub()).ConnectAnalyticsLogger(front);
        return front;
    }

    public void Dispose() => world.Dispose();
}

public sealed class RecordingSink : AnalyticsAdapter
{
    public List<IReadOnlyDictionary<string, object>> Events { get; } = [];
    public List<float> Incomes { get; } = [];
    public bool IsBroken { get; init; }

    public override void LogEvent(IReadOnlyDictionary<string, object> parameters) => Events.Add(IsBroken ? throw new IOException("broken sink") : parameters);

    public override void LogTransaction(float income, IReadOnlyDictionary<string, object> customParams, LogTransactionType transactionType)
    {
        Incomes.Add(income);
        LogEvent(customParams);
    }
}

/// <summary>The device's kit, which starts when the test says so.</summary>
public sealed class SlowKit : IAnalyticsServiceSdk, IAnalyticsServiceSdkInitialization
{
    public List<string> Heard { get; } = [];
    public bool IsReadyToUse { get; private set; }
    public OrvaneEventSource OnInitialized { get; set; } = new();

    public void Start()
    {
        IsReadyToUse = true;
        OnInitialized.Invoke();
    }

    public Task<DependencyStatus> CheckAndFixDependencies() => Task.FromResult(DependencyStatus.Available);

    public void LogEvent(string name, IReadOnlyList<KeyValuePair<string, object>> parameters) => Heard.Add(name);

    public void SetUserId(string userId) => Heard.Add("user");

    public void SetUserProperty(string name, string? value) => Heard.Add("property");

    public void SetAnalyticsCollectionEnabled(bool isEnabled) => Heard.Add($"collection {isEnabled}");
}

/// <summary>Stands where the phone's uploader begins.</summary>
public sealed class KeptPacks : IMicroNative
{
    public List<(JsonNode Pack, bool SendToServer)> Packs { get; } = [];
    public bool IsDiskFull { get; set; }

    public IEnumerable<JsonNode> Events => Packs.SelectMany(kept => kept.Pack["eventPack"]["events"].Children);

    public void CachePackForUpload(string json, bool sendToServer) =>
        Packs.Add(IsDiskFull ? throw new NativeCallException("no room") : (JsonNode.Parse(json), sendToServer));

    public void Initialize(string microUrl, string userID, string corruptedEventPackReporterUrl, string recoveryModeFinishedReporterUrl) { }

    public void ClearAlarm() { }

    public void OnApplicationGoBackgroundFocus() { }

    public void OnApplicationMaximized() { }

    public void SetUserID(string id) { }

    public void Dispose() { }
}
