using Orvane.Configuration;
using Orvane.Content;

namespace Orvane.ArtScene;

/// <summary>Leaves the art, perhaps for the next one. The action is called when the screen is covered.</summary>
public delegate void CloseArtScene(bool autoOpenNextGameplay, IPlayableContentItem? nextItem, Action? onReadyToClose);

/// <summary>What the scenes director asks of the scene around a gameplay.</summary>
public abstract class ArtSceneBuilderBase : OrvaneSceneObject
{
    /// <param name="playableContentItem">The opened art.</param>
    /// <param name="onInitializationEndCallbacks">Called in this order when the gameplay is ready to run.</param>
    /// <param name="gameplayType">The gameplay of this build.</param>
    /// <param name="onCloseArtScene">Called once, when the player leaves.</param>
    /// <param name="gameplayBuilder">The root of the gameplay.</param>
    /// <param name="gameplayRunner">The same root.</param>
    public abstract void Initialize(
        IPlayableContentItem playableContentItem,
        List<Action> onInitializationEndCallbacks,
        GameplayType gameplayType,
        CloseArtScene onCloseArtScene,
        IGameplayBuilder gameplayBuilder,
        IGameplayRunner gameplayRunner);

    public abstract void Build();

    /// <summary>The player is leaving; everything is still there.</summary>
    public abstract void BeforeCloseArtScene();

    /// <summary>Lets go of the gameplay before the scenes are unloaded.</summary>
    public abstract void BeforeUnload();
}
