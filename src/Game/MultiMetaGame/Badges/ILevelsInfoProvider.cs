using Orvane.Engine;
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

/// <summary>The collections that levels of the journey unlock.</summary>
public interface IMultiMetaGameCategoryInfo
{
    bool IsCategoryFromMultiMetaGame(string categoryId);
    Optional<Sprite> GetBadgeForCategory(string categoryId);
}
