namespace Orvane.Content;

public enum PlayableItemCompletionStatus
{
    NotStarted = 0,
    InProgress = 1,
    Finished = 2,
}

/// <summary>An art, as the player has it. There is one object for each, as long as the session lasts.</summary>
public interface IPlayableContentItem
{
    string Id { get; }

    /// <summary>Its completion or whether it is open changed.</summary>
    OrvaneEventSource<IPlayableContentItem> OnChanged { get; set; }

    PlayableItemCompletionStatus CompletionStatus { get; }

    /// <summary>The first one that lists it.</summary>
    IPlayableContentCollection Collection { get; }

    /// <summary>In UTC; the smallest date for an art that was never opened.</summary>
    DateTime LastOpenTime { get; }
}
