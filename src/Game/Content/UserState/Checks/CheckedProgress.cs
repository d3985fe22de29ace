namespace Orvane.Content;

/// <summary>Where the checks look up what the player has done; none for what the player has not touched.</summary>
internal static class CheckedProgress
{
    public static IPlayableItemProgress? GetProgress(this IPlayableContentItem item) =>
        Orl.Get<IDataAccess>()!.GetArtProgress(item.Id, item.Collection.Id);

    public static ICollectionProgress? GetProgress(this IPlayableContentCollection collection) =>
        Orl.Get<IDataAccess>()!.GetCollectionProgress(collection.Id);

    /// <summary>An unfinished art counts only as long as the work on it is on the device.</summary>
    public static bool HasProgressData(this IPlayableContentItem item) =>
        Orl.Get<IProgressDataAvailability>()!.IsProgressDataAvailable(item.Id);
}
