using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

public interface IFallbackDownloader : IDisposable
{
    /// <returns>None when there is no backup that can be read.</returns>
    Task<JsonNode?> DownloadAsync(string userID, string fallbackCloudUrl);
}

/// <summary>Fetches and unpacks a user's backup.</summary>
public class Downloader : OrvaneObject, IFallbackDownloader
{
    public async Task<JsonNode?> DownloadAsync(string userID, string fallbackCloudUrl)
    {
        Cloud.Fallback.DownloadStarted.LogEvent();
        var address = string.Format(CultureInfo.InvariantCulture, fallbackCloudUrl, Device.ApplicationId, FormText.Escape(userID));
        var response = await new WebRequest(address) { Timeout = 10 }.Send(Async.CancellationToken);
        Cloud.Fallback.DownloadEnded.LogEvent(isSuccess: response.Status == 200);
        if (response.Status != 200)
        {
            OVL.Debug("File for this user probably does not exist. Error: " + response.Error);
            return null;
        }

        try
        {
            return JsonNode.Parse(Zip.UnArchive(response.Bytes, $"{userID}_fallback_cloud_data_v2.json")) as JsonObject;
        }
        catch (Exception error) when (error is InvalidDataException or FormatException)
        {
            OVL.Warning($"The backup cannot be read: {error.Message}");
            return null;
        }
    }
}
