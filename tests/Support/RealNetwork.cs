using Orvane.Engine;

namespace Orvane.Tests;

/// <summary>Answers for a test's network that come from a real backend.</summary>
public static class RealNetwork
{
    /// <summary>Blocks, for the test's clock runs faster than the real one and would not wait for the answer.</summary>
    public static Task<WebResponse> Send(WebRequest request)
    {
        using var client = new HttpClient();
        using var message = new HttpRequestMessage(new HttpMethod(request.Method), request.FullAddress);
        if (request.Body is { } body) message.Content = new ByteArrayContent(body) { Headers = { ContentType = new(request.ContentType) } };
        foreach (var (name, value) in request.Headers) message.Headers.TryAddWithoutValidation(name, value);
        using var answer = client.Send(message);
        using var bytes = new MemoryStream();
        answer.Content.ReadAsStream().CopyTo(bytes);
        return Task.FromResult(new WebResponse
        {
            Result = answer.IsSuccessStatusCode ? WebResult.Success : WebResult.ProtocolError,
            Status = (int)answer.StatusCode,
            Bytes = bytes.ToArray(),
            Headers = answer.Headers.ToDictionary(header => header.Key, header => string.Join(',', header.Value), StringComparer.OrdinalIgnoreCase),
        });
    }
}
