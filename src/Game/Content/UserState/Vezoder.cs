using Orvane.BusinessLogic;

namespace Orvane.Content;

public interface IVezoder
{
    IPlayableContentCollection Recommended { get; }

    /// <summary>The latest opened first.</summary>
    IPlayableContentCollection InProgress { get; }

    /// <inheritdoc cref="InProgress"/>
    IPlayableContentCollection Finished { get; }
}

/// <inheritdoc cref="IVezoder"/>
public class Vezoder : OrvaneObject, IVezoder
{
    private readonly IUserState userState;
    [AutoDispose] private readonly DynamicContentCollection inProgress = new("in_progress");
    [AutoDispose] private readonly DynamicContentCollection finished = new("finished");
    [AutoDispose] private readonly DynamicContentCollection recommended = new("recommended");

    public Vezoder(IUserState userState)
    {
        this.userState = userState;
        userState.OnPlayableItemChanged += CreateHandler<IPlayableContentItem>(_ => Refresh());
        // The locks are looked at anew whenever the record or the library may be another.
        GetDependency<IContentUnlockStateManager>().OnUnlockStateRefreshComplete += CreateHandler(Refresh);
        Refresh();
    }

    public IPlayableContentCollection Recommended => recommended;
    public IPlayableContentCollection InProgress => inProgress;
    public IPlayableContentCollection Finished => finished;

    private void Refresh()
    {
        var content = userState.PlayableContent;
        var byStatus = content.AllItems.Reverse().ToLookup(item => item.CompletionStatus);
        inProgress.Refresh(LatestFirst(PlayableItemCompletionStatus.InProgress));
        finished.Refresh(LatestFirst(PlayableItemCompletionStatus.Finished));
        // A picture that was given alone has no other place to be opened: its collection lies behind an offer.
        recommended.Refresh(content.MainContent.AllItems.Where(item =>
            item.CompletionStatus != PlayableItemCompletionStatus.Finished
            && ((item.Collection.IsUnlocked() && !item.Collection.IsComingSoon() && !item.Collection.IsAnnounced()) || item.WasAcquired())));

        IEnumerable<IPlayableContentItem> LatestFirst(PlayableItemCompletionStatus status) =>
            byStatus[status].OrderByDescending(item => item.LastOpenTime);
    }
}

/// <summary>A list that is made anew when the player has done something.</summary>
public class DynamicContentCollection(string id) : OrvaneObject, IPlayableContentCollection, IPlayableCollectionType
{
    private readonly List<IPlayableContentItem> items = [];

    public OrvaneEventSource OnChanged { get; set; } = new();

    public string Id => id;
    public DateTime ReleaseDate => DateTime.MinValue;
    public PlayableCollectionType PlayableCollectionType => PlayableCollectionType.Dynamic;
    public IEnumerable<IPlayableContentItem> Items => items;

    public void Refresh(IEnumerable<IPlayableContentItem> newItems)
    {
        items.Clear();
        items.AddRange(newItems);
        OnChanged.Invoke();
    }
}
