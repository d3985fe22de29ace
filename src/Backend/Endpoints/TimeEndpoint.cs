using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;

namespace Orvane.Backend;

/// <summary>The true time, scrambled so that it is not changed on the way by a simple proxy.</summary>
internal sealed class TimeEndpoint : IEndpoint
{
    public void Map(WebApplication app, LocalBackendOptions options)
    {
        foreach (var path in new[] { "/common/current-utc-datetime", "/test-current-utc-datetime" })
            app.MapGet(path, () => Results.Json(new JsonObject { ["body"] = new JsonObject { ["offset"] = Now(options) } }));
    }

    private static string Now(LocalBackendOptions options)
    {
        var key = Encoding.ASCII.GetBytes(options.Keys["TIME_VALIDATION_DECODING_KEY"]);
        var digits = Encoding.ASCII.GetBytes(new DateTimeOffset(options.Clock()).ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture));
        for (var i = 0; i < digits.Length; i++)
            digits[i] ^= key[i % key.Length];

        return Convert.ToBase64String(digits);
    }
}
