using System.Collections.Concurrent;
using System.Text.Json;

namespace Orvane.Backend;

/// <summary>How one route misbehaves on purpose.</summary>
/// <param name="DelaySeconds">The answer comes this much later.</param>
/// <param name="Status">Answered in place of the real answer.</param>
/// <param name="Nonsense">The answer is a text that means nothing.</param>
/// <param name="Absent">The connection ends without an answer.</param>
/// <param name="Lost">What was asked is done, but the answer gets lost on the way.</param>
/// <param name="First">Only so many requests of a run are troubled.</param>
internal sealed record RouteTrouble(double DelaySeconds = 0, int? Status = null, bool Nonsense = false, bool Absent = false, bool Lost = false, int? First = null);

/// <summary>
/// Lets a developer see the game with a bad backend. The file maps the beginning of a route to its trouble and
/// takes effect as soon as it is saved: { "/content/": { "delaySeconds": 3 }, "/common/": { "status": 503 } }
/// </summary>
internal static class RouteTroubles
{
    public static void UseRouteTroubles(this WebApplication app, string? file)
    {
        if (file is null) return;

        ConcurrentDictionary<string, int> requests = [];
        app.Use(async (context, next) =>
        {
            var path = context.Request.Path.Value ?? "/";
            var troubles = Read(file);
            var route = troubles.Keys.Where(key => path.StartsWith(key, StringComparison.OrdinalIgnoreCase)).MaxBy(key => key.Length);
            if (route is null || requests.AddOrUpdate(route, 1, static (_, count) => count + 1) > troubles[route].First)
            {
                await next();
                return;
            }

            var trouble = troubles[route];
            if (trouble.DelaySeconds > 0) await Task.Delay(TimeSpan.FromSeconds(trouble.DelaySeconds), context.RequestAborted);

            if (trouble.Absent) context.Abort();
            else if (trouble.Lost)
            {
                context.Response.Body = Stream.Null;
                await next();
                context.Abort();
            }
            else if (trouble.Status is { } status) context.Response.StatusCode = status;
            else if (trouble.Nonsense) await context.Response.WriteAsync("}{ nonsense");
            else await next();
        });
    }

    private static Dictionary<string, RouteTrouble> Read(string file) =>
        File.Exists(file) ? JsonSerializer.Deserialize(File.ReadAllText(file), Bodies.Default.DictionaryStringRouteTrouble) ?? [] : [];
}
