using Orvane.Engine;

namespace Orvane.BusinessLogic;

/// <summary>What a picture is worth and what a level costs.</summary>
public sealed class GameConfigDB : DataAsset
{
    /// <summary>Experience for a finished art that names none of its own.</summary>
    [Field] public int expPerPicture = 50;

    /// <summary>The art that is offered for a like on the social page, and its collection.</summary>
    [Field] public string facebookArtGallery = "";
    [Field] public string facebookArt = "";

    [Field] public List<string> welcomePackCollections = [];

    /// <summary>From level 1 on; a level beyond the list costs as much as the last one.</summary>
    [Field] public List<PlayerExpProgressInfo> expProgressInfo = [];
}

public sealed class PlayerExpProgressInfo
{
    [Field] public int level;
    [Field] public int expToNextLevel;
}
