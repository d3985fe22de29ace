namespace Orvane.Content;

/// <inheritdoc cref="IPlayableContentItem"/>
public class PlayableContentItem : OrvaneObject, IPlayableContentItem
{
    [Inject] private readonly IPlayableItemProgressInfo _playableItemProgressInfo = null!;
    [Inject] private readonly IDataAccess _dataAccess = null!;
    [Inject] private readonly IProgressDataAvailability _progressDataAvailability = null!;
    private readonly IPlayableItemInfo info;

    public PlayableContentItem(IPlayableItemInfo info, IPlayableContentCollection collection)
    {
        (this.info, Collection) = (info, collection);
        // One without progress hears of its changes through the user state.
        if (_dataAccess.GetArtProgress(Id, info.CollectionInfo.Id) is { } progress) progress.OnChanged += CreateHandler(() => OnChanged.Invoke(this));
    }

    public OrvaneEventSource<IPlayableContentItem> OnChanged { get; set; } = new();

    public string Id => info.Id;

    public IPlayableContentCollection Collection { get; }

    public DateTime LastOpenTime => _playableItemProgressInfo.LastOpenTime(this);

    public PlayableItemCompletionStatus CompletionStatus => _dataAccess.GetArtProgress(Id, Collection.Id) switch
    {
        { IsFinished: true } => PlayableItemCompletionStatus.Finished,
        { IsStarted: true } when _progressDataAvailability.IsProgressDataAvailable(Id) => PlayableItemCompletionStatus.InProgress,
        _ => PlayableItemCompletionStatus.NotStarted,
    };
}
