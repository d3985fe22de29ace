namespace Orvane.Content.UserState;

/// <summary>How far the player is with an art. The numbers are stored.</summary>
public enum CompletionStatus
{
    NotStarted = 0,
    InProgress = 1,
    Finished = 2,
}

/// <summary>An art, as the player has it.</summary>
public interface IPlayableContentItem
{
    string Id { get; }
    CompletionStatus CompletionStatus { get; }
}
