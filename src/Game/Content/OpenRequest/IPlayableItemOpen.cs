namespace Orvane.Content;

/// <summary>Asks the menu to open an art.</summary>
public interface IPlayableItemOpen
{
    void OpenPlayableItem(IPlayableContentItem item);
}
