using System.Text;

namespace Orvane.Engine;

public enum WebResult { Success, ConnectionError, ProtocolError, DataError }

/// <summary>What came of a request.</summary>
public sealed class WebResponse
{
    private string? text;

    public required WebResult Result { get; init; }

    /// <summary>The HTTP status; 0 when no answer came.</summary>
    public int Status { get; init; }

    public byte[] Bytes { get; init; } = [];
    public string Text => text ??= Encoding.UTF8.GetString(Bytes.AsSpan(Bytes.AsSpan().StartsWith("\uFEFF"u8) ? 3 : 0));
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>Why it failed, such as "404 Not Found"; empty on success.</summary>
    public string Error { get; init; } = "";

    public bool IsSuccess => Result == WebResult.Success;

    /// <summary>The same answer, when it is a good one.</summary>
    /// <exception cref="WebRequestException">It is not.</exception>
    public WebResponse OrFail() => IsSuccess ? this : throw new WebRequestException(this);

    public static WebResponse Failed(WebResult result, string error) => new() { Result = result, Error = error };
}

/// <summary>An error status or a connection that failed.</summary>
public sealed class WebRequestException(WebResponse response) : Exception(response.Error)
{
    public WebResponse Response { get; } = response;
    public int Status => Response.Status;
    public string ResponseText => Response.Text;
    public bool IsConnectionError => Response.Result == WebResult.ConnectionError;
}
