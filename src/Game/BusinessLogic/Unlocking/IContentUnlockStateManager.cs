using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Keeps which arts and collections are open to the player.</summary>
public interface IContentUnlockStateManager
{
    /// <summary>With the id of the art.</summary>
    OrvaneEventSource<string> OnArtUnlockStateChanged { get; set; }

    /// <summary>With the id of the collection.</summary>
    OrvaneEventSource<string> OnCollectionUnlockStateChanged { get; set; }

    OrvaneEventSource OnUnlockStateRefreshComplete { get; set; }

    ArtUnlockState GetArtUnlockState(string artId);
    CollectionUnlockState GetCollectionUnlockState(IPlayableContentCollection collection);
    void RefreshArt(IPlayableContentItem item);
    void RefreshAfterCollectionUnlock();
    void BeforeMainSceneBuild();
    void OnMainSceneBuild();
    void OnGameplayEnter();
    void OnGameplayExit();
}
