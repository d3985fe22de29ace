namespace Orvane.UI;

/// <summary>Why the menu shows something else.</summary>
public enum TransitionReason
{
    Empty = 0,
    ChangedTab = 1,
    Init = 2,
    TabButtonClicked = 3,
    ForceClose = 4,
    OpenCollection = 5,
    TryingOpenThroughScrolling = 6,
    EndDragInCategory = 7,
    CloseCategory = 8,
    ForceChangeTabFromShortcut = 9,
    Tutorial = 10,
}
