namespace Orvane.Content;

/// <summary>Asks the menu to open an art.</summary>
public interface IPlayableItemOpen
{
    void OpenPlayableItem(IPlayableContentItem item);
}

/// <summary>Hears which art is to be opened.</summary>
public interface IPlayableItemOpenRequest
{
    OrvaneEventSource<IPlayableContentItem> OnPlayableItemOpenRequested { get; set; }
}
