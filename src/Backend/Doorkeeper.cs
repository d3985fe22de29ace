using System.Security.Cryptography;
using System.Text;

namespace Orvane.Backend;

/// <summary>Who is let in. Any web page that the player has open can send requests to the loopback address.</summary>
internal static class Doorkeeper
{
    /// <summary>Each takes a file of the process, and a process that has no more of them can save nothing.</summary>
    public const int MostConnections = 200;

    /// <summary>For every route that names no limit of its own with a <c>RequestSizeLimitAttribute</c>.</summary>
    public const int LargestBody = 256 << 10;

    /// <summary>Refuses what was addressed to another name that leads here, and what a foreign page has sent.</summary>
    public static void UseDoorkeeper(this WebApplication app) => app.Use(async (context, next) =>
    {
        var request = context.Request;
        var isForUs = request.Host.Host is "127.0.0.1" or "localhost" && request.Host.Port == context.Connection.LocalPort;
        // For a picture in a page the browser names no origin, but tells whether the page is another's.
        var isFromUs = (request.Headers.Origin.Count == 0 || request.Headers.Origin == $"http://{request.Host}")
            && request.Headers["Sec-Fetch-Site"].ToString() is not ("cross-site" or "same-site");
        if (!isForUs || !isFromUs)
        {
            await Refuse(context, StatusCodes.Status403Forbidden, "This backend answers only the games of this machine.");
            return;
        }

        try
        {
            await next();
        }
        catch (BadHttpRequestException malformed) when (!context.Response.HasStarted)
        {
            await Refuse(context, malformed.StatusCode, malformed.Message);
        }
    });

    /// <summary>Whether the request bears the key; the time that this takes tells nothing about it.</summary>
    public static bool Bears(this HttpRequest request, string key, string header = "x-api-key") => AreSame(request.Headers[header], key);

    /// <inheritdoc cref="Bears"/>
    public static bool AreSame(string? given, string secret) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(given ?? ""), Encoding.UTF8.GetBytes(secret));

    private static Task Refuse(HttpContext context, int status, string reason)
    {
        context.Response.StatusCode = status;
        return context.Response.WriteAsync(reason);
    }
}
