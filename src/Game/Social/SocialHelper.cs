namespace Orvane.Social;

public static class SocialHelper
{
    public const string LocalizeTagPrefix = "SocialTab/";

    /// <summary>The shape of a collection's picture on a tile or in a dialog.</summary>
    public const float PreviewHeightToWidthRatio = 0.4f;

    /// <summary>A name that somebody else has written, with look-alikes for the signs that a label would read as markup.</summary>
    public static string AsPlainText(string name) => name.Replace('<', '‹').Replace('>', '›').Replace('\\', '/');
}
