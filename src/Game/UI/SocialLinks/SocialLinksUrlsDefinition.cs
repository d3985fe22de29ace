using Orvane.Engine;

namespace Orvane.UI;

/// <summary>Our pages in social networks, and which of them the player is shown.</summary>
public sealed class SocialLinksUrlsDefinition : DataAsset
{
    [Field] public List<SocialLinkUrlType> LinksDefinition { get; private set; } = [];
    [Field] public List<SocialLinkType> AvailableLinks { get; private set; } = [];
}

public sealed class SocialLinkUrlType
{
    [Field] public SocialLinkType socialLinkType;
    [Field] public string url = "";
}
