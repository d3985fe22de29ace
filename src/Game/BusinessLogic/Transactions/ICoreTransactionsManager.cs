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
