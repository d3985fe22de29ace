/*
 * Posts the device's ad token as plain text and returns the records that the backend sends back.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Asks the backend what it knows of an Apple device's ad token.</summary>
public sealed class AttributionRecordsProvider : OrvaneObject
{
    private const string HEADER_VALUE = "text/plain";

    [Inject] private readonly AttributionInfoAdServiceProviderConfig _config;

    public async Task<string?> GetAttributionRecordsAsync(string token)
    {
        var response = await Async.WaitFor(new WebRequest(_config.Url, "POST") { Text = token, ContentType = HEADER_VALUE, Timeout = 5, Retries = 3 }.Send());
        if (!response.IsSuccess) OVL.Error(response.Error);
        // Only status 200 counts as an answer; another successful status, such as 204, logs no
        // error but still gives null.
        return response.Status == 200 ? response.Text : null;
    }
}
