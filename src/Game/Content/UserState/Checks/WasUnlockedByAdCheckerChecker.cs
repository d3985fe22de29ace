namespace Orvane.Content;

public interface IWasUnlockedByAdChecker
{
    bool WasUnlockedByAd(IPlayableContentItem item);
}

[AutoRegister]
public class WasUnlockedByAdCheckerChecker : OrvaneObject, IWasUnlockedByAdChecker
{
    public bool WasUnlockedByAd(IPlayableContentItem item) => item.GetProgress() is { WasUnlockedByAd: true };
}

public static class WasUnlockedByAdCheckerExtension
{
    public static bool WasUnlockedByAd(this IPlayableContentItem item) => Orl.Get<IWasUnlockedByAdChecker>()!.WasUnlockedByAd(item);
}
