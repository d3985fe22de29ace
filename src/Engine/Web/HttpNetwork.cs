using System.Net;
using System.Net.Http.Headers;

namespace Orvane.Engine;

/// <summary>The real network.</summary>
internal sealed class HttpNetwork : INetwork
{
    // Made beside the frames, with the first request: it takes 40 ms, which the first picture need not wait for.
    private readonly Lazy<HttpClient> client = new(() => new HttpClient(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        UseCookies = false,
        UseProxy = false,
        // Only the address that was asked for is known to be of this machine.
        AllowAutoRedirect = false,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    }) { Timeout = System.Threading.Timeout.InfiniteTimeSpan });

    public Task<WebResponse> Send(WebRequest request, CancellationToken token)
    {
        var answered = new TaskCompletionSource<WebResponse>();
        // The host that asked may be gone when the answer comes, and nobody waits for it then.
        var mainThread = GameLoop.Current.MainThread;
        _ = Task.Run(async () =>
        {
            try
            {
                var response = await Exchange(request, token).ConfigureAwait(false);
                Tell(() => answered.TrySetResult(response));
            }
            catch (OperationCanceledException)
            {
                Tell(() => answered.TrySetCanceled(token));
            }
            // A mistake in the request itself, such as a method or content type that is none.
            catch (Exception exception)
            {
                Tell(() => answered.TrySetException(exception));
            }
        }, CancellationToken.None);
        return answered.Task;

        void Tell(Action answer) => mainThread.Post(static state => ((Action)state!)(), answer);
    }

    private async Task<WebResponse> Exchange(WebRequest request, CancellationToken token)
    {
        if (!Uri.TryCreate(Network.Resolve(request.FullAddress), UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            return WebResponse.Failed(WebResult.ConnectionError, "The address is not a web address.");

        // Addresses also come from downloads.
        if (!address.IsLoopback) return WebResponse.Failed(WebResult.ConnectionError, $"No connection to {address.Host}: it is not this machine.");

        using var message = new HttpRequestMessage(new HttpMethod(request.Method), address);
        if (request.Body is { } body)
        {
            message.Content = new ByteArrayContent(body);
            message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(request.ContentType);
        }

        foreach (var (name, value) in request.Headers)
            if (!message.Headers.TryAddWithoutValidation(name, value))
            {
                message.Content?.Headers.Remove(name);
                message.Content?.Headers.TryAddWithoutValidation(name, value);
            }

        try
        {
            using var answer = await client.Value.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, token).ConfigureAwait(false);
            var headers = answer.Headers.Concat(answer.Content.Headers)
                .ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
            var status = (int)answer.StatusCode;
            return new WebResponse
            {
                Result = answer.IsSuccessStatusCode ? WebResult.Success : WebResult.ProtocolError,
                Status = status,
                Bytes = await Read(request, answer.Content, token).ConfigureAwait(false),
                Headers = headers,
                Error = answer.IsSuccessStatusCode ? "" : $"{status} {ReasonOf(answer)}",
            };
        }
        // The texts of these exceptions may hold the whole address, and with it keys and tokens.
        catch (HttpRequestException exception) when (exception.HttpRequestError is HttpRequestError.InvalidResponse or HttpRequestError.ResponseEnded)
        {
            return WebResponse.Failed(WebResult.DataError, $"The answer of {address.Host} broke off or cannot be read.");
        }
        catch (HttpRequestException exception)
        {
            return WebResponse.Failed(WebResult.ConnectionError, $"No connection to {address.Host}: {exception.HttpRequestError}.");
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            return WebResponse.Failed(WebResult.DataError, $"The answer of {address.Host} broke off.");
        }
    }

    private static string ReasonOf(HttpResponseMessage answer) => answer.ReasonPhrase is { Length: > 0 } reason ? reason : answer.StatusCode.ToString();

    private static async Task<byte[]> Read(WebRequest request, HttpContent content, CancellationToken token)
    {
        await using var source = await content.ReadAsStreamAsync(token).ConfigureAwait(false);
        var length = content.Headers.ContentLength ?? 0;
        using var read = new MemoryStream((int)Math.Clamp(length, 0, 64 << 20));
        var buffer = new byte[64 << 10];
        for (int count; (count = await source.ReadAsync(buffer, token).ConfigureAwait(false)) > 0;)
        {
            read.Write(buffer, 0, count);
            if (length > 0) request.Progress = Math.Min(1, (float)read.Length / length);
        }

        return read.ToArray();
    }
}
