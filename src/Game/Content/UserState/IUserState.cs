namespace Orvane.Content.UserState;

/// <summary>All arts and what the player has done with them.</summary>
public interface IUserState
{
    IPlayableContent PlayableContent { get; }
}

public interface IPlayableContent
{
    IReadOnlyList<IPlayableContentItem> AllItems { get; }
}
