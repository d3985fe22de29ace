namespace Orvane.BusinessLogic.UserGeneratedGifts;

/// <summary>How an operation on gifts has ended; none of them throws.</summary>
public sealed class Result
{
    internal const string MessageMissing = "Error message must be provided";

    private Result(string? errorMessage) => ErrorMessage = errorMessage;

    public bool IsSuccess => ErrorMessage is null;
    public string? ErrorMessage { get; }

    public static Result Success() => new(null);

    public static Result Failure(string? errorMessage) =>
        string.IsNullOrWhiteSpace(errorMessage) ? throw new ArgumentException(MessageMissing, nameof(errorMessage)) : new(errorMessage);
}

/// <inheritdoc cref="Result"/>
public sealed class Result<T>
{
    private Result(T? data, string? errorMessage) => (Data, ErrorMessage) = (data, errorMessage);

    public bool IsSuccess => ErrorMessage is null;
    public T? Data { get; }
    public string? ErrorMessage { get; }

    public static Result<T> WithSuccess(T data) => new(data, null);

    public static Result<T> WithFailure(string? errorMessage) =>
        string.IsNullOrEmpty(errorMessage) ? throw new ArgumentException(Result.MessageMissing, nameof(errorMessage)) : new(default, errorMessage);
}
