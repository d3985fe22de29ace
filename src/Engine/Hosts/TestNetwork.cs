namespace Orvane.Engine;

/// <summary>A network that a test owns. Addresses without an answer cannot be reached.</summary>
public sealed class TestNetwork : INetwork
{
    private readonly List<(string Part, Func<WebRequest, Task<WebResponse>> Answer)> answers = [];

    /// <summary>All that was sent, in order.</summary>
    public List<WebRequest> Requests { get; } = [];

    /// <summary>Answers each request whose method and address, as in "GET https://host/path?query", hold that text; later rules come first.</summary>
    public void Answer(string part, Func<WebRequest, Task<WebResponse>> answer) => answers.Insert(0, (part, answer));

    public void Answer(string part, string text, int status = 200) => Answer(part, System.Text.Encoding.UTF8.GetBytes(text), status);

    public void Answer(string part, byte[] bytes, int status = 200) => Answer(part, _ => Task.FromResult(new WebResponse
    {
        Result = status is >= 200 and < 300 ? WebResult.Success : WebResult.ProtocolError,
        Status = status,
        Bytes = bytes,
        Error = status is >= 200 and < 300 ? "" : $"{status} {(System.Net.HttpStatusCode)status}",
    }));

    /// <summary>Never answers, so that only a time-out or a cancellation ends the request.</summary>
    public void Hang(string part) => Answer(part, _ => new TaskCompletionSource<WebResponse>().Task);

    public Task<WebResponse> Send(WebRequest request, CancellationToken token)
    {
        Requests.Add(request);
        var line = $"{request.Method} {request.FullAddress}";
        foreach (var (part, answer) in answers)
            if (line.Contains(part)) return answer(request);
        return Task.FromResult(WebResponse.Failed(WebResult.ConnectionError, $"No connection to {request.PublicAddress}."));
    }
}
