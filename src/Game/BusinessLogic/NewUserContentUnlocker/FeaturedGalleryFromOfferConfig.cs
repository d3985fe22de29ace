namespace Orvane.BusinessLogic;

/// <summary>Where to ask for the collection that a sibling application promised.</summary>
public readonly record struct FeaturedGalleryFromOfferConfig(
    string FeaturedGalleryUrl,
    string FeaturedGalleryApiKey,
    string AppID) : IConfig;
