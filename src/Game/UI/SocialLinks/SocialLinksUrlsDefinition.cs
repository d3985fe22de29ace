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

    /// <summary>The only game that has this link; empty for all.</summary>
    [Field] public string game = "";

    [Field] public string url = "";
}
