using Orvane.Engine.Json;

namespace Orvane.MultiMetaGame;

public enum RequestResultStatus
{
    NotSet = 0,
    ConnectionError = 1,
    PlayerNotFound = 2,
    PlayerNotInThatEvent = 3,
    PlayerAlreadyInEvent = 4,
    EventNotFound = 5,
    TransactionAlreadyExists = 6,
    EventStarted = 7,
    UserCurrentDataProvided = 8,
    UnexpectedError = 9,
    EventAlreadyFinished = 10,
    PointsSubmitted = 11,
    EventStatusProvided = 12,
}

/// <summary>An answer of the backend, as far as it was understood.</summary>
/// <param name="ResultStatus">What kind of answer it is.</param>
/// <param name="Message">The whole answer, if it is a player's status.</param>
/// <param name="Status">The status of an event, if it holds one.</param>
public readonly record struct RequestResult(RequestResultStatus ResultStatus, Optional<JsonNode> Message, Optional<JsonNode> Status)
{
    public RequestResult(RequestResultStatus resultStatus) : this(resultStatus, new(), new()) { }
}
