/*
 * Tells whether an art is in the visible content.
 */
namespace Orvane.Content;

public interface IIsVisibleChecker
{
    bool IsVisible(IPlayableContentItem item);
}

[AutoRegister]
public class IsVisibleChecker : OrvaneObject, IIsVisibleChecker
{
    /// <summary>
    /// Unlike GetInfo this does not fall back to the entire content, so an art found only there is
    /// not visible.
    /// </summary>
    public bool IsVisible(IPlayableContentItem item) => GetDependency<IContentDBController>().Content.Visible.GetArt(item.Id) is not null;
}

public static class IsVisibleCheckerExtension
{
    /// <summary>The library still shows it.</summary>
    public static bool IsVisible(this IPlayableContentItem item) => Orl.Get<IIsVisibleChecker>()!.IsVisible(item);
}
