namespace Orvane.Content;

/// <summary>The library and the player's level, as the player has them.</summary>
public interface IUserState
{
    IPlayableContent PlayableContent { get; }

    /// <summary>The completion of an art changed.</summary>
    OrvaneEventSource<IPlayableContentItem> OnPlayableItemChanged { get; set; }

    IExperienceProgression ExperienceProgression { get; }
}

public interface IUnlockableContentCollections
{
    IEnumerable<IUnlockableContentCollection> Collections { get; }
    IEnumerable<IPlayableContentItem> AllItems { get; }
    OrvaneEventSource OnChanged { get; set; }
}
