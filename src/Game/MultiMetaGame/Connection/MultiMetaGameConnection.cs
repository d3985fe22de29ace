using System.Globalization;

namespace Orvane.MultiMetaGame;

/// <summary>The client of the journey's backend, for the account that the player has when it is made.</summary>
public sealed class MultiMetaGameConnection : OrvaneObject, IMultiMetaGameEventStatusProvider, IMultiMetaGameStatusProvider, IMultiMetaGameTransactionsApi
{
    private const string EVENT_ID_KEY = "event_id";
    private const string TRANSACTION_ID_KEY = "transaction_id";
    private const string POINTS_KEY = "points";
    private const string UnexpectedError = "Unexpected request error: {0}";

    [Inject] private readonly MultiMetaGameConfig _config;
    [Inject] private readonly IMultiMetaGameUserIdProvider _userIdProvider = null!;
    [AutoDispose] private readonly ConnectionHelper _helper;

    public MultiMetaGameConnection()
    {
        _helper = new ConnectionHelper(_userIdProvider.GetAccountId());
        _helper.OnErrorOccured += CreateHandler(OnErrorOccured);
    }

    public OrvaneEventSource<string> OnErrorOccured { get; set; } = new();

    /// <summary>Ids of events are texts to the engine, and 32-bit numbers to the backend.</summary>
    public static bool IsEventId(string id) => int.TryParse(id, CultureInfo.InvariantCulture, out _);

    public async Task<Optional<MultiMetaGameStatusResponse>> GetStatus() =>
        Read<MultiMetaGameStatusResponse>(await _helper.MakeRequest(_config.GetStatusURL), "Unexpected request message: {0}", static result =>
        {
            if (!result.Message.TryGetValue(out var status)) return new();

            var eventId = status["current_event_id"] is { IsNull: false } id ? id.Value : null;
            // An id that later requests could not carry makes the whole answer unreadable.
            if (eventId is not null) _ = ParseEventId(eventId);
            return new(new MultiMetaGameStatusResponse(status["current_level"].AsInt, new(eventId)));
        });

    public async Task<Optional<MultiMetaGameEventStatusResponse>> GetEventStatus(string eventId) => Read<MultiMetaGameEventStatusResponse>(
        await _helper.MakeRequest(_config.GetEventStatusURL, numbers: new() { [EVENT_ID_KEY] = ParseEventId(eventId) }),
        UnexpectedError,
        static result => result.ResultStatus == RequestResultStatus.EventNotFound ? new(MultiMetaGameEventStatusResponse.Unknown)
            : result.Status.TryGetValue(out var status) ? new(ConnectionHelper.ParseStatus(status)) : new());

    public async Task<StartingEventResult> StartNewEvent(string transactionId)
    {
        var body = await _helper.MakeRequest(_config.StartNewEventURL, new() { [TRANSACTION_ID_KEY] = transactionId });
        var state = Read<StartingEventResultState>(body, UnexpectedError, static result => result.ResultStatus switch
        {
            RequestResultStatus.EventStarted or RequestResultStatus.PlayerNotFound => new(StartingEventResultState.Success),
            RequestResultStatus.PlayerAlreadyInEvent or RequestResultStatus.TransactionAlreadyExists => new(StartingEventResultState.AlreadyStarted),
            _ => new(),
        });
        return new(state.GetValueOrDefault(StartingEventResultState.Failed));
    }

    public async Task<PointsSubmission> SubmitPoints(string eventId, int points, string transactionId)
    {
        var body = await _helper.MakeRequest(
            _config.SubmitPointsURL, new() { [TRANSACTION_ID_KEY] = transactionId }, new() { [EVENT_ID_KEY] = ParseEventId(eventId), [POINTS_KEY] = points });
        var submission = Read<PointsSubmission>(body, UnexpectedError, static result => result.ResultStatus switch
        {
            RequestResultStatus.PointsSubmitted or RequestResultStatus.TransactionAlreadyExists => new(PointsSubmission.Counted),
            RequestResultStatus.EventAlreadyFinished or RequestResultStatus.EventNotFound => new(PointsSubmission.TooLate),
            _ => new(),
        });
        return submission.GetValueOrDefault(PointsSubmission.Failed);
    }

    private static int ParseEventId(string id) => int.Parse(id, CultureInfo.InvariantCulture);

    private Optional<T> Read<T>(Optional<string> body, string complaint, Func<RequestResult, Optional<T>> understand)
    {
        if (!body.TryGetValue(out var text))
        {
            OVL.Error("Result is empty");
            return new();
        }

        var result = _helper.ProcessResponse(text);
        OVL.Info(result.ResultStatus);
        Optional<T> value = new();
        try
        {
            value = understand(result);
            if (!value.HasValue) OVL.Fatal(string.Format(CultureInfo.InvariantCulture, complaint, result.ResultStatus));
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            OVL.Error(error);
        }

        _helper.OnAnswerRead(value.HasValue);
        return value;
    }
}
