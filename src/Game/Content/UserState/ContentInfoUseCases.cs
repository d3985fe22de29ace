namespace Orvane.Content;

public interface IFlatContentProvider : IDisposable
{
    /// <summary>Released arts of the main content, the last ones first.</summary>
    IEnumerable<IPlayableContentItem> GetAllUnfinishedItems();
}

/// <inheritdoc cref="IFlatContentProvider"/>
[AutoRegisterUseCase]
public class FlatContentProvider : OrvaneUseCase, IFlatContentProvider
{
    [Inject] private readonly IUserState _userState = null!;

    public IEnumerable<IPlayableContentItem> GetAllUnfinishedItems() =>
        _userState.PlayableContent.MainContent.AllItems.Reverse().WithCompletionStatus().OtherThan(PlayableItemCompletionStatus.Finished).ThatAreReleased();
}

public interface IArtProgressInfoUseCase : IDisposable
{
    bool HasAnyFinishedContent();
    int GetFinishedArtsCount();
}

/// <inheritdoc cref="IArtProgressInfoUseCase"/>
[AutoRegisterUseCase]
public class ArtProgressInfoUseCase : OrvaneUseCase, IArtProgressInfoUseCase
{
    [Inject] private readonly IUserState _userState = null!;

    private IEnumerable<IPlayableContentItem> FinishedItems =>
        _userState.PlayableContent.AllItems.WithCompletionStatus(PlayableItemCompletionStatus.Finished);

    public bool HasAnyFinishedContent() => FinishedItems.Any();

    public int GetFinishedArtsCount() => FinishedItems.Count();
}
