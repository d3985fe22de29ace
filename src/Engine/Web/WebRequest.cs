using System.Text;

namespace Orvane.Engine;

/// <summary>
/// One request over HTTP. What the network does is a result and no exception; <see cref="WebResponse.OrFail"/> turns it
/// into one for callers who want that. The answer arrives on the main thread.
/// </summary>
public sealed class WebRequest(string address, string method = "GET")
{
    private readonly CancellationTokenSource aborting = new();

    public string Address { get; set; } = address;
    public string Method { get; set; } = method;

    /// <summary>Sent in this order.</summary>
    public List<KeyValuePair<string, string>> Headers { get; init; } = [];

    /// <summary>Added to the address, escaped, in this order.</summary>
    public List<KeyValuePair<string, string>> Query { get; init; } = [];

    public byte[]? Body { get; set; }

    /// <summary>The body as a text.</summary>
    public string? Text
    {
        get => Body is null ? null : Encoding.UTF8.GetString(Body);
        set => Body = value is null ? null : Encoding.UTF8.GetBytes(value);
    }

    public string ContentType { get; set; } = "application/json";

    /// <summary>Seconds for the whole attempt; 0 waits for ever.</summary>
    public float Timeout { get; set; }

    /// <summary>How often a request that failed is sent again.</summary>
    public int Retries { get; set; }

    /// <summary>Seconds before each further attempt.</summary>
    public float RetryDelay { get; set; }

    /// <summary>How much of the answer has arrived, from 0 to 1.</summary>
    public float Progress { get; internal set; }

    /// <summary>The address with its query.</summary>
    public string FullAddress
    {
        get
        {
            if (Query.Count == 0) return Address;

            var pairs = string.Join('&', Query.Select(pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}"));
            return Address + (Address.Contains('?') ? '&' : '?') + pairs;
        }
    }

    /// <summary>Address without query and credentials, for logs: keys and tokens travel in those.</summary>
    public string PublicAddress => Uri.TryCreate(Address, UriKind.Absolute, out var uri) ? uri.GetComponents(UriComponents.SchemeAndServer | UriComponents.Path, UriFormat.UriEscaped) : "an invalid address";

    /// <summary>Ends the request; whoever awaits it is cancelled.</summary>
    public void Abort() => aborting.Cancel();

    public Task<WebResponse> Send(CancellationToken token = default)
    {
        if (MainThread.IsHere) return SendHere(token);

        var answered = new TaskCompletionSource<WebResponse>();
        MainThread.Run(async () =>
        {
            try
            {
                answered.SetResult(await SendHere(token));
            }
            catch (OperationCanceledException)
            {
                answered.SetCanceled(token);
            }
            catch (Exception exception)
            {
                answered.SetException(exception);
            }
        });
        return answered.Task;
    }

    private async Task<WebResponse> SendHere(CancellationToken token)
    {
        using var ending = CancellationTokenSource.CreateLinkedTokenSource(token, aborting.Token);
        for (var attempt = 0; ; attempt++)
        {
            Network.Waiting++;
            WebResponse response;
            try
            {
                response = await SendOnce(ending.Token);
            }
            finally
            {
                Network.Waiting--;
            }

            if (response.IsSuccess || attempt >= Retries) return response;

            await Waits.UnscaledSeconds(RetryDelay, ending.Token);
        }
    }

    private async Task<WebResponse> SendOnce(CancellationToken token)
    {
        Progress = 0;
        using var attempt = CancellationTokenSource.CreateLinkedTokenSource(token);
        var answer = Network.Current.Send(this, attempt.Token);
        if (Timeout > 0 && !answer.IsCompleted)
        {
            var late = Waits.UnscaledSeconds(Timeout, attempt.Token);
            if (await Task.WhenAny(answer, late) == late && !token.IsCancellationRequested)
            {
                attempt.Cancel();
                return WebResponse.Failed(WebResult.ConnectionError, $"No answer within {Timeout} s.");
            }
        }

        var response = await answer.WithCancellation(token);
        attempt.Cancel();
        Progress = 1;
        return response;
    }
}
