namespace Orvane.Content;

/// <summary>Hears which art is to be opened.</summary>
public interface IPlayableItemOpenRequest
{
    OrvaneEventSource<IPlayableContentItem> OnPlayableItemOpenRequested { get; set; }
}

/// <summary>Hands the wish to open an art from whoever shows it to whoever leads there.</summary>
[AutoRegister]
public sealed class PlayableItemOpenRequest : OrvaneObject, IPlayableItemOpen, IPlayableItemOpenRequest
{
    public OrvaneEventSource<IPlayableContentItem> OnPlayableItemOpenRequested { get; set; } = new();

    public void OpenPlayableItem(IPlayableContentItem item) => OnPlayableItemOpenRequested.Invoke(item);
}
