namespace Orvane.Content;

/// <summary>The library and the player's level, as the player has them.</summary>
public interface IUserState
{
    IPlayableContent PlayableContent { get; }

    /// <summary>The completion of an art changed.</summary>
    OrvaneEventSource<IPlayableContentItem> OnPlayableItemChanged { get; set; }

    IExperienceProgression ExperienceProgression { get; }
}

/// <summary>All arts that the library shows. Each look at a list is as things are at that moment.</summary>
public interface IPlayableContent
{
    IUnlockableContentCollections MainContent { get; }

    /// <summary>What the player gets to by gifts, coupons and offers only.</summary>
    IUnlockableContentCollections HiddenContent { get; }

    IUnlockableContentCollections Daily { get; }

    /// <summary>The player's workshop.</summary>
    IVezoder Vezoder { get; }

    /// <summary>Those of the main content and the dailies.</summary>
    IEnumerable<IPlayableContentItem> AllItems { get; }
}

public interface IUnlockableContentCollections
{
    IEnumerable<IUnlockableContentCollection> Collections { get; }
    IEnumerable<IPlayableContentItem> AllItems { get; }
    OrvaneEventSource OnChanged { get; set; }
}

public interface IVezoder
{
    IPlayableContentCollection Recommended { get; }

    /// <summary>The latest opened first.</summary>
    IPlayableContentCollection InProgress { get; }

    /// <inheritdoc cref="InProgress"/>
    IPlayableContentCollection Finished { get; }
}

public interface IExperienceProgression
{
    IPlayerLevel PlayerLevel { get; }
}

public interface IPlayerLevel
{
    int Level { get; }
    int Experience { get; }
    int ExperienceToNextLevel { get; }

    /// <summary>With the new level.</summary>
    OrvaneEventSource<int> OnLevelUp { get; set; }

    OrvaneEventSource OnExperienceChanged { get; set; }
}
