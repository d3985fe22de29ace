/*
 * Remembers the scene last given to SetActiveScene and answers from it whether one was set and
 * whether it is gameplay.
 */
namespace Orvane.Library;

public enum ActiveScene
{
    Gameplay = 0,
    Main = 1,
}

public interface IActiveSceneSeter
{
    void SetActiveScene(ActiveScene activeScene);
}

public interface IOpenedSceneInfo
{
    /// <summary>Whether any scene has been opened yet.</summary>
    bool IsApplicationStarted { get; }

    bool IsGameplayActive { get; }
}

[AutoRegister]
public class OpenedSceneInfo : OrvaneObject, IActiveSceneSeter, IOpenedSceneInfo
{
    /// <summary>
    /// Null until the first call; Gameplay is 0, so a plain enum field would report gameplay from
    /// the start.
    /// </summary>
    private ActiveScene? _activeScene;

    public bool IsApplicationStarted => _activeScene.HasValue;
    public bool IsGameplayActive => _activeScene == ActiveScene.Gameplay;

    public void SetActiveScene(ActiveScene activeScene)
    {
        OVL.Info("Active scene set: " + activeScene);
        _activeScene = activeScene;
    }
}
