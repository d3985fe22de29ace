using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Records how far the player is with an art, and opens arts that cost no coins.</summary>
public interface ICoreTransactionsManager
{
    void ChangePlayableItemCompletion(IPlayableContentItem item, float normalizedProgress);

    /// <param name="source">Names the way to the art, for reports.</param>
    void UnlockPlayableContentItem(IPlayableContentItem item, string source);

    void UpdateLastOpenTime(IPlayableContentItem item, DateTime utcTime);
}

public interface ICoreTransactionsEvents
{
    OrvaneEventSource<IPlayableContentItem> OnPlayableItemCompletionChanged { get; set; }
    OrvaneEventSource<IPlayableContentItem> OnPlayableItemUnlock { get; set; }
    OrvaneEventSource<IPlayableContentItem> OnDailyItemClaim { get; set; }

    /// <summary>With the source and the id of the art.</summary>
    [LogEvent("CoreTransactions", "Unlock", ["source", "artId"])]
    OrvaneEventSource<string, string> OnArtUnlockedFromSource { get; set; }

    /// <inheritdoc cref="OnArtUnlockedFromSource"/>
    [LogEvent("CoreTransactions", "FailedToUnlock", ["source", "artId"])]
    OrvaneEventSource<string, string> OnArtFailedToUnlockFromSource { get; set; }
}
