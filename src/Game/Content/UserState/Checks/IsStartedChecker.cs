/*
 * Tells whether an art counts as started.
 */
namespace Orvane.Content;

public interface IIsStartedChecker
{
    bool IsStarted(IPlayableContentItem item);
}

[AutoRegister]
public class IsStartedChecker : OrvaneObject, IIsStartedChecker
{
    /// <summary>
    /// The flag alone is not enough: when the work is gone from the device, only a finished art
    /// still counts.
    /// </summary>
    public bool IsStarted(IPlayableContentItem item) => item.GetProgress() is { IsStarted: true } && (item.HasProgressData() || item.IsFinished());
}

public static class IsStartedCheckerExtension
{
    public static bool IsStarted(this IPlayableContentItem item) => Orl.Get<IIsStartedChecker>()!.IsStarted(item);
}
