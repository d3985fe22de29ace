/*
 * Clears the progress of one art or of a whole collection. ResetArt chooses the arts and creates a
 * ContentReset for each, which removes the saved data, sets the completion to 0 and refreshes the
 * unlock state.
 */
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Makes arts blank again. What was bought or won with them stays.</summary>
public interface IResetArt : IDisposable
{
    void Reset(IPlayableContentItem item);

    /// <summary>All started arts of the collection.</summary>
    void Reset(IPlayableContentCollection collection);
}

/// <inheritdoc cref="IResetArt"/>
[AutoRegisterUseCase]
public class ResetArt : OrvaneUseCase, IResetArt
{
    /// <summary>
    /// Does not ask whether the art was started; only the version for collections filters.
    /// </summary>
    public void Reset(IPlayableContentItem item)
    {
        using var contentReset = CreateUseCase<IContentReset>();
        contentReset.ResetArtProgress(item);
    }

    public void Reset(IPlayableContentCollection collection)
    {
        // The list is complete before the first reset, because resetting changes the progress
        // while the filter is still choosing.
        foreach (var item in collection.Items.Where(item => item.IsStarted()).ToList()) Reset(item);
    }
}

public interface IContentReset : IDisposable
{
    void ResetArtProgress(IPlayableContentItem item);
}

/// <inheritdoc cref="IContentReset"/>
[AutoRegisterUseCase]
public class ContentReset : OrvaneUseCase, IContentReset
{
    [Inject] private readonly ICoreTransactionsManager _coreTransactionsManager = null!;
    [Inject] private readonly IContentUnlockStateManager _contentUnlockStateManager = null!;

    public void ResetArtProgress(IPlayableContentItem item)
    {
        using var artDataRemove = CreateUseCase<IArtDataRemove>();
        artDataRemove.RemoveArtData(item.Id);
        // Goes through the transactions manager and not straight to the data, so that
        // OnPlayableItemCompletionChanged is raised. The art's data is already removed when its
        // listeners run.
        _coreTransactionsManager.ChangePlayableItemCompletion(item, 0);
        _contentUnlockStateManager.RefreshArt(item);
    }
}
