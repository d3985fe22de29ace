using Orvane.Engine.Drawing;

namespace Orvane.MultiMetaGame;

/// <summary>How a level of the journey looks.</summary>
public readonly record struct MultiMetaGameSources(
    int Level,
    Sprite? ActiveImage,
    Sprite? InactiveImage,
    Sprite? SymbolImage,
    Color LeftBackgroundGradient,
    Color RightBackgroundGradient,
    Color LeftLotusGradient,
    Color RightLotusGradient,
    Color TextColor);

public interface ILevelsInfoProvider
{
    OrvaneEventSource<int> OnSourceForLevelChanged { get; set; }

    MultiMetaGameSources GetSources(int level);
    List<MultiMetaGameSources> GetSourcesForAllLevel();
    Task<List<MultiMetaGameSources>> GetSourcesForAllLevelAsync();
    int GetLevelsCount();
}

/// <summary>One badge of a strip or a list.</summary>
public readonly record struct BadgeViewElement(int Level, Sprite? ActiveImage, Sprite? InactiveImage, Sprite? SymbolImage, Color MainActiveColor)
{
    // The text colours of the packs are all as pale as the badges' rims; it is the band that tells the levels apart.
    public static BadgeViewElement Of(MultiMetaGameSources sources) =>
        new(sources.Level, sources.ActiveImage, sources.InactiveImage, sources.SymbolImage, sources.LeftBackgroundGradient);
}

public static class BadgePacks
{
    /// <summary>After the last badge the first comes again. Without badges, a look without pictures.</summary>
    public static MultiMetaGameSources ForLevel(this List<MultiMetaGameSources> allSources, int level)
    {
        var pack = allSources.Count == 0 ? level : (level - 1) % allSources.Count + 1;
        return allSources.Find(sources => sources.Level == pack);
    }

    /// <summary>What the player is on the way to. After the last badge there is none.</summary>
    public static MultiMetaGameSources AfterLevel(this List<MultiMetaGameSources> allSources, int level) =>
        allSources.ForLevel(level == allSources.Count ? level : level + 1);

    public static List<BadgeViewElement> ConvertSourcesToBadgeViewElements(this List<MultiMetaGameSources> allSources) =>
        allSources.ConvertAll(BadgeViewElement.Of);
}
