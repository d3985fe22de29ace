using System.Globalization;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>Writes the requests of one account, lets one of them travel at a time, and reads the answers.</summary>
public sealed class ConnectionHelper(PlayerAuthorizationId accountId) : OrvaneObject
{
    [Inject] private readonly MultiMetaGameConfig _config;
    [AutoDispose] private readonly RetryRequestTimeProvider _retryingTimeProvider = new();
    private readonly PlayerAuthorizationId _accountId = accountId;
    private bool _isAnyTransactionInProgress;

    public OrvaneEventSource<string> OnErrorOccured { get; set; } = new();

    /// <exception cref="FormatException">A time is missing or unreadable.</exception>
    public static MultiMetaGameEventStatusResponse ParseStatus(JsonNode status) => new(
        status["status"].Value switch
        {
            "succeeded" => MultiMetaGameLevelingEventStatus.Succeeded,
            "failed" => MultiMetaGameLevelingEventStatus.Failed,
            _ => MultiMetaGameLevelingEventStatus.InProgress,
        },
        ParseTime(status["start_time"]), ParseTime(status["end_time"]), status["required_points"].AsInt, status["points_collected"].AsInt);

    /// <returns>The body of the answer. Whoever reads it tells <see cref="OnAnswerRead"/> whether it was of use.</returns>
    public async Task<Optional<string>> MakeRequest(string url, Dictionary<string, string>? texts = null, Dictionary<string, int>? numbers = null)
    {
        // Nobody would be let in without an account, and its arrival replaces this helper, which ends the wait.
        if (_accountId.Id.Length == 0) await Async.CreateCompletionSource().Task;

        OVL.Info($"Common params: {_accountId.Id} {_config.Platform} {_config.GameId}");
        var body = _config.CreateEnvelope(_accountId);
        foreach (var (name, text) in texts ?? []) body[name] = text;
        foreach (var (name, number) in numbers ?? []) body[name] = number;

        while (_isAnyTransactionInProgress) await Async.WaitUntil(() => !_isAnyTransactionInProgress);
        _isAnyTransactionInProgress = true;
        try
        {
            if (_retryingTimeProvider.GetRetryTimeInSeconds() is > 1 and var seconds)
            {
                OVL.Info($"Delay before next request: {seconds}");
                await Async.Delay(seconds);
            }

            var response = await MultiMetaGameRequests.Create("POST", url, _config.ApiKey, body).Ask(Async.CancellationToken, OnErrorOccured.Invoke);
            if (response is null) _retryingTimeProvider.OnRequestFailed();
            return new(response?.Text);
        }
        finally
        {
            _isAnyTransactionInProgress = false;
        }
    }

    /// <summary>An answer that gives no result slows the next request as a lost one does.</summary>
    public void OnAnswerRead(bool wasOfUse)
    {
        if (wasOfUse) _retryingTimeProvider.OnRequestSuccess();
        else _retryingTimeProvider.OnRequestFailed();
    }

    public RequestResult ProcessResponse(string body)
    {
        JsonNode root;
        try
        {
            root = JsonNode.Parse(body);
        }
        catch (FormatException error)
        {
            OVL.Error($"{error.Message} response: {body}");
            return new(RequestResultStatus.ConnectionError);
        }

        var result = Read(root);
        OVL.Info("Result: " + string.Concat(root.Keys.Select(key => $"{key}: {root[key]} |")));
        return result;
    }

    private RequestResult Read(JsonNode root)
    {
        if (!root.Has("message"))
        {
            var isPlayerStatus = root.Has("current_level") && root.Has("current_event_id");
            return isPlayerStatus ? new(RequestResultStatus.UserCurrentDataProvided, new(root), new()) : new(RequestResultStatus.NotSet);
        }

        var status = ReadMessage(root["message"].Value);
        if (status != RequestResultStatus.EventStatusProvided) return new(status);
        if (root.Has("status")) return new(status, new(), new(root["status"]));

        OVL.Fatal("Status not provided");
        return new(RequestResultStatus.UnexpectedError);
    }

    private RequestResultStatus ReadMessage(string message)
    {
        var status = message switch
        {
            "OK" => RequestResultStatus.EventStatusProvided,
            "Event started" => RequestResultStatus.EventStarted,
            "Player already in event" => RequestResultStatus.PlayerAlreadyInEvent,
            "Player not in that event" => RequestResultStatus.PlayerNotInThatEvent,
            "Player not found" or "Player has no level" => RequestResultStatus.PlayerNotFound,
            "Event not found" => RequestResultStatus.EventNotFound,
            "Event with this transaction id already present in the system"
                or "Points submission with this transaction id is already present in the system" => RequestResultStatus.TransactionAlreadyExists,
            "Points submitted" => RequestResultStatus.PointsSubmitted,
            "Cannot add points to finished or failed event" => RequestResultStatus.EventAlreadyFinished,
            "Error while starting new event, check logs"
                or "Error while submitting points, check logs"
                or "Error while finishing event" => RequestResultStatus.UnexpectedError,
            _ => RequestResultStatus.NotSet,
        };
        if (status == RequestResultStatus.NotSet) OVL.Error(message.Length == 0 ? "Message is null or empty" : "Unexpected message: " + message);
        return status;
    }

    public static DateTime ParseTime(JsonNode time) =>
        DateTime.Parse(time.Value, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
}

/// <summary>The wait before the next request: 3 seconds after a failure, doubled with each further one up to 3 minutes.</summary>
public sealed class RetryRequestTimeProvider : OrvaneObject
{
    private readonly RequestRetryingTimeProvider delays = new(TimeSpan.FromSeconds(3), TimeSpan.FromMinutes(3));

    public float GetRetryTimeInSeconds() => (float)delays.GetDelayBeforeNextRequest().TotalSeconds;

    public void OnRequestSuccess() => delays.OnSuccess();

    public void OnRequestFailed() => delays.OnFailure();
}
