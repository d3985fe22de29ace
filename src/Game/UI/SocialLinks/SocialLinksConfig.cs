namespace Orvane.UI;

public readonly record struct SocialLinksConfig(SocialLinkType[] AvailableSocialLinksTypes) : IConfig;

public enum SocialLinkType
{
    Email = 0,
    Facebook = 1,
    Twitter = 2,
    Instagram = 3,
    FacebookGroup = 4,
}
