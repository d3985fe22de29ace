using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>
/// Sends a request again after growing waits, as often as the request says. Also after the last failure it waits
/// before it gives up; with 11 retries or more it never does.
/// </summary>
public class RetryPolicy : OrvaneObject
{
    protected enum RequestType
    {
        POST = 0,
        GET = 1,
    }

    private readonly int[] _retryTimeouts = [2, 5, 10, 20, 30, 60, 120, 300, 600, 1200, 1800, 3600];
    private Exception? _exception;

    /// <summary>The response, or none after the last failure.</summary>
    public Task<WebResponse?> GetRequest(WebRequest request, CancellationToken token = default) =>
        Repeat(RequestType.GET, request, token);

    /// <inheritdoc cref="GetRequest"/>
    public Task<WebResponse?> PostRequest(WebRequest request) => Repeat(RequestType.POST, request, default);

    /// <summary>Why the latest request failed the last time.</summary>
    public Exception? GetException() => _exception;

    /// <summary>One attempt, which fails with an exception.</summary>
    protected virtual Task<WebResponse> DoRequest(RequestType type, WebRequest request, CancellationToken token)
    {
        var method = type switch
        {
            RequestType.POST => "POST",
            RequestType.GET => "GET",
            _ => throw new Exception("Unknown request type"),
        };

        // A copy without retries: the client would repeat it by the same number.
        return Send(new WebRequest(request.Address, method)
        {
            Headers = request.Headers, Query = request.Query, Body = request.Body,
            ContentType = request.ContentType, Timeout = request.Timeout,
        }, token);
    }

    private static async Task<WebResponse> Send(WebRequest request, CancellationToken token) =>
        (await request.Send(token)).OrFail();

    private async Task<WebResponse?> Repeat(RequestType type, WebRequest request, CancellationToken token)
    {
        _exception = null;
        for (var index = 0; ; index = Math.Min(index + 1, _retryTimeouts.Length - 1))
        {
            token.ThrowIfCancellationRequested();
            if (request.Retries < index) return null;

            var attempt = DoRequest(type, request, token);
            try
            {
                return await Async.WaitFor(attempt);
            }
            catch (OperationCanceledException error) when (attempt.IsCanceled)
            {
                _exception = error;
            }
            catch (Exception error) when (error is not OperationCanceledException)
            {
                _exception = error;
                OVL.Error($"For: {request.PublicAddress}, in retry: {index}, error occured: {error.Message}");
            }

            // A delay with a token of its own outlives this object; what waits for it does not.
            await Async.WaitFor(Async.Delay(_retryTimeouts[index], token));
        }
    }
}
