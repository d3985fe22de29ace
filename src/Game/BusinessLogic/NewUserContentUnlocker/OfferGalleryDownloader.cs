using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

/// <summary>Asks the backend for the collection that a sister game has promised.</summary>
public class OfferGalleryDownloader : OrvaneObject
{
    // The start of the game waits for this.
    private const float PatienceInSeconds = 0.1f;

    [Inject] private readonly FeaturedGalleryFromOfferConfig _featuredGalleryFromOfferConfig;

    /// <returns>The id of the collection; none when there is none, or when the answer is late.</returns>
    public Task<string?> StartDownloadingFeaturedGalleryFromOffer()
    {
        var trigger = new AsyncTrigger<string?>();
        var firstAnswer = Async.WaitFor(trigger);
        Async.RunAfterTime(() => trigger.Invoke(null), PatienceInSeconds);
        Async.Run(async () => trigger.Invoke(await GetOfferFeaturedGallery()));
        return firstAnswer;
    }

    private async Task<string?> GetOfferFeaturedGallery()
    {
        try
        {
            var galleryId = JsonNode.Parse(await SendRequest())["gallery_id"];
            return galleryId.IsNull ? null : galleryId.Value;
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            OVL.Error(failure.Message);
            return null;
        }
    }

    private async Task<string> SendRequest()
    {
        var config = _featuredGalleryFromOfferConfig;
        var request = new WebRequest(config.FeaturedGalleryUrl, "POST")
        {
            Headers = [new("x-api-key", config.FeaturedGalleryApiKey)],
            Text = new JsonObject { ["game_id"] = config.AppID }.ToString(),
        };
        using var retryPolicy = new RetryPolicy();
        var response = await Async.WaitFor(retryPolicy.PostRequest(request));
        return response?.Text ?? throw new IOException("Failed download gallery bonus");
    }
}
