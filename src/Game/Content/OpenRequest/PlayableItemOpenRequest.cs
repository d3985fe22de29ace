namespace Orvane.Content;

/// <summary>Hands the wish to open an art from whoever shows it to whoever leads there.</summary>
[AutoRegister]
public sealed class PlayableItemOpenRequest : OrvaneObject, IPlayableItemOpen, IPlayableItemOpenRequest
{
    public OrvaneEventSource<IPlayableContentItem> OnPlayableItemOpenRequested { get; set; } = new();

    public void OpenPlayableItem(IPlayableContentItem item) => OnPlayableItemOpenRequested.Invoke(item);
}
