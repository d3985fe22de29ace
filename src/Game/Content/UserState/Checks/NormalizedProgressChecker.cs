/*
 * Gives progress as a fraction, for an art from its stored progress and for a collection as the
 * mean of its arts, which all weigh the same.
 */
namespace Orvane.Content;

public interface INormalizedProgressChecker
{
    float NormalizedProgress(IPlayableContentItem item);
    float NormalizedProgress(IPlayableContentCollection collection);
}

[AutoRegister]
public class NormalizedProgressChecker : OrvaneObject, INormalizedProgressChecker
{
    /// <summary>
    /// Finished comes first and gives 1 even when the work is no longer on the device. An
    /// unfinished art without that work gives 0, whatever its stored progress says.
    /// </summary>
    public float NormalizedProgress(IPlayableContentItem item) =>
        item.IsFinished() ? 1
        : item.GetProgress() is { } progress && item.HasProgressData() ? progress.NormalizedProgress
        : 0;

    /// <summary>
    /// Arts at 1, 0.5 and 0 give 1.5 / 3 = 0.5. Without arts the float division 0 / 0 gives NaN and
    /// does not throw.
    /// </summary>
    public float NormalizedProgress(IPlayableContentCollection collection) =>
        collection.Items.Sum(NormalizedProgress) / collection.Items.Count();
}

public static class NormalizedProgressCheckerExtension
{
    /// <summary>From 0 to 1.</summary>
    public static float NormalizedProgress(this IPlayableContentItem item) => Orl.Get<INormalizedProgressChecker>()!.NormalizedProgress(item);

    /// <summary>From 0 to 1; no number for a collection without arts.</summary>
    public static float NormalizedProgress(this IPlayableContentCollection collection) =>
        Orl.Get<INormalizedProgressChecker>()!.NormalizedProgress(collection);
}

/// <summary>
/// The cast cuts off the fraction, so 0.999 becomes 99.
/// </summary>
public static class CompletionPercentageCheckerExtension
{
    /// <summary>Whole per cent, never rounded up.</summary>
    public static int CompletionPercentage(this IPlayableContentItem item) => (int)(item.NormalizedProgress() * 100);
}
