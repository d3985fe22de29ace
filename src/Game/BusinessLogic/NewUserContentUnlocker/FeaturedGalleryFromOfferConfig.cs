using Orvane.Configuration;

namespace Orvane.BusinessLogic;

/// <summary>Where to ask for the collection that a sibling application promised.</summary>
public readonly record struct FeaturedGalleryFromOfferConfig(
    string FeaturedGalleryUrl,
    string FeaturedGalleryApiKey,
    string AppID) : IConfig;

public sealed class FeaturedGalleryInfo(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<FeaturedGalleryFromOfferConfig>(providers)
{
    private const string ENV_KEY = "FEATURED_GALLERY";
    private const string API_V1_FEATURED_GALLERY_GET_FEATURED_GALLERY = "/api/v1/featured_gallery/get_featured_gallery";

    protected override FeaturedGalleryFromOfferConfig Create() => new(
        Environment.GetHost(ENV_KEY) + API_V1_FEATURED_GALLERY_GET_FEATURED_GALLERY,
        Environment.GetApiKey(ENV_KEY),
        Application.AppID);
}
