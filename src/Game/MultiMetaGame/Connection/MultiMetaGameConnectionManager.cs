namespace Orvane.MultiMetaGame;

/// <summary>Tells of each call to the backend when it has ended.</summary>
public interface IMultiMetaGameConnection
{
    /// <summary>Player id and answer.</summary>
    OrvaneEventSource<string, Optional<MultiMetaGameStatusResponse>> OnStatusProvided { get; set; }

    /// <summary>Event id and answer.</summary>
    OrvaneEventSource<string, Optional<MultiMetaGameEventStatusResponse>> OnEventStatusProvided { get; set; }

    /// <summary>Transaction id and answer.</summary>
    OrvaneEventSource<string, StartingEventResult> OnNewEventStarted { get; set; }

    /// <summary>Player id, success, event id and points.</summary>
    OrvaneEventSource<string, bool, string, int> OnPointsSubmitted { get; set; }

    OrvaneEventSource<string> OnFatalErrorOccured { get; set; }
}

public readonly record struct ConnectionServiceAccess(
    IMultiMetaGameEventStatusProvider EventStatusProvider, IMultiMetaGameStatusProvider StatusProvider, IMultiMetaGameTransactionsApi TransactionsApi);

/// <summary>Passes the engine's calls to the client of the player's account, and makes a new client when the account changes.</summary>
public sealed class MultiMetaGameConnectionManager : OrvaneObject,
    IMultiMetaGameEventStatusProvider, IMultiMetaGameStatusProvider, IMultiMetaGameTransactionsApi, IMultiMetaGameConnection
{
    [Inject] private readonly IMultiMetaGameUserIdProvider _userIdProvider = null!;
    [Inject] private readonly MultiMetaGameConfig config;
    [AutoDispose] private OrvaneObject _connectionImplementation = null!;
    private ConnectionServiceAccess _service;

    public MultiMetaGameConnectionManager()
    {
        Initialize();
        _userIdProvider.OnPlayerAccountChanged += CreateHandler(OnUserChanged);
    }

    public OrvaneEventSource<string, Optional<MultiMetaGameStatusResponse>> OnStatusProvided { get; set; } = new();
    public OrvaneEventSource<string, Optional<MultiMetaGameEventStatusResponse>> OnEventStatusProvided { get; set; } = new();
    public OrvaneEventSource<string, StartingEventResult> OnNewEventStarted { get; set; } = new();
    public OrvaneEventSource<string, bool, string, int> OnPointsSubmitted { get; set; } = new();
    public OrvaneEventSource<string> OnFatalErrorOccured { get; set; } = new();

    public async Task<Optional<MultiMetaGameStatusResponse>> GetStatus()
    {
        var status = await _service.StatusProvider.GetStatus();
        OnStatusProvided.Invoke(_userIdProvider.GetAccountId().Id, status);
        return status;
    }

    public async Task<Optional<MultiMetaGameEventStatusResponse>> GetEventStatus(string eventId)
    {
        var status = await _service.EventStatusProvider.GetEventStatus(eventId);
        OnEventStatusProvided.Invoke(eventId, status);
        return status;
    }

    public async Task<StartingEventResult> StartNewEvent(string transactionId)
    {
        var result = await _service.TransactionsApi.StartNewEvent(transactionId);
        OnNewEventStarted.Invoke(transactionId, result);
        return result;
    }

    public async Task<PointsSubmission> SubmitPoints(string eventId, int points, string transactionId)
    {
        var submission = await _service.TransactionsApi.SubmitPoints(eventId, points, transactionId);
        OnPointsSubmitted.Invoke(_userIdProvider.GetAccountId().Id, submission != PointsSubmission.Failed, eventId, points);
        return submission;
    }

    private void Initialize() => UsingObjectScope(() =>
    {
        if (config.IsConnectionDummy)
        {
            var dummy = new MultiMetaGameConnectionDummy();
            (_service, _connectionImplementation) = (new ConnectionServiceAccess(dummy, dummy, dummy), dummy);
            return;
        }

        var connection = new MultiMetaGameConnection();
        connection.OnErrorOccured += CreateHandler(OnFatalErrorOccured);
        _service = new ConnectionServiceAccess(connection, connection, connection);
        _connectionImplementation = connection;
    });

    private void OnUserChanged()
    {
        (_connectionImplementation as MultiMetaGameConnectionDummy)?.ClearAll();
        _connectionImplementation.Dispose();
        Initialize();
    }
}

[AutoRegister]
public sealed class MultiMetaGameConnectionService : OrvaneService<IMultiMetaGameEventStatusProvider>
{
    public override Type[] Interfaces { get; } =
    [
        typeof(IMultiMetaGameEventStatusProvider), typeof(IMultiMetaGameStatusProvider),
        typeof(IMultiMetaGameTransactionsApi), typeof(IMultiMetaGameConnection),
    ];

    protected override void OnStart() => Service = new MultiMetaGameConnectionManager();
}
