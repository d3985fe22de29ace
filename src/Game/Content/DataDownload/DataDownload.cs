using Orvane.Engine;

namespace Orvane.Content;

/// <summary>Fetches what does not belong to the library, such as the pictures of offers. It is downloaded once and then kept.</summary>
public interface IDataDownload
{
    Task<Optional<byte[]>> DownloadRawFile(string address, CancellationToken cancellationToken);
}

/// <inheritdoc cref="IDataDownload"/>
[AutoRegister]
public class DataDownload : OrvaneObject, IDataDownload
{
    private const int TimeoutSeconds = 30;

    [Inject] private readonly IDataCacheOperations _cacheOperations = null!;
    [Inject] private readonly IHttpRequester _httpRequester = null!;

    public async Task<Optional<byte[]>> DownloadRawFile(string address, CancellationToken cancellationToken)
    {
        if (_cacheOperations.TryGetData(address) is { } kept) return new(kept);

        cancellationToken.ThrowIfCancellationRequested();
        var request = new WebRequest(address) { Timeout = TimeoutSeconds, Retries = 1 };
        var response = await Async.WaitFor(_httpRequester.GetRaw(request, cancellationToken).WithCancellation(cancellationToken));
        cancellationToken.ThrowIfCancellationRequested();
        switch (response)
        {
            case null:
                OVL.Error("[DataDownload] Null response for: " + address);
                return new();
            case { Status: 200, Result: not WebResult.ConnectionError } when IsPage(response.Bytes):
                OVL.Info("A page has come in place of " + address);
                return new();
            case { Status: 200, Result: not WebResult.ConnectionError }:
                _cacheOperations.RegisterData(address, response.Bytes);
                return new(response.Bytes);
            case { Result: not WebResult.ConnectionError }:
                OVL.Fatal("Unexpected problem, response: " + response.Text);
                break;
        }

        OVL.Info($"Connection error: {response.Status}");
        return new();
    }

    /// <summary>Pictures and data are asked for: with a page, the network of a hotel asks for a login. Kept, it would stand there for a day.</summary>
    private static bool IsPage(ReadOnlySpan<byte> file) => file.TrimStart("\uFEFF \t\r\n"u8).StartsWith("<"u8);
}
