using Orvane.ArtScene;
using Orvane.Configuration;

namespace Orvane.Bootstrap;

/// <summary>The scenes; their files bear the same names.</summary>
public enum SceneNames
{
    /// <summary>Starts the application and stays.</summary>
    DirectorScene = 0,

    /// <summary>The menu.</summary>
    MainScene = 1,

    /// <summary>What all gameplays have around them.</summary>
    ArtSceneBase = 2,

    ConverterScene = 3,
    ArtSceneColoring = 4,
    ArtSceneJigsaw = 5,
    ArtSceneDummyGameplay = 6,
    ArtSceneBlockJigsaw = 7,
    ArtSceneDiamondColoring = 8,
    ArtSceneCrossStitch = 9,
    ArtSceneNewGameTemplate = 10,
}

public static class GameplayScenes
{
    /// <summary>For developers: a gameplay without pictures of its own, which opens every art in the place of the game's.</summary>
    public static SceneNames? StandIn { get; set; }

    public static SceneNames Of(GameplayType gameplayType) => StandIn ?? gameplayType switch
    {
        GameplayType.Dummy => SceneNames.ArtSceneDummyGameplay,
        GameplayType.Coloring => SceneNames.ArtSceneColoring,
        GameplayType.Jigsaw => SceneNames.ArtSceneJigsaw,
        GameplayType.BlockJigsaw => SceneNames.ArtSceneBlockJigsaw,
        GameplayType.DiamondPainting => SceneNames.ArtSceneDiamondColoring,
        GameplayType.CrossStitch => SceneNames.ArtSceneCrossStitch,
        _ => throw new UnsupportedGameplayTypeException(gameplayType),
    };
}
