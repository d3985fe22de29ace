namespace Orvane.Content;

public interface IWasClaimedChecker
{
    bool WasClaimed(IPlayableContentItem item);
}

[AutoRegister]
public class WasClaimedChecker : OrvaneObject, IWasClaimedChecker
{
    public bool WasClaimed(IPlayableContentItem item) => item.GetProgress() is { WasClaimed: true };
}

public static class WasClaimedCheckerExtension
{
    public static bool WasClaimed(this IPlayableContentItem item) => Orl.Get<IWasClaimedChecker>()!.WasClaimed(item);
}
