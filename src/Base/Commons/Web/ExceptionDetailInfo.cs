using Orvane.Engine;

namespace Orvane.Commons;

public static class ExceptionDetailInfo
{
    /// <summary>The message, and the text with which the server answered, if it did.</summary>
    public static (string Message, string ResponseText) TryGetFailedInfo(Exception? exception) => exception switch
    {
        null => ("", ""),
        WebRequestException failed => (failed.Message, failed.ResponseText),
        _ => (exception.Message, ""),
    };
}
