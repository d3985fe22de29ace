namespace Orvane.Social;

public static class SocialHelper
{
    public const string LocalizeTagPrefix = "SocialTab/";

    /// <summary>The shape of a collection's picture on a tile or in a dialog.</summary>
    public const float PreviewHeightToWidthRatio = 0.4f;
}
